import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaDownloadKey, mediaInfo } from 'shared/models/mediaInfo.ts'
import { withComments } from 'shared/models/routePaths.ts'
import { pause } from 'shared/utils/pause.ts'
import { pageStack } from '../../router/navigation.ts'
import { features } from '../../start/features.ts'
import { isOfSeries } from './PlayQueue.ts'
import type { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

type Player = Pick<VideoPlayerHelpers, 'controller' | 'actions' | 'queue' | 'argument' | 'isSuspended'>

/** Asks the viewer how a title was. */
export class FeedbackAfterTitle extends Bloc {
  /** The next title waits for the answer. */
  isAsking = false
  private readonly watched = new Set<string>()
  private readonly askedAbout = new Set<string>()
  private readonly player: Player

  constructor(player: Player) {
    super()
    this.player = player
  }

  /** The viewer has seen nearly all of the title. */
  watchedToEnd(): void {
    const { media } = this.player.argument
    if (media) this.watched.add(mediaDownloadKey(media))
  }

  /**
   * Once for each title: about a film that was watched, not about one in which the viewer has jumped to the end, and
   * about a series only when it is sure that nothing follows.
   */
  async reachedEnd(): Promise<void> {
    const { controller, queue, argument } = this.player
    const { media } = argument
    if (!media) return
    const { id: pageId } = pageStack().top
    const key = mediaDownloadKey(media)
    const isSeries = isOfSeries(argument)
    if (isSeries ? !(await queue.endsWith(argument)) : !this.watched.has(key)) return
    await this.freeToAsk()
    const isStillThere = this.plays(key) && controller.isAtEnd
    if (this.disposed || !isStillThere || this.askedAbout.has(key)) return
    this.askedAbout.add(key)
    const asking = features.giveFeedback(isSeries ? 'seriesPlaybackEnd' : 'videoPlaybackCompletion', {
      media,
      pageId,
      openComments: () => this.openComments(media),
    })
    await this.during('isAsking', asking)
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
    while (isBusy() && !this.disposed) await pause(300)
  }
}
