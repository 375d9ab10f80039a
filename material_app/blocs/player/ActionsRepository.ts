import type { PlayerCaptions } from 'playdeck/domain/captions/PlayerCaptions.ts'
import type { SubtitleData } from 'playdeck/domain/captions/SubtitleData.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { LeitnerColor } from 'shared/models/LeitnerColor.ts'
import { fullScreen } from 'shared/platform/fullScreen.ts'
import { barsAfterTap, hiddenBars, type PlayerBars, shownBars } from '../../models/PlayerBars.ts'
import type { PlayerLayout } from '../../models/PlayerLayout.ts'
import { pageStack } from '../../router/navigation.ts'
import type { PlayerSheetSlot } from '../../start/features.ts'

/** The sheets of the player. */
export type MediaSheetType =
  | PlayerSheetSlot
  | 'options'
  | 'queue'
  | 'playlist'
  | 'captionSetting'
  | 'captionLanguages'
  | 'captionFontSize'
  | 'playbackSpeed'
  | 'playbackQuality'
  | 'downloadQualities'
  | 'captionError'
  | 'translate'
  | 'leitnerBadge'
  | 'leitner'
  | 'createLeitner'

export interface OpenSheet {
  readonly type: MediaSheetType
  readonly id: string
}

export type RippleSide = 'left' | 'right'

interface Player extends Pick<Bloc, 'subscribe'> {
  readonly isPlaying: boolean
  readonly isDraggingProgress: boolean
  readonly aspectRatio?: number | undefined
  readonly captions: Pick<PlayerCaptions, 'shownLine'>
}

/** How long the bars stay while the film plays and nobody touches anything. */
const barsTime = 7000
const rippleTime = 600
const volumeBarTime = 3000

/** What the views around the picture share, apart from playback itself. */
export class ActionsRepository extends Bloc {
  layout: PlayerLayout = 'page'
  isFullScreen = false
  /** Each was opened from within the one before, to which it leads back. Its entry in the browser's history closes it. */
  openSheets: readonly OpenSheet[] = []
  bars: PlayerBars = shownBars
  isActionBarPinned = true
  isFullScreenActionBarPinned = false
  rippleActive: Readonly<Record<RippleSide, boolean>> = { left: false, right: false }
  isVolumeBarVisible = false
  /** The viewer has not closed the hint about a VPN. */
  showVpnHint = true
  /** A word is on its way to the box: the bars stay until it has arrived. */
  isWordFlying = false
  /** The badge of a box that was tapped. */
  selectedBadge: LeitnerColor | undefined
  /** Told whenever full screen is entered or left. */
  onFullScreenToggled: (isFullScreen: boolean) => void = () => undefined
  onPinToggled: (isPinned: boolean) => void = () => undefined
  private readonly player: Player
  private readonly timers = new Map<string, ReturnType<typeof setTimeout>>()
  /** The line for which the bars stay, though their time is up: they go with it. */
  private carriedLine: SubtitleData | undefined
  private fullScreenId: string | undefined
  private readonly sheetEnds = new Map<string, Promise<unknown>>()
  private readonly unfollow = fullScreen.follow(isOn => {
    // The browser also leaves it to show its files. The report for which a photo is chosen there stays to its end.
    if (!isOn) this.exitFullScreen('report')
  })

  constructor(player: Player) {
    super()
    this.player = player
    player.subscribe(() => this.followLine())
    this.restartHideTimer()
  }

  /** The sheet that is seen. */
  get mediaSheetType(): MediaSheetType | undefined {
    return this.openSheets.at(-1)?.type
  }

  get mediaSheetId(): string | undefined {
    return this.openSheets.at(-1)?.id
  }

  /** The panel lies on the picture in some layouts; there it has a pin of its own, which starts loose. */
  get isPinned(): boolean {
    return this.layout === 'filled' ? this.isFullScreenActionBarPinned : this.isActionBarPinned
  }

  get isPictureUpright(): boolean {
    return (this.player.aspectRatio ?? 2) < 1
  }

  /** Nobody is to be torn away from a sheet. Only the queue stays open beside the film on a desktop. */
  get isReading(): boolean {
    return this.mediaSheetType !== undefined && !(this.mediaSheetType === 'queue' && this.layout === 'desktop')
  }

  /** The open sheet was opened from within another one. */
  get isSheetNested(): boolean {
    return this.openSheets.length > 1
  }

  change(fields: Partial<Pick<ActionsRepository, ViewField>>): void {
    Object.assign(this, fields)
    this.notifyChanged()
  }

  /** Full screen keeps a phone on its side, and an upright picture that follows there has no button to leave it. */
  setLayout(layout: PlayerLayout): void {
    const isOther = layout !== this.layout
    this.layout = layout
    this.notifyChanged()
    // In another layout other bars may hide: all show first.
    if (isOther) this.showBars()
    if (layout === 'upright' && this.isFullScreen) this.exitFullScreen()
  }

  togglePin(): void {
    if (this.layout === 'filled') this.isFullScreenActionBarPinned = !this.isFullScreenActionBarPinned
    else this.isActionBarPinned = !this.isActionBarPinned
    this.notifyChanged()
    this.onPinToggled(this.isPinned)
    this.restartHideTimer()
  }

  /** A tap on the picture shows or hides the bars. */
  toggleBars(): void {
    if (this.isWordFlying) return
    const { layout, isPinned, isPictureUpright } = this
    const mayHide = layout === 'page' || layout === 'upright' || this.player.isPlaying
    this.show(barsAfterTap(this.bars, { layout, isPinned, isPictureUpright, mayHide }))
  }

