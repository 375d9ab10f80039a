import type { ActiveCaption } from 'shared/models/Subtitle.ts'
import { pause } from 'shared/utils/pause.ts'
import { type PlayerCallbacks, tell } from '../PlayerCallbacks.ts'
import type { VideoSource } from '../VideoSource.ts'
import { alignLines } from './alignLines.ts'
import { matchLanguage } from './captionLanguages.ts'
import { loadSubtitleContent } from './loadSubtitleContent.ts'
import type { PlaydeckSubtitle } from './PlaydeckSubtitle.ts'
import type { SubtitleData } from './SubtitleData.ts'
import { SubtitleManager } from './SubtitleManager.ts'
import type { WordSelection } from './wordSelection.ts'

/** What captions need of the player around them. Times are seconds. */
export interface CaptionedPlayer {
  readonly position: number
  readonly isPlaying: boolean
  readonly activeSource: VideoSource | undefined
  readonly callbacks: Partial<PlayerCallbacks>
  pause(): void
  seekTo(position: number, options?: { readonly forceSeek?: boolean }): void
  notifyChanged(): void
}

interface Step {
  readonly line: SubtitleData
  readonly shouldPause: boolean
  readonly askedAt: number
}

/** Why playback leaves the line on the screen. A selection pauses the film before this moment. */
type Hold = 'pressed' | 'paused' | { readonly pausesBefore: number }

/** Quick taps on next or previous move playback once, this long after the last of them. */
const settleMs = 100
/** A selection pauses the film within this time. */
const pauseMs = 1000
/** Files that the line or the server kept away are asked for again after this time, from then on after the longer one. */
const firstRetryMs = 15_000
const laterRetryMs = 30_000

/** Where a line begins, and the one before it has ended. */
const placeOf = ({ start }: SubtitleData): number => start + 0.001

/** The captions of one player: those chosen, their lines on screen, the words selected there, the steps between lines. */
export class PlayerCaptions {
  captions: readonly ActiveCaption[] = []
  /** The slots on screen: the primary captions and those below them. */
  readonly subtitleManager = new SubtitleManager()
  readonly secondarySubtitleManager = new SubtitleManager()
  selection: WordSelection | undefined
  private readonly player: CaptionedPlayer
  private enabled: boolean | undefined
  private loading = new AbortController()
  private loaded: Promise<void> | undefined
  /** Files that the server does not have, or that can't be read. */
  private readonly broken = new Set<PlaydeckSubtitle>()
  /** Files that have had their first round. */
  private readonly tried = new WeakSet<PlaydeckSubtitle>()
  /** When the film, if it plays then, asks for missing files again. */
  private retryAt = Number.POSITIVE_INFINITY
  private retryMs = firstRetryMs
  /** While it lasts, the line on screen is the one that the viewer asked for. */
  private step: Step | undefined
  private stepping: Promise<void> | undefined
  private held: Hold | undefined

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

  /** What the viewer reads now, in whatever language it comes. */
  get shownLine(): SubtitleData | undefined {
    return this.hasText ? (this.currentCaptionData ?? this.currentSecondaryCaptionData) : undefined
  }

  /** Until the viewer chooses, captions are on for a media that has some. */
  get subtitleEnabled(): boolean {
    return this.enabled ?? !!this.player.activeSource?.subtitle
  }

  /** Whether "a line back" and "a line on" go by line. */
  get hasLines(): boolean {
    return this.subtitleEnabled && this.subtitleManager.lines.length > 0
  }

  /** Whether there are lines to show: of two files one may be missing. */
  get hasText(): boolean {
    return this.hasLines || (this.subtitleEnabled && this.secondarySubtitleManager.lines.length > 0)
  }

  /** Hides or shows the captions; they stay chosen and loaded. */
  setActiveSubtitle(enabled: boolean): void {
    this.enabled = enabled
    this.player.notifyChanged()
    if (enabled) void this.loadMissing()
  }

  /** Shows these captions, the first as the primary one, the second below it. Done when all files are there or given up. */
  async changeSubtitle(captions: readonly ActiveCaption[]): Promise<void> {
    this.clear()
    this.captions = captions
    this.setActiveSubtitle(captions.length > 0)
    await this.loadMissing()
  }

  /**
   * Loads the files of the chosen captions, apart from those that are there: one may have been given up before. Whoever
   * asks knows why they may come now.
   */
  loadMissing(): Promise<void> {
    this.retryMs = firstRetryMs
    return this.tryFiles()
  }

  private tryFiles(): Promise<void> {
    const { signal } = this.loading
    this.loaded ??= this.load(signal).finally(() => {
      if (!signal.aborted) this.loaded = undefined
    })
    return this.loaded
  }

  private async load(signal: AbortSignal): Promise<void> {
    this.retryAt = Number.POSITIVE_INFINITY
    let isAnyLost = false
    const slots = [this.subtitleManager, this.secondarySubtitleManager]
    const loads = this.captions.slice(0, 2).map(async ({ language }) => {
      let track = this.subtitleTrackForLanguage(language)
      const slot = track && slots.shift()
      let last: PlaydeckSubtitle | undefined
      // While a file is tried, its address may be renewed.
      while (slot && track && track !== last && !slot.lines.length && !this.broken.has(track)) {
        const isFirstRound = !this.tried.has(track)
        const isLost = await loadSubtitleContent(track, language, this.player.callbacks, { signal, isFirstRound })
        if (signal.aborted) return
        this.tried.add(track)
        if (isLost) isAnyLost = true
        else if (!track.lines) this.broken.add(track)
        slot.setLines(track.lines ?? [], language)
        this.alignSecondary()
        // This line moves on even while the other one is held.
        slot.moveTo(this.player.position)
        this.player.notifyChanged()
        last = track
        track = this.subtitleTrackForLanguage(language)
      }
    })
    await Promise.all(loads)
    if (!isAnyLost || signal.aborted) return
    this.retryAt = performance.now() + this.retryMs
    this.retryMs = laterRetryMs
  }

