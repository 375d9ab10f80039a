import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaDownloadKey, mediaInfo } from 'shared/models/mediaInfo.ts'
import { withComments } from 'shared/models/routePaths.ts'
import { pageStack } from '../../router/navigation.ts'
import { features } from '../../start/features.ts'
import { isOfSeries } from './PlayQueue.ts'
import type { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

type Player = Pick<VideoPlayerHelpers, 'controller' | 'actions' | 'queue' | 'argument' | 'isSuspended'>

/** Asks the viewer how a title was. */
export class FeedbackAfterTitle extends Bloc {
  /** The next title waits for the answer. */
  isAsking = false
  private readonly askedAbout = new Set<string>()
  private readonly player: Player

  constructor(player: Player) {
    super()
    this.player = player
  }

  /** The viewer has seen nearly all of the title. */
  watchedToEnd(): void {
    if (!isOfSeries(this.player.argument)) void this.ask()
  }

  reachedEnd(): void {
    if (isOfSeries(this.player.argument)) void this.ask()
  }

  /** Once for each title, and in a series only when it is sure that nothing follows. A film rests meanwhile. */
  private async ask(): Promise<void> {
    const { controller, queue, argument } = this.player
    const { media } = argument
    if (!media) return
    const { id: pageId } = pageStack().top
    const isSeries = isOfSeries(argument)
    if (isSeries && !(await queue.endsWith(argument))) return
    await this.freeToAsk()
    const key = mediaDownloadKey(media)
    const isStillThere = this.plays(key) && (controller.isAtEnd || !isSeries)
    if (this.disposed || !isStillThere || this.askedAbout.has(key)) return
    this.askedAbout.add(key)
    const { isPlaying } = controller
    controller.pause()
    const asking = features.giveFeedback(isSeries ? 'seriesPlaybackEnd' : 'videoPlaybackCompletion', {
      media,
      pageId,
      openComments: () => this.openComments(media),
    })
    await this.during('isAsking', asking)
    const goesOn = this.plays(key) && !controller.isAtEnd && !this.disposed && !this.player.isSuspended
    if (isPlaying && goesOn) void controller.play()
  }

  private plays(key: string): boolean {
    const { media } = this.player.argument
    return media !== undefined && mediaDownloadKey(media) === key
  }

  /** The viewer may have gone on by now. */
  private openComments(media: Media): void {
    const { mediaShareLink = '' } = mediaInfo(media)
    if (!this.disposed && !this.player.isSuspended) void this.player.actions.openMediaSheet('comments')
    else if (mediaShareLink) void pageStack().open(`/${withComments(mediaShareLink)}`)
  }

  /** Nobody is to be torn away from a sheet, a word or the progress bar, or asked while they only listen. */
  private async freeToAsk(): Promise<void> {
    const { actions, controller } = this.player
    const { captions } = controller
    const isBusy = () =>
      this.player.isSuspended ||
      actions.isReading ||
      controller.isDraggingProgress ||
      captions.isTouched ||
      captions.selection !== undefined
    while (isBusy() && !this.disposed) await new Promise(resolve => setTimeout(resolve, 300))
  }
}
