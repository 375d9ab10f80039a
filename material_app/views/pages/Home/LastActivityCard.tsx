/*
 * Draws one thing the user watched or learned last as a cover with a button to continue, the
 * progress so far and, where there is an address, a link to its page. An item goes one of two
 * ways: media is played, while a word box starts an exam. The picture and the button both run
 * through goOn and differ only in the action reported. The pieces for boxes are loaded lazily, so
 * each sits in its own Suspense and the rest of the card needn't wait for them.
 */
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { lastActivityAddress, lastActivityExtra, playerAddress, playMedia } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { lazy, Suspense } from 'react'
import { type LastActivityItem, lastActivityMedia } from 'shared/models/LastActivityItem.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { useStartExam } from '../../components/Leitner/useStartExam.ts'
import { MediaTexts } from '../../components/Media/MediaTexts.tsx'
import { watchedShare } from '../../components/Media/mediaLook.ts'
import { useMarked } from '../../components/Media/useMarked.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { LinearProgressComponent } from '../../components/Progress/LinearProgressComponent.tsx'
import { CoverCaption } from './CoverCaption.tsx'
import { CoverPicture } from './CoverPicture.tsx'
import styles from './LastActivityCard.module.css'
import { ownerOf } from './playable.ts'
import type { SectionEvents } from './sectionEvents.ts'

/** Loaded with the first word box: many people have none yet. */
const BoxCover = lazy(async () => ({ default: (await import('./boxPieces.tsx')).BoxCover }))
/**
 * React's lazy expects a default export, so the named one is wrapped as such. Both pieces come
 * from one module, which is loaded only once.
 */
const BoxProgress = lazy(async () => ({ default: (await import('./boxPieces.tsx')).BoxProgress }))

/**
 * Item types to text keys: 'stream_channel' reads 'stream', and a type not listed here falls back
 * to 'leitner'.
 */
const kinds = { series: 'series', movie: 'movie', stream_channel: 'stream' } as const

interface Props {
  item: LastActivityItem
  events: SectionEvents
}

export function LastActivityCard({ item, events }: Props) {
  const text = useText()
  const { address } = usePage()
  // Media is asked about before the type: where it is set the item is played, and only without it
  // can a box start an exam.
  const media = useMarked(lastActivityMedia(item))
  // These defaults replace undefined only. An item without a type is taken for a film, and so
  // never for a box.
  const { id = 0, type = 'movie', name, title = '', photos, image, level, knowledge_box } = item
  const isBox = type === 'leitner'
  // A box is reported under its name, or its title if the name is missing or empty; anything else
  // goes by title. With the name 'Verbs' and the title 'Box', a box is sent as 'Verbs' and a film
  // as 'Box'.
  const about = { item_id: String(id), item_type: type, item_title: (isBox && name) || title }

  // The continue button shows isStarting, so it turns to loading even when the exam was begun by a
  // press on the picture.
  const { isStarting, startExam } = useStartExam()

  const goOn = (action: 'play' | 'open_cover') => {
    PostHogAnalyticsEventRepository.logEvent('LastActivityItemPressed', {
      item_id: String(id),
      item_name: name ?? '',
      item_type: type,
    })
    events.interact(action, 'item', about)
    // An item that is neither media nor a box has been reported by now, but starts nothing.
    if (media) void playMedia(address, media)
    else if (isBox) {
      const start = { leitnerId: id, startPointType: 'leitner', leitnerType: ownerOf(item) } as const
      void startExam(start, 'lastActivity')
    }
  }

  const progress = isBox ? (
    <Suspense>
      <BoxProgress words={knowledge_box} />
    </Suspense>
  ) : (
    <LinearProgressComponent value={media ? watchedShare(media) : 0} height={8} fillColor="var(--secondary)" />
  )
  const kind = (
    <>
      <CustomAssetPicture asset="ic_info_leitner" size={16} />
      {text(kinds[type as keyof typeof kinds] ?? 'leitner')}
    </>
  )
  // A user who is not there, or has no id, counts as 0. If no address comes back, the kind is
  // drawn as plain text instead of a link.
  const page = lastActivityAddress(address, item, Number(locator().user.user?.id ?? 0))
  // The button gets an address for a new tab only with media; an exam is started by code and has
  // none to offer.
  return (
    <CoverPicture
      photos={isBox ? image : photos}
      ratio="horizontal"
      title={name ?? title}
      level={level}
      onPress={() => goOn('open_cover')}
      placeholder={
        isBox && (
          <Suspense>
            <BoxCover id={id} name={name ?? title} />
          </Suspense>
        )
      }
    >
      <CoverCaption
        action={textsId => (
          <FilledButtonTavikComponent
            label={text('continue')}
            describedBy={textsId}
            onPressed={() => goOn('play')}
            newTabHref={media && playerAddress(address, media)}
            isLoading={isStarting}
            size="small"
            width={96}
          />
        )}
        progress={progress}
      >
        {media ? (
          <MediaTexts media={media} lines="cover" />
        ) : (
          <bdi data-private dir={textDirectionOfText(name ?? title)}>
            {name ?? title}
          </bdi>
        )}
        {page ? (
          <TapTavikComponent
            href={page}
            extra={lastActivityExtra(item)}
            onTap={() => events.interact('open_info', 'item', about)}
            className={styles.kind}
          >
            {kind}
          </TapTavikComponent>
        ) : (
          <span className={styles.kind}>{kind}</span>
        )}
      </CoverCaption>
    </CoverPicture>
  )
}
