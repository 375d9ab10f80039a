import type { Opening } from 'playdeck/domain/PlaydeckController.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import {
  phraseToIntroPreviewItem,
  type SubtitlePhrase,
  type SubtitleWordsWorld,
  type VideoIntroPreviewItem,
} from 'shared/models/SubtitlePhrase.ts'
import { pause } from 'shared/utils/pause.ts'
import { locator } from '../../start/locator.ts'
import { playedTitle } from './playedTitle.ts'
import { type EndReason, VideoIntroPreviewAnalyticsTracker } from './VideoIntroPreviewAnalyticsTracker.ts'
import type { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

/** First the name of the title in large letters, then what can be learnt from it. It may have to wait for that. */
type VideoIntroPhase = 'idle' | 'waiting' | 'magnify' | 'preview'

export interface VideoIntroPreviewData {
  readonly idioms: readonly VideoIntroPreviewItem[]
  readonly vocabulary: readonly VideoIntroPreviewItem[]
}

export const previewSeconds = 10
/** How long a film that is ready waits for its words. */
const patience = 3000

/** What comes before a title. The film stands still and silent meanwhile. */
export class VideoIntro extends Bloc implements Opening {
  phase: VideoIntroPhase = 'idle'
  data: VideoIntroPreviewData = { idioms: [], vocabulary: [] }
  secondsRemaining = previewSeconds
  analytics: VideoIntroPreviewAnalyticsTracker | undefined
  private readonly player: Pick<
    VideoPlayerHelpers,
    'controller' | 'actions' | 'events' | 'isSuspended' | 'isCovered' | 'goOn'
  >
  private preparing: Promise<VideoIntroPreviewData | undefined> = Promise.resolve(undefined)
  private sheetBefore: string | undefined
  private ticking: ReturnType<typeof setInterval> | undefined

  constructor(player: VideoIntro['player']) {
    super()
    this.player = player
  }

  /** A sheet was opened since the title has come. */
  private get isReading(): boolean {
    const { mediaSheetId } = this.player.actions
    return mediaSheetId !== undefined && mediaSheetId !== this.sheetBefore
  }

  get isActive(): boolean {
    return this.phase !== 'idle'
  }

  /** The words come while the film loads. Without a media there is no opening. */
  prepare(media: Media | undefined): void {
    this.sheetBefore = this.player.actions.mediaSheetId
    this.preparing = media ? this.load(media) : Promise.resolve(undefined)
  }

  async start({ isFirst }: { readonly isFirst: boolean }): Promise<void> {
    const { preparing } = this
    this.show('waiting')
    const data = await Promise.race([preparing, pause(patience)])
    if (this.phase !== 'waiting' || preparing !== this.preparing) return
    if (!data) return this.finish()
    if (isFirst) this.player.controller.pause()
    this.data = data
    this.analytics = new VideoIntroPreviewAnalyticsTracker(this.player.events, data)
    this.show('magnify')
  }

  /** A press on "play" before there is anything to show. */
  hurry(): void {
    if (this.phase === 'waiting') this.finish(true)
  }

  beginPreview(): void {
    if (this.phase !== 'magnify') return
    this.secondsRemaining = previewSeconds
    this.ticking = setInterval(() => this.tick(), 1000)
    this.show('preview')
  }

  watchNow(): void {
    this.analytics?.actionClicked(this.secondsRemaining)
    this.end('skipped')
  }

  /** Another title comes, or none. */
  reset(): void {
    this.analytics?.end('interrupted', this.secondsRemaining, false)
    this.analytics = undefined
    clearInterval(this.ticking)
    this.show('idle')
  }

  private tick(): void {
    if (this.player.isSuspended || this.player.isCovered || this.isReading) return
    this.secondsRemaining--
    this.notifyChanged()
    if (!this.secondsRemaining) this.end('auto_completed')
  }

  private end(reason: EndReason): void {
    if (this.phase !== 'preview') return
    const isAsked = reason === 'skipped'
    this.analytics?.end(reason, this.secondsRemaining, isAsked || this.player.controller.isResting)
    clearInterval(this.ticking)
    this.finish(isAsked)
  }

  /** `isAsked`: the viewer has pressed "play". */
  private finish(isAsked = false): void {
    const { controller } = this.player
    this.show('idle')
    // The sound comes back.
    controller.setMuted(controller.isMuted)
    if (isAsked) void controller.play()
    else this.player.goOn()
  }

  private show(phase: VideoIntroPhase): void {
    this.phase = phase
    this.notifyChanged()
  }

  private async load(media: Media): Promise<VideoIntroPreviewData | undefined> {
    const title = playedTitle(media)
    if (!title) return undefined
    const question = Bloc.mainDataManager.getSubtitleWordsWorld(title.type, title.id)
    const outcome = await this.read('words', question, { quiet: true })
    return outcome.kind === 'done' && outcome.data
      ? previewOf(outcome.data, locator().settings.isFarsiLocale)
      : undefined
  }
}

/** Idioms are explained in the language of the app, words always in Persian. */
function previewOf({ phrases, words }: SubtitleWordsWorld, isPersian: boolean): VideoIntroPreviewData | undefined {
  const items = (of: readonly SubtitlePhrase[], prefersPersian: boolean) =>
    of.flatMap(phrase => phraseToIntroPreviewItem(phrase, prefersPersian) ?? [])
  const data = { idioms: items(phrases, isPersian), vocabulary: items(words, true) }
  return data.idioms.length || data.vocabulary.length ? data : undefined
}