  /** Follows playback. */
  moveTo(position: number): void {
    if (this.subtitleEnabled && performance.now() >= this.retryAt) void this.tryFiles()
    if (this.holdsLine()) return
    const place = this.step ? placeOf(this.step.line) : position
    const hasPrimaryChanged = this.subtitleManager.moveTo(place)
    const hasSecondaryChanged = this.secondarySubtitleManager.moveTo(place)
    if (hasPrimaryChanged || hasSecondaryChanged) this.player.notifyChanged()
  }

  /** The viewer presses on a line: it stays there until the press ends in `select` or in `letGo`. */
  hold(): void {
    this.keepLine('pressed')
  }

  /** A finger or the keyboard is on a line of the film that plays. */
  get isTouched(): boolean {
    return this.held === 'pressed'
  }

  /** The press has selected nothing. Its line stays only if the film is paused. */
  letGo(): void {
    if (this.held) this.held = 'paused'
  }

  /**
   * Marks words, or none. Their line, which may have just gone, stays until the film, which is to be paused now, plays on
   * or is moved.
   */
  select(selection: WordSelection | undefined): void {
    this.selection = selection
    if (selection) {
      const { line } = selection
      if (line === this.previousCaptionData) this.showLine(line)
      this.keepLine({ pausesBefore: performance.now() + pauseMs })
    }
    this.player.notifyChanged()
  }

  /** The film is moved. */
  endHold(): void {
    this.held = undefined
  }

  /** "A line back", or 10 seconds while there are no captions. */
  goToPreviousCaption({ shouldPause = true } = {}): Promise<void> {
    return this.stepTo(this.previousCaptionData, -10, shouldPause)
  }

  /** "A line on", or 15 seconds while there are no captions. */
  goToNextCaption({ shouldPause = true } = {}): Promise<void> {
    return this.stepTo(this.nextCaptionData, 15, shouldPause)
  }

  /** Lets go of all tracks: those of another media have to be chosen anew. */
  clear(): void {
    this.loading.abort()
    this.loading = new AbortController()
    this.loaded = undefined
    this.broken.clear()
    this.retryAt = Number.POSITIVE_INFINITY
    this.step = this.selection = this.held = undefined
    this.subtitleManager.clear()
    this.secondarySubtitleManager.clear()
    this.player.notifyChanged()
  }

  private subtitleTrackForLanguage(language: string): PlaydeckSubtitle | undefined {
    const offered = this.player.activeSource?.subtitle ?? new Map<string, PlaydeckSubtitle>()
    return offered.get(matchLanguage(language, [...offered.keys()]) ?? '')
  }

  private alignSecondary(): void {
    const { subtitleManager, secondarySubtitleManager: secondary } = this
    secondary.setLines(alignLines(secondary.lines, subtitleManager.lines), secondary.language)
    secondary.moveTo(this.player.position)
  }

  private keepLine(hold: Hold): void {
    this.held = this.player.isPlaying ? hold : 'paused'
  }

  private holdsLine(): boolean {
    const { held } = this
    if (!held) return false
    // Paused as expected: now it ends when the film plays on.
    if (!this.player.isPlaying) this.held = 'paused'
    else if (held === 'paused' || (held !== 'pressed' && performance.now() >= held.pausesBefore)) this.held = undefined
    return !!this.held
  }

  private async stepTo(line: SubtitleData | undefined, seconds: number, shouldPause: boolean): Promise<void> {
    const { player, hasLines } = this
    if (hasLines && !line) return
    tell(player.callbacks, seconds < 0 ? 'onReplayClicked' : 'onForwardClicked', Math.abs(seconds), hasLines)
    if (hasLines && line) await this.goTo(line, shouldPause)
    else player.seekTo(player.position + seconds, { forceSeek: true })
  }

  /** Shows the line at once. All who ask while playback has not followed are told when it has. */
  private async goTo(line: SubtitleData, shouldPause: boolean): Promise<void> {
    this.endHold()
    this.step = { line, shouldPause: shouldPause || !!this.step?.shouldPause, askedAt: performance.now() }
    this.showLine(line)
    this.player.notifyChanged()
    this.stepping ??= this.takeStep().finally(() => {
      this.step = this.stepping = undefined
      this.moveTo(this.player.position)
    })
    await this.stepping
  }

  private showLine(line: SubtitleData): void {
    this.subtitleManager.show(line)
    this.secondarySubtitleManager.moveTo(placeOf(line))
  }

  private async takeStep(): Promise<void> {
    const rest = () => (this.step ? this.step.askedAt + settleMs - performance.now() : 0)
    while (rest() > 0) await pause(rest())
    if (!this.step) return
    const { line, shouldPause } = this.step
    if (shouldPause) this.player.pause()
    this.player.seekTo(placeOf(line))
  }
}
