import { answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'

/** 0 is the playlist of a video that is in none. */
const videoLink = /channels\/([1-9]\d*)(?:\?playlistId=|\/playlists\/)(\d+)(?:&videoId=|\/videos\/)([1-9]\d*)/

/** Guides to the app, or to learning with boxes. */
export const howItWorks = (isLeitner: boolean) =>
  answerTo(() => Bloc.mainDataManager[isLeitner ? 'getHowLeitnerWorks' : 'getNeedAHand']())

/** Finds the videos to which a guide links. */
export class TutorialBloc extends Bloc {
  /** The link whose video is awaited. */
  awaited: string | undefined

  /** Nothing where the link names no video, where that did not come, and where another one was asked for since. */
  async find(link: string): Promise<StreamVideo | undefined> {
    const [, ...ids] = videoLink.exec(link) ?? []
    const [channel, playlist, video] = ids.map(Number)
    if (!channel || playlist === undefined || !video || this.awaited === link) return undefined
    this.await(link)
    const outcome = await this.read('video', Bloc.mainDataManager.getStreamVideo(channel, playlist, video))
    if (outcome.kind === 'cancelled') return undefined
    this.await(undefined)
    return outcome.kind === 'done' ? outcome.data : undefined
  }

  static namesVideo = (link: string): boolean => videoLink.test(link)

  private await(link: string | undefined): void {
    this.awaited = link
    this.notifyChanged()
  }
}
