import type { WordSelection } from 'playdeck/domain/captions/wordSelection.ts'
import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import type { PlayerCallbacks } from 'playdeck/domain/PlayerCallbacks.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { refusal } from 'shared/blocs/bloc/Outcome.ts'
import { fileMediaFromDownloadTask } from 'shared/models/FileMedia.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaDownloadKey, mediaInfo } from 'shared/models/mediaInfo.ts'
import { mediaOfQueueItem, type PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import type { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { hasNetwork } from 'shared/platform/hasNetwork.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import { SentryUtils } from 'shared/utils/SentryUtils.ts'
import { hasDrawer } from '../../models/PlayerLayout.ts'
import { remembered } from '../../router/remembered.ts'
import { locator } from '../../start/locator.ts'
import { type TextKey, translate } from '../../utils/texts.ts'
import { downloads } from '../downloads/DownloadsBloc.ts'
import { ActionsRepository, type MediaSheetType } from './ActionsRepository.ts'
import { buildPlayerSources } from './buildPlayerSources.ts'
import { CaptionSettings } from './CaptionSettings.ts'
import { FeedbackAfterTitle } from './FeedbackAfterTitle.ts'
import { isStartMeant } from './isStartMeant.ts'
import { MediaBloc } from './MediaBloc.ts'
import { PlayedWords } from './PlayedWords.ts'
import { PlayQueue } from './PlayQueue.ts'
import { playerTitle } from './playerTitle.ts'
import { SkipTimerBloc } from './SkipTimerBloc.ts'
import { VideoIntro } from './VideoIntro.ts'
import { VideoPlayerEventLogger } from './VideoPlayerEventLogger.ts'
import { ViewerPlace } from './ViewerPlace.ts'

/** One playback on the app's side: it brings the media, its captions and the user's words to the player. */
export class VideoPlayerHelpers extends Bloc {
  argument: VideoPlayerArgument
  readonly controller = this.part(new PlaydeckController())
  readonly actions = this.part(new ActionsRepository(this.controller))
  readonly events = new VideoPlayerEventLogger(this.controller)
  readonly captionSettings = this.part(new CaptionSettings(this))
  readonly place = this.part(new ViewerPlace(this))
  readonly queue = this.part(new PlayQueue())
  readonly intro = this.part(new VideoIntro(this))
  readonly feedback = this.part(new FeedbackAfterTitle(this))
  readonly skipTimer: SkipTimerBloc
  readonly media: MediaBloc
  readonly words: PlayedWords
  /** Nobody sees the page now. */
  isSuspended = false
  /** A sheet or dialog lies over the whole page. */
  isCovered = false
  /** There is no address from which the media could play. */
  hasNoSource = false
  /** The line shows how several words are selected. */
  showsSelectionHint = false
  private hasShownHint = false
  /** The title that the player was given last. */
  private playedKey: string | undefined
  private isChangingTitle = false
  /** So many sheets are open behind which it rests. */
  private restingSheets = 0

  constructor(argument: VideoPlayerArgument) {
    super()
    this.argument = argument
    this.media = this.part(new MediaBloc(argument.media))
    this.words = this.part(new PlayedWords(this.media))
    this.skipTimer = this.part(new SkipTimerBloc(this))
    this.controller.setRepeat(argument.loop)
    this.listen()
    this.events.begin(argument)
    void this.restoreVolume()
    void this.start()
  }

  /** A bare link names no media yet: it is read first. One that is withheld from here opens without an address. */
  async start(): Promise<void> {
    const { media } = this.argument
    const { sourceUrl, needChangeIp } = media ? mediaInfo(media) : {}
    if (media && (sourceUrl || needChangeIp)) return this.open(media)
    const kept = media && (await downloads.findKept(this.argument))
    if (!kept) return this.reload()
    await this.open(mediaInfo(media).mediaTitle ? media : fileMediaFromDownloadTask(kept))
  }

  /** Tries again what has failed. It may be withheld by now. */
  async tryAgain(): Promise<void> {
    if (this.hasNoSource) return this.reload()
    if (this.controller.recovery.failure?.isPlayerMissing && (await hasNetwork())) return location.reload()
    void this.controller.play()
    if (await downloads.findKept(this.argument)) return
    const { argument } = this
    const media = await this.media.loadSource(argument)
    if (media?.need_change_ip && argument === this.argument) this.withhold()
  }

  /** Asks for the media anew: after a failure, or once the VPN is off. */
  async reload(): Promise<void> {
    const { argument } = this
    const media = await this.media.loadSource(argument)
    // The viewer may have chosen another title meanwhile.
    if (this.disposed || argument !== this.argument) return
    if (media) await this.open(media)
    else this.showNoSource(!this.controller.needChangeIp)
  }

  /** The viewer wants to know what these words mean. */
  tapWords(selection: WordSelection): void {
    this.controller.captions.select(selection)
    this.controller.pause()
    // The hint shows once for each page.
    this.showsSelectionHint = !this.hasShownHint && selection.from === selection.to
    this.hasShownHint ||= this.showsSelectionHint
    this.notifyChanged()
  }

  endSelectionHint(): void {
    this.showsSelectionHint = false
    this.notifyChanged()
  }

  /** The page is hidden, or the whole app. */
  suspend(): void {
    const { controller } = this
    controller.change({ wasPlayingBeforeBackground: controller.wantsToPlay })
    // Behind a sheet it stands already, and goes on after that one.
    if (!controller.isResting) controller.pause()
    this.place.save()
    this.words.suspend()
    this.setSuspended(true)
  }

  resume(): void {
    const { controller } = this
    this.setSuspended(false)
    controller.recovery.lookAgain()
    if (this.hasNoSource && !this.media.goneFor) void this.reload()
    if (controller.wasPlayingBeforeBackground && !controller.isResting) void controller.play({ triesAgain: false })
    else this.goOn()
    controller.change({ wasPlayingBeforeBackground: false })
    this.place.catchUp()
    this.words.resume()
  }

  /** The film stands still behind the sheet. It goes on when the last of them closes. */
  async toggleRestingSheet(type: MediaSheetType): Promise<void> {
    this.restingSheets++
    this.controller.rest()
    await this.actions.toggleMediaSheet(type)
    this.restingSheets--
    this.goOn()
  }

  /** The same for what comes over the page by itself, such as the sheet of a push. */
  setCovered(isCovered: boolean): void {
    if (isCovered === this.isCovered) return
    this.isCovered = isCovered
    if (isCovered) this.controller.rest()
    else this.goOn()
  }

  /** Behind such a sheet, on a page that nobody sees and before its opening is over, the film rests on. */
  goOn(): void {
    const isBehindSheet = this.restingSheets > 0 || this.isCovered
    if (!isBehindSheet && !this.isSuspended && !this.intro.isActive) this.controller.goOn()
  }

  /** The viewer wants to keep the title that plays. */
  chooseDownload(): void {
    if (this.isOffline()) return
    this.events.log('MediaPlayerSessionDownloadClicked')
    const { actions } = this
    // The film plays on beside a drawer.
    if (hasDrawer(actions.layout)) void actions.toggleMediaSheet('downloadQualities')
    else void this.toggleRestingSheet('downloadQualities')
  }

  async playNext(): Promise<void> {
    await this.changeTitle(() => this.queue.next(this.argument), 'next_video_source_error')
  }

  async playQueueItem(item: PlayQueueItem): Promise<void> {
    if (item.id === this.argument.id) return
    await this.changeTitle(async () => item, 'selected_video_source_error')
  }

  override dispose(): void {
    this.place.end()
    this.intro.reset()
    this.events.end()
    super.dispose()
  }

  private listen(): void {
    const { controller, actions, events } = this
    const { callbacks } = events
    // The player may open before the backend has named it.
    const { watchInterval } = controller
    controller.watchInterval = () => locator().connection.mediaWatchInterval ?? watchInterval()
    controller.opening = this.intro
    Object.assign(controller.callbacks, callbacks, {
      onResume: () => {
        if (this.isSuspended && !isStartMeant(this.ownPage)) return controller.pause()
        // Whether it plays on afterwards is up to what the viewer does now.
        if (this.isSuspended) controller.change({ wasPlayingBeforeBackground: false })
        actions.showBars()
        callbacks.onResume()
        this.place.playOn()
      },
      onPause: () => {
        callbacks.onPause()
        this.place.pause()
      },
      // What could not be read before is read now.
      onNetworkBack: () => {
        if (this.hasNoSource) void this.reload()
        this.words.reload()
        void this.words.loadPhrases()
        this.skipTimer.lookAgain()
        // Also of a film that stands still.
        this.place.catchUp()
      },
      onSourceReady: () => {
        this.place.begin()
        events.log('MediaPlayerSessionReadyToPlay', { videoPlayerDuration: String(Math.floor(controller.duration)) })
        // A link to a download led here.
        const isAsked = remembered.take('opensDownloads')
        if (isAsked && this.argument.enableDownload && keptFiles.isAvailable) this.chooseDownload()
      },
      onWatchedToEnd: () => this.feedback.watchedToEnd(),
      onReachedEnd: () => void this.feedback.reachedEnd(),
      onWatchTick: () => this.place.tick(),
      onSourceExpired: async () => {
        const { argument } = this
        const renewed = await this.media.loadSource(argument, { waits: false })
        if (argument !== this.argument) return undefined
        if (renewed?.need_change_ip) this.withhold()
        return renewed && buildPlayerSources(renewed, controller.title)
      },
    } satisfies Partial<PlayerCallbacks>)
    actions.onFullScreenToggled = isFullScreen => events.recordFullScreen(isFullScreen)
    actions.onPinToggled = isPinned => events.recordPin(isPinned, actions.layout === 'filled')
  }

  /** As loud as the last film. Nothing on the screen would say why one is silent, so silence ends with its film. */
  private async restoreVolume(): Promise<void> {
    const volume = await PlayerCache.readVolume()
    if (volume) this.controller.setVolume(volume)
  }

  private async open(media: Media): Promise<void> {
    const { controller, argument } = this
    this.argument = { ...argument, media, id: mediaInfo(media).mediaId || argument.id }
    this.events.name(this.argument)
    this.media.setCurrentMedia(media)
    this.words.begin()
    const kept = await downloads.sourceOf(this.argument)
    if (this.disposed || media !== this.media.currentMedia) return
    // Its files are gone: it may still come over the network.
    if (!kept && media.kind === 'file') return this.reload()
    locator().connection.keptFilmPage = kept && this.ownPage
    const key = mediaDownloadKey(media)
    // The same title again, with a new address: it goes on where it was.
    const isReadAnew = key === this.playedKey
    if (!isReadAnew) this.actions.closeWordSheets()
    if (!kept && mediaInfo(media).needChangeIp) {
      if (!isReadAnew) void controller.captions.changeSubtitle([])
      return this.withhold()
    }
    controller.change({ needChangeIp: false })
    const title = playerTitle(media, translate, locator().settings.locale)
    const source = kept ? { ...kept, title } : buildPlayerSources(media, title)
    this.showNoSource(!source)
    if (!source) {
      const { type, id } = this.argument
      const error = new Error('TAVIK Can not initialized the video (Corrupted File)')
      return SentryUtils.reportException(error, { type: String(type), id: String(id) })
    }
    const isFirst = !this.playedKey
    const goesOn = isFirst && argument.shouldContinue === true
    const earlierPlace = await this.place.findEarlier(media, { isKept: kept !== undefined, isFirst, goesOn })
    if (this.disposed || media !== this.media.currentMedia) return
    const position = isReadAnew ? controller.position : goesOn ? earlierPlace.seconds : 0
    this.playedKey = key
    controller.changeSource(argument.enableSubtitle ? source : { ...source, subtitle: undefined }, { position })
    if (this.isCovered) controller.rest()
    this.place.expect(earlierPlace)
    // Without a network nothing comes that a film could wait for.
    this.intro.prepare(earlierPlace.isTold && navigator.onLine && !isReadAnew ? media : undefined)
    this.words.colorLines()
    await Promise.all([this.captionSettings.setUp(media), this.media.postRecentlyPlayed(media)])
  }

  /** The backend keeps the title from addresses abroad. */
  private withhold(): void {
    const { controller } = this
    controller.recovery.reset()
    controller.pause()
    controller.change({ needChangeIp: true })
    this.notifyChanged()
  }

  /** The title that plays goes on until there is something to play in its place. */
  private async changeTitle(find: () => Promise<PlayQueueItem | undefined>, trouble: TextKey): Promise<void> {
    const { needChangeIp, recovery } = this.controller
    // While a title loads, no other one is chosen, unless it has failed or is withheld.
    if (this.isChangingTitle || (this.isTitleOnItsWay && !needChangeIp && !recovery.failure)) return
    if (this.isOffline()) return
    this.isChangingTitle = true
    const item = await find()
    this.isChangingTitle = false
    const { currentMedia } = this.media
    if (!item || !currentMedia || this.disposed) return
    const media = mediaOfQueueItem(item, currentMedia)
    if (!mediaInfo(media).sourceUrl) {
      Bloc.tellUser(refusal(translate(trouble)))
      return
    }
    this.place.end()
    // It was the address of the previous title.
    this.media.reloadedPlayerTranscodeUrl = undefined
    // What it has to tell belongs to the previous title.
    this.intro.reset()
    this.events.restart({ ...this.argument, media, id: item.id })
    void this.open(media)
    this.place.keepForReload(0)
  }

  /** One that is kept is looked for on the device first, and the player still shows the previous one. */
  private get isTitleOnItsWay(): boolean {
    const { currentMedia } = this.media
    if (this.controller.isChangingSource) return true
    return !!currentMedia && !!this.playedKey && !this.hasNoSource && mediaDownloadKey(currentMedia) !== this.playedKey
  }

  /** The viewer hears why nothing happens. */
  private isOffline(): boolean {
    if (navigator.onLine) return false
    locator().banners.showMiniBanner({ content: translate('offline_mode_error_text') })
    return true
  }

  private setSuspended(isSuspended: boolean): void {
    this.isSuspended = isSuspended
    this.notifyChanged()
  }

  private showNoSource(hasNoSource: boolean): void {
    this.hasNoSource = hasNoSource
    this.notifyChanged()
  }
}
