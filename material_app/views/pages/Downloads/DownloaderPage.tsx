/*
 * Draws the page of downloads: a pinned bar of filters, the room the files take, a placeholder and
 * the list itself. The chosen filter is state of the page and goes down to the list, while the
 * tasks stay in the downloads bloc, from which the parts select what they show. Until the bloc
 * says it is loaded, neither the size nor the placeholder appears, so a list still being read
 * isn't taken for an empty one.
 */
import { today } from 'material_app/blocs/app/Today.ts'
import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { formatBytes } from 'material_app/blocs/downloads/formatBytes.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { type DownloaderTaskStatus, identityHash } from 'shared/models/DownloaderTaskInfo.ts'
import { relativeDayText } from 'shared/models/timeTexts.ts'
import { isWithinApp } from 'shared/platform/isWithinApp.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { useOffersRewards } from '../../components/Affiliate/useOffersRewards.ts'
import { TextButtonTavikComponent } from '../../components/Buttons/TextButtonTavikComponent.tsx'
import { PinnedTabBar } from '../../components/Pages/PinnedTabBar.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { showAlertSheet } from '../../components/Sheets/AlertSheet.tsx'
import { AdvancedTabBar } from '../../components/Tabs/AdvancedTabBar.tsx'
import styles from './DownloaderPage.module.css'
import { DownloaderTaskComponent } from './DownloaderTaskComponent.tsx'

/**
 * The keys are the values of the tabs and also the keys of their texts, so a new filter needs a
 * text of the same name. Undefined lets all tasks through. A status that no list names, such as
 * 'inQueue', shows under 'all' alone.
 */
const filters = {
  all: undefined,
  downloading: ['downloading'],
  paused: ['paused', 'failed'],
  downloaded: ['downloaded'],
} as const satisfies Record<string, readonly DownloaderTaskStatus[] | undefined>

type Filter = keyof typeof filters
/**
 * Object.keys is typed as plain strings, hence the cast. The tabs stand in the order in which the
 * filters are written.
 */
const names = Object.keys(filters) as Filter[]

/** What is on the device, and what is on its way there. */
export default function DownloaderPage() {
  const text = useText()
  const [filter, setFilter] = useState<Filter>('all')
  const isLoaded = useBloc(downloads, ({ isLoaded }) => isLoaded)
  // Looks at all tasks, whatever the filter: with downloads but none paused, 'paused' shows the
  // size above an empty list, not the placeholder.
  const isEmpty = useBloc(downloads, ({ tasks }) => !tasks.length)
  return (
    <SliverPage title={text('data_management')} isMainPage showAffiliateGift={useOffersRewards()}>
      <PinnedTabBar>
        <AdvancedTabBar
          tabs={new Map(names.map(name => [name, text(name)]))}
          selected={filter}
          onChanged={setFilter}
          semanticLabel={text('data_management')}
        />
      </PinnedTabBar>
      {isLoaded && !isEmpty && <StoredSize />}
      {isLoaded && isEmpty && filter === 'all' && <NoDownloads />}
      <DownloaderListView filter={filter} />
    </SliverPage>
  )
}

function NoDownloads() {
  const text = useText()
  // Where files can't be kept, the placeholder says so instead of inviting downloads, and the
  // reason depends on whether the page runs within the app.
  const { isAvailable } = keptFiles
  const reason = isWithinApp() ? 'downloader_within_app_message' : 'downloader_unavailable_message'
  return (
    <NoContentCtaComponent
      title={text(isAvailable ? 'downloader_no_content_title' : 'downloader_unavailable_title')}
      description={text(isAvailable ? 'downloader_no_content_message' : reason)}
      imageSize={120}
    />
  )
}

function StoredSize() {
  const text = useText()
  const language = useLanguage()
  const { count, bytes } = useBloc(downloads, ({ tasks }) => {
    // Unfinished downloads take room too. Tasks with 0, 50 and 100 bytes give a count of 2 and 150
    // bytes.
    const stored = tasks.filter(({ downloadedVolume }) => downloadedVolume > 0)
    return { count: stored.length, bytes: stored.reduce((sum, { downloadedVolume }) => sum + downloadedVolume, 0) }
  })
  const clear = async () => {
    const question = {
      title: text('clear_cache_description'),
      cancelText: text('forget_it'),
      confirmText: text('yes_i_am_sure'),
    }
    if (await showAlertSheet(question)) await downloads.clear()
  }
  return (
    <div className={styles.stored}>
      <span>{text('items_size_msg', { count, size: formatBytes(bytes, language) })}</span>
      <TextButtonTavikComponent
        label={text('clear_cache')}
        icon={<CustomAssetPicture asset="ic_delete" size={20} />}
        onPressed={clear}
        color="inherit"
      />
    </div>
  )
}

function DownloaderListView({ filter }: { filter: Filter }) {
  const text = useText()
  const language = useLanguage()
  // The wider type is needed for includes below: on the literal lists it would accept just the
  // statuses they name, not that of any task.
  const statuses: readonly (DownloaderTaskStatus | undefined)[] | undefined = filters[filter]
  const tasks = useBloc(downloads, ({ tasks }) => tasks.filter(({ status }) => !statuses || statuses.includes(status)))
  // A number, not the list, so that the effect below depends on how many are finished and not on
  // the identity of an array.
  const finished = useBloc(downloads, ({ tasks }) => tasks.filter(({ status }) => status === 'downloaded').length)
  // Also when the page shows again: a film may have been watched meanwhile.
  useEffect(() => {
    if (finished) void downloads.loadWatchProgress()
  }, [finished])
  // Their names change at midnight.
  useBloc(today, ({ day }) => day)
  // A heading stands where the day differs from that of the task before: Today, Today, Yesterday
  // gives headings at 0 and 2. The first one compares with undefined and so gets its heading.
  // Tasks keep the order of the bloc; were days mixed there, a heading would repeat. An unreadable
  // dateTime would make toISOString throw.
  const days = tasks.map(({ dateTime }) => relativeDayText(new Date(dateTime).toISOString(), text, language))
  return (
    <ul className={styles.list}>
      {tasks.map((task, index) => (
        <li key={identityHash(task)}>
          {days[index] !== days[index - 1] && <h2 className={styles.day}>{days[index]}</h2>}
          <DownloaderTaskComponent task={task} />
        </li>
      ))}
    </ul>
  )
}
