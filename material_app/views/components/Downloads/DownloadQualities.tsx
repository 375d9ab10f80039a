import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { formatBytes } from 'material_app/blocs/downloads/formatBytes.ts'
import { RefusedAddress } from 'material_app/blocs/downloads/load.ts'
import { newDownload } from 'material_app/blocs/downloads/newDownload.ts'
import { readFilm } from 'material_app/blocs/downloads/readFilm.ts'
import { readQualities } from 'material_app/blocs/downloads/readQualities.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { type KeyboardEvent, useEffect, useState } from 'react'
import { refusal } from 'shared/blocs/bloc/Outcome.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { sideBySide } from 'shared/utils/texts.ts'
import { ListTrouble } from '../Lists/ListTrouble.tsx'
import { CustomRadioListTile } from '../Selection/CustomRadioListTile.tsx'
import { RadioTileGroup } from '../Selection/RadioTileGroup.tsx'

interface Offer {
  readonly film: Media
  /** Undefined when they could not be read, none when the film is not made for it. */
  readonly qualities?: readonly HlsQuality[]
}

/** `show` hears of the offer while the sizes are still on their way. */
async function offerOf(media: Media, signal: AbortSignal, show: (offer: Offer) => void): Promise<Offer> {
  const ask = async (film: Media): Promise<Offer> => {
    const { mediaId, sourceUrl } = mediaInfo(film)
    // It is withheld behind a VPN, or a kept film could not be read anew.
    if (!sourceUrl || film.kind === 'file') return { film }
    const reader = {
      show: (qualities: readonly HlsQuality[]) => show({ film, qualities }),
      onNotFound: () => PostHogAnalyticsEventRepository.recordMasterNotFound(mediaId, sourceUrl),
    }
    return { film, qualities: await readQualities(sourceUrl, signal, reader) }
  }
  try {
    if (media.kind !== 'file') return await ask(media)
  } catch (error) {
    if (!(error instanceof RefusedAddress)) throw error
  }
  // A kept film knows no address, and that of another one may have run out since its page was opened.
  return ask((await readFilm(media)) ?? media)
}

/** The qualities of a media as its server has them now. `retry` asks anew. */
function useQualities(media: Media) {
  const [attempt, setAttempt] = useState(0)
  const [answer, setAnswer] = useState<Offer & { readonly attempt: number }>()
  useEffect(() => {
    const asking = new AbortController()
    const show = (offer: Offer) => asking.signal.aborted || setAnswer({ attempt, ...offer })
    offerOf(media, asking.signal, show)
      .catch((): Offer => ({ film: media }))
      .then(show)
    return () => asking.abort()
  }, [media, attempt])
  return {
    offer: answer?.attempt === attempt ? answer : undefined,
    retry: () => setAttempt(attempt + 1),
  }
}

const steps: { readonly [key: string]: 1 | -1 } = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 }

/** Arrows only lead to the others, as what is chosen is fetched at once. Space chooses. */
function look(event: KeyboardEvent<HTMLElement>): void {
  const step = steps[event.key]
  if (!step) return
  event.preventDefault()
  event.stopPropagation()
  const all = [...event.currentTarget.querySelectorAll<HTMLInputElement>('input:enabled')]
  all.at((all.indexOf(event.target as HTMLInputElement) + step) % all.length)?.focus()
}

/** Lets the user choose how good a film is to be on the device, and starts to fetch it. */
export function DownloadQualities({ media, onChosen }: { media: Media; onChosen: () => void }) {
  const text = useText()
  const language = useLanguage()
  const { type, mediaId } = mediaInfo(media)
  const { offer, retry } = useQualities(media)
  const qualities = offer?.qualities
  const [chosen, setChosen] = useState<string>()
  const kept = useBloc(downloads, ({ tasks }) =>
    tasks
      .filter(task => task.status === 'downloaded' && task.type === type && task.mediaId === mediaId)
      .map(task => task.selectedQuality),
  )
  if (offer && !qualities?.length) {
    const message = text(qualities ? 'cannot_be_downloaded' : 'no_download_qualities')
    return <ListTrouble trouble={refusal(message)} onRetry={qualities ? undefined : retry} />
  }
  const choose = (name: string) => {
    const quality = qualities?.find(({ quality }) => quality === name)
    if (!qualities || !quality || chosen) return
    setChosen(name)
    const marked = qualities.map(each => ({ ...each, isEnabled: !kept.includes(each.quality) }))
    // The choice shows before the sheet goes.
    setTimeout(() => {
      void downloads.add(newDownload(offer.film, marked, quality))
      onChosen()
    }, 300)
  }
  return (
    <div onKeyDownCapture={look} style={{ display: 'contents' }}>
      <RadioTileGroup label={text('select_download_quality')} groupValue={chosen} onChanged={choose}>
        {qualities
          ? qualities.map(({ quality, estimatedBytes, isEnabled }) => (
              <CustomRadioListTile
                key={quality}
                value={quality}
                title={sideBySide(quality, isEnabled ? formatBytes(estimatedBytes, language) : undefined)}
                enabled={!kept.includes(quality)}
                isLoading={!isEnabled}
              />
            ))
          : ['1', '2', '3'].map(row => <CustomRadioListTile key={row} value={row} title="" isLoading />)}
      </RadioTileGroup>
    </div>
  )
}
