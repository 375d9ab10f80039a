import type { ActiveCaption } from 'shared/models/Subtitle.ts'
import type { PlayerCallbacks } from '../PlayerCallbacks.ts'
import type { VideoSource } from '../VideoSource.ts'
import { matchLanguage } from './captionLanguages.ts'
import { loadSubtitleContent } from './loadSubtitleContent.ts'
import type { PlaydeckSubtitle } from './PlaydeckSubtitle.ts'
import type { SubtitleData } from './SubtitleData.ts'
import { SubtitleManager } from './SubtitleManager.ts'

/** What captions need of the player around them. Times are seconds. */
export interface CaptionedPlayer {
  readonly position: number
  readonly activeSource: VideoSource | undefined
  readonly callbacks: Partial<PlayerCallbacks>
  pause(): void
  seekTo(position: number): void
  notifyChanged(): void
}

interface Step {
  readonly line: SubtitleData
  readonly shouldPause: boolean
  readonly askedAt: number
}

/** Quick taps on next or previous move playback once, this long after the last of them. */
const settleMs = 100

/** The captions of one player: which are chosen, their tracks, the lines on screen and the steps from line to line. */
export class PlayerCaptions {
  captions: readonly ActiveCaption[] = []
  /** The tracks of the chosen captions: a primary one and perhaps a secondary one. */
  subtitles: readonly PlaydeckSubtitle[] = []
  readonly subtitleManager = new SubtitleManager()
  readonly secondarySubtitleManager = new SubtitleManager()
  private readonly player: CaptionedPlayer
  private enabled: boolean | undefined
  private loading = new AbortController()
  /** While it lasts, the line on screen is the one that the viewer asked for. */
  private step: Step | undefined
  private stepping: Promise<void> | undefined

  constructor(player: CaptionedPlayer) {
    this.player = player
  }

  get currentCaptionData(): SubtitleData | undefined {
    return this.subtitleManager.current
  }

  get previousCaptionData(): SubtitleData | undefined {
    return this.subtitleManager.previous
  }

  get nextCaptionData(): SubtitleData | undefined {
    return this.subtitleManager.next
  }

  get currentSecondaryCaptionData(): SubtitleData | undefined {
    return this.secondarySubtitleManager.current
  }

  /** Until the viewer chooses, captions are on for a media that has some. */
  get subtitleEnabled(): boolean {
    return this.enabled ?? !!this.player.activeSource?.subtitle
  }

  /** Hides or shows the captions; they stay chosen and loaded. */
  setActiveSubtitle(enabled: boolean): void {
    this.enabled = enabled
    this.player.notifyChanged()
  }

  /** Shows these captions, the first as the primary one, the second below it. Done when all files are there or given up. */
  async changeSubtitle(captions: readonly ActiveCaption[]): Promise<void> {
    this.clear()
    this.captions = captions
    this.setActiveSubtitle(captions.length > 0)
    const { signal } = this.loading
    const tracks = captions.slice(0, 2).map(({ language }) => this.subtitleTrackForLanguage(language))
    this.subtitles = tracks.filter(track => track !== undefined)
    await Promise.all(
      this.subtitles.map(async (track, place) => {
        await loadSubtitleContent(track, this.player.callbacks, signal)
        if (signal.aborted) return
        const slot = place ? this.secondarySubtitleManager : this.subtitleManager
        slot.setLines(track.lines ?? [])
        this.moveTo(this.player.position)
      }),
    )
  }

  subtitleTrackForLanguage(language: string): PlaydeckSubtitle | undefined {
    const offered = this.player.activeSource?.subtitle ?? new Map<string, PlaydeckSubtitle>()
    return offered.get(matchLanguage(language, [...offered.keys()]) ?? '')
  }

  /** Follows playback. */
  moveTo(position: number): void {
    const { subtitleManager, secondarySubtitleManager } = this
    const hasPrimaryChanged = !this.step && subtitleManager.moveTo(position)
    const hasSecondaryChanged = secondarySubtitleManager.moveTo(position)
    if (hasPrimaryChanged || hasSecondaryChanged) this.player.notifyChanged()
  }

  goToPreviousCaption({ shouldPause = true } = {}): Promise<void> {
    return this.goTo(this.previousCaptionData, shouldPause)
  }

  goToNextCaption({ shouldPause = true } = {}): Promise<void> {
    return this.goTo(this.nextCaptionData, shouldPause)
  }

  /** Lets go of all tracks: those of another media have to be chosen anew. */
  clear(): void {
    this.loading.abort()
    this.loading = new AbortController()
    this.step = undefined
    this.subtitles = []
    this.subtitleManager.clear()
    this.secondarySubtitleManager.clear()
    this.player.notifyChanged()
  }

  /** Shows the line at once. All who ask while playback has not followed are told when it has. */
  private async goTo(line: SubtitleData | undefined, shouldPause: boolean): Promise<void> {
    if (!line) return
    this.step = { line, shouldPause: shouldPause || !!this.step?.shouldPause, askedAt: performance.now() }
    this.subtitleManager.show(line)
    this.player.notifyChanged()
    this.stepping ??= this.takeStep().finally(() => {
      this.step = this.stepping = undefined
      this.moveTo(this.player.position)
    })
    await this.stepping
  }

  private async takeStep(): Promise<void> {
    const rest = () => (this.step ? this.step.askedAt + settleMs - performance.now() : 0)
    while (rest() > 0) await new Promise(resolve => setTimeout(resolve, rest()))
    if (!this.step) return
    const { line, shouldPause } = this.step
    if (shouldPause) this.player.pause()
    this.player.seekTo(line.start + 0.001)
  }
}
