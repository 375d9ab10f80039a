import { answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'

/** Channel, playlist and video. In the second form they are told by their places alone, whatever words stand between. */
const videoLinks = [
  /channels\/(\d+)\?playlistId=(\d+)&videoId=(\d+)/,
  /(?:^|\/)[^/]+\/(\d+)\/[^/]+\/(\d+)\/[^/]+\/(\d+)/,
]

function videoIn(link: string): readonly [channel: number, playlist: number, video: number] | undefined {
  const [, ...ids] = videoLinks.map(form => form.exec(link)).find(Boolean) ?? []
  const [channel, playlist = 0, video] = ids.map(Number)
  // 0 is the playlist of a video that is in none.
  return channel && video ? [channel, playlist, video] : undefined
}

/** Guides to the app, or to learning with boxes. */
export const howItWorks = (isLeitner: boolean) =>
  answerTo(() => Bloc.mainDataManager[isLeitner ? 'getHowLeitnerWorks' : 'getNeedAHand']())

/** Finds the videos to which a guide links. */
export class TutorialBloc extends Bloc {
  /** The link whose video is awaited. */
  awaited: string | undefined

  /** Nothing where the link names no video, where that did not come, and where another one was asked for since. */
  async find(link: string): Promise<StreamVideo | undefined> {
    const ids = videoIn(link)
    if (!ids || this.awaited === link) return undefined
    this.await(link)
    const outcome = await this.read('video', Bloc.mainDataManager.getStreamVideo(...ids))
    if (outcome.kind === 'cancelled') return undefined
    this.await(undefined)
    return outcome.kind === 'done' ? outcome.data : undefined
  }

  static namesVideo = (link: string): boolean => videoIn(link) !== undefined

  private await(link: string | undefined): void {
    this.awaited = link
    this.notifyChanged()
  }
}