  /** Something was pressed, or has the keyboard's focus. */
  showBars(): void {
    this.show(shownBars)
  }

  setWordFlying(isWordFlying: boolean): void {
    this.change({ isWordFlying })
    this.showBars()
  }

  showRipple(side: RippleSide): void {
    this.change({ rippleActive: { ...this.rippleActive, [side]: true } })
    this.after(rippleTime, side, () => this.change({ rippleActive: { ...this.rippleActive, [side]: false } }))
  }

  showVolumeBar(): void {
    if (!this.isVolumeBarVisible) this.change({ isVolumeBarVisible: true })
    this.after(volumeBarTime, 'volume', () => this.change({ isVolumeBarVisible: false }))
  }

  /** Opens a sheet, or closes it when it is open. Another one takes the place of an open one. */
  async toggleMediaSheet(type: MediaSheetType): Promise<void> {
    const isOpen = this.openSheets.some(sheet => sheet.type === type)
    this.closeSheets(this.openSheets)
    if (!isOpen) await this.openMediaSheet(type)
  }

  /** Opens a sheet from within the open one. */
  async openMediaSheet(type: MediaSheetType): Promise<void> {
    const id = crypto.randomUUID()
    const end = pageStack().openOverlay(id, () => this.change({ openSheets: [...this.openSheets, { type, id }] }))
    this.sheetEnds.set(id, end)
    await end
    this.sheetEnds.delete(id)
    this.change({ openSheets: this.openSheets.filter(sheet => sheet.id !== id) })
  }

  /** Resolves once this sheet is closed, by whatever way. */
  async endOfSheet(id = ''): Promise<void> {
    await this.sheetEnds.get(id)
  }

  /** Leads back to the sheet from which it was opened, if any. */
  closeMediaSheet(): void {
    if (this.mediaSheetId) void pageStack().closeOverlay(this.mediaSheetId)
  }

  /** Leads back to a sheet from those that were opened within it. False when it is not open. */
  returnToMediaSheet(type: MediaSheetType): boolean {
    const place = this.openSheets.findIndex(sheet => sheet.type === type)
    if (place < 0) return false
    this.closeSheets(this.openSheets.slice(place + 1))
    return true
  }

  /** Another title plays: a word of the one before would go into its box. */
  closeWordSheets(): void {
    if (this.openSheets.some(({ type }) => type === 'translate' || type === 'leitnerBadge')) this.closeAllSheets()
  }

  /** All at once: a word's sheet that came to light below another one would pause the film. */
  closeAllSheets(): void {
    this.closeSheets(this.openSheets)
    this.change({ openSheets: [] })
  }

  /** Call it from a press: browsers allow full screen only then, and only before anything else happens. */
  toggleFullScreen(): void {
    if (this.isFullScreen) this.exitFullScreen()
    else void this.enterFullScreen()
  }

  /** The sheets close with it. One that is kept holds it up: the layout changes when that sheet is closed. */
  exitFullScreen(kept?: MediaSheetType): void {
    this.closeSheets(this.openSheets.filter(({ type }) => type !== kept))
    if (this.fullScreenId) void pageStack().closeOverlay(this.fullScreenId)
  }

  override dispose(): void {
    super.dispose()
    this.unfollow()
    for (const timer of this.timers.values()) clearTimeout(timer)
    fullScreen.leave()
  }

  private async enterFullScreen(): Promise<void> {
    if (this.fullScreenId) return
    const id = crypto.randomUUID()
    this.fullScreenId = id
    fullScreen.enter()
    this.closeAllSheets()
    await pageStack().openOverlay(id, () => this.setFullScreen(true))
    this.fullScreenId = undefined
    fullScreen.leave()
    this.setFullScreen(false)
  }

  private setFullScreen(isFullScreen: boolean): void {
    if (this.disposed || isFullScreen === this.isFullScreen) return
    this.change({ isFullScreen })
    this.showBars()
    this.onFullScreenToggled(isFullScreen)
  }

  private closeSheets(sheets: readonly OpenSheet[]): void {
    for (const { id } of sheets.toReversed()) void pageStack().closeOverlay(id)
  }

  private show(bars: PlayerBars): void {
    if (bars.top !== this.bars.top || bars.panel !== this.bars.panel) this.change({ bars })
    this.restartHideTimer()
  }

  /** Somebody is there: bars that show stay, others don't come back. */
  restartHideTimer(): void {
    this.carriedLine = undefined
    this.after(barsTime, 'bars', () => {
      // On the picture the line drops when the panel leaves: away from the finger that is about to touch it.
      if (this.layout !== 'page' && !this.isPinned) this.carriedLine = this.player.captions.shownLine
      if (!this.carriedLine) this.hideBars()
    })
  }

  private followLine(): void {
    if (!this.carriedLine || this.carriedLine === this.player.captions.shownLine) return
    this.carriedLine = undefined
    this.hideBars()
  }

  private hideBars(): void {
    if (this.isWordFlying || this.player.isDraggingProgress) this.restartHideTimer()
    else if (this.player.isPlaying) this.change({ bars: hiddenBars(this) })
  }

  private after(time: number, name: string, act: () => void): void {
    clearTimeout(this.timers.get(name))
    this.timers.set(name, setTimeout(act, time))
  }
}

type ViewField =
  | 'isFullScreen'
  | 'openSheets'
  | 'bars'
  | 'rippleActive'
  | 'isVolumeBarVisible'
  | 'showVpnHint'
  | 'isWordFlying'
  | 'selectedBadge'
