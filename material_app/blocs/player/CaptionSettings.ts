/*
 * Carries the viewer's caption languages, on/off state and font size between PlayerCache and the
 * player's controller. The constructor starts one load, and setUp waits for it before it touches a
 * title. Choices made later go to the controller and are kept here as well, in a field for the
 * next title and in the cache for the next start.
 */
import { mergeActiveCaptions, sameCaptionLanguages } from 'playdeck/domain/captions/captionLanguages.ts'
import { mergeSubtitleCaptions } from 'playdeck/domain/captions/mergeSubtitleCaptions.ts'
import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { CaptionFontSize } from 'shared/models/CaptionFontSize.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { ActiveCaption } from 'shared/models/Subtitle.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import { currentScreen } from '../../utils/responsive.ts'
import type { VideoPlayerEventLogger } from './VideoPlayerEventLogger.ts'

interface Player {
  readonly controller: PlaydeckController
  readonly events: VideoPlayerEventLogger
}

/** The captions as the viewer likes them: from one title to the next, and the next time too. */
export class CaptionSettings extends Bloc {
  captionFontSize: CaptionFontSize = 'small'
  private readonly player: Player
  /** The chosen languages. A title may lack some of them. */
  private languages: readonly ActiveCaption[] = []
  /**
   * Only false turns captions off in setUp. Undefined leaves them as changeSubtitle has set them.
   */
  private isEnabled: boolean | undefined
  private readonly loaded: Promise<void>

  constructor(player: Player) {
    super()
    this.player = player
    this.loaded = this.load()
  }

  /** What the title has captions for. */
  get offered(): readonly ActiveCaption[] {
    const tracks = this.player.controller.activeSource?.subtitle ?? []
    return [...tracks].map(([language, { label }]) => ({ language, label }))
  }

  /** Shows the captions of a new title. */
  async setUp(media: Media): Promise<void> {
    const { controller } = this.player
    // The source is noted before the wait. If another title has come by the time the load ends,
    // this call gives up, or it would put its captions on the wrong title.
    const { activeSource } = controller
    await this.loaded
    if (this.disposed || activeSource !== controller.activeSource) return
    // What the viewer likes to see of other titles does not change with one that has no captions.
    if (!this.offered.length) {
      void controller.captions.changeSubtitle([])
      return
    }
    const chosen = mergeSubtitleCaptions(mediaInfo(media).subtitles, this.languages, activeSource?.subtitle)
    if (chosen.length) {
      const merged = mergeActiveCaptions(chosen, this.languages)
      // Compared first, so that a title which adds nothing to the languages costs no write.
      if (!sameCaptionLanguages(this.languages, merged)) this.keepLanguages(merged)
      void controller.captions.changeSubtitle(chosen)
    }
    // Comes after changeSubtitle: the tracks are chosen even while captions are off, and the off
    // state is laid over them.
    if (this.isEnabled === false) controller.captions.setActiveSubtitle(false)
  }

  /** An empty list turns the captions off. */
  choose(captions: readonly ActiveCaption[]): void {
    // An empty list also empties the kept languages, not just the on/off state.
    void this.player.controller.captions.changeSubtitle(captions)
    this.keepLanguages(captions)
    this.keepEnabled(captions.length > 0)
  }

  /**
   * Both values are read before anything changes, so !subtitleEnabled is the new state down to the
   * log. With captions off, none chosen and English and French offered, in that order, English is
   * chosen and kept, and 'true' is logged. Where tracks are chosen already, only the state flips.
   */
  toggle(): void {
    const { controller, events } = this.player
    const { captions, subtitleEnabled } = controller.captions
    const [first] = this.offered
    if (!subtitleEnabled && !captions.length && first) this.choose([first])
    else {
      controller.captions.setActiveSubtitle(!subtitleEnabled)
      this.keepEnabled(!subtitleEnabled)
    }
    events.log('SubtitleToggled', { enabled: String(!subtitleEnabled) })
  }

  changeFontSize(captionFontSize: CaptionFontSize): void {
    this.showFontSize(captionFontSize)
    void PlayerCache.writeCaptionFontSize(captionFontSize)
  }

  private async load(): Promise<void> {
    const [languages, isEnabled, captionFontSize] = await Promise.all([
      PlayerCache.readCaptionLanguages(),
      PlayerCache.readCaptionEnabled(),
      PlayerCache.readCaptionFontSize(currentScreen().width),
    ])
    this.languages = languages
    this.isEnabled = isEnabled
    this.showFontSize(captionFontSize)
  }

  /**
   * Apart from changeFontSize because load comes here too, and has no need to write back what it
   * has just read.
   */
  private showFontSize(captionFontSize: CaptionFontSize): void {
    this.captionFontSize = captionFontSize
    this.notifyChanged()
  }

  private keepLanguages(languages: readonly ActiveCaption[]): void {
    // Set without waiting for the cache, so the next title sees the choice even while it is being
    // written.
    this.languages = languages
    void PlayerCache.writeCaptionLanguages(languages)
  }

  private keepEnabled(isEnabled: boolean): void {
    this.isEnabled = isEnabled
    void PlayerCache.writeCaptionEnabled(isEnabled)
  }
}
