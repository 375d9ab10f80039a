import { Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import type { SeasonsEpisodesList } from 'shared/models/Series.ts'
import type { StreamPlaylistsListResponse } from 'shared/models/StreamChannel.ts'
import type { Word } from 'shared/models/Word.ts'
import type { StartExamArguments } from '../../models/Arguments/StartExamArguments.ts'
import { locator } from '../../start/locator.ts'

interface Asked {
  readonly kind: PlaylistItemType
  /** Of the film, the series or the channel. */
  readonly knowledgeMapId: number
  /** Above 0, only the words of this box are listed. */
  readonly leitnerId: number
  /** The season or playlist to begin with, and the episode or video in it. */
  readonly childId?: number
  readonly contentId?: number
}

/** An episode in its season, or a video in its playlist. */
export interface MediaPart {
  readonly groupId: number
  readonly itemId: number
}

interface Group {
  readonly id: number | undefined
  readonly items: readonly { readonly id: number | undefined }[]
}

/** The episode or video to begin with. The one asked for may be gone, or lie in another group by now. */
export function firstPart(groups: readonly Group[], groupId?: number, itemId?: number): MediaPart | undefined {
  const filled = groups.filter(({ id, items }) => id !== undefined && items.length)
  const holdsItem = ({ items }: Group) => itemId !== undefined && items.some(({ id }) => id === itemId)
  const group = filled.find(({ id }) => id === groupId) ?? filled.find(holdsItem) ?? filled[0]
  const item = group?.items.find(({ id }) => id === itemId) ?? group?.items[0]
  return group?.id === undefined || item?.id === undefined ? undefined : { groupId: group.id, itemId: item.id }
}

/** The user's words that are heard in a film, or in one episode or video at a time. */
export class KnowledgeMapBloc extends Bloc {
  chosen: MediaPart | undefined
  readonly words: Answer<readonly Word[]>
  readonly seasons: Answer<SeasonsEpisodesList> | undefined
  readonly playlists: Answer<StreamPlaylistsListResponse> | undefined
  private readonly asked: Asked

  constructor(asked: Asked) {
    super()
    this.asked = asked
    const { kind, knowledgeMapId: id, leitnerId } = asked
    const ask = () => Bloc.mainDataManager.getMediaWords(this.heardIn.type, this.heardIn.id, leitnerId)
    this.words = this.part(
      new Answer(ask, (words, askedAt) => {
        locator().words.noteAnswer(words, askedAt)
        return words
      }),
    )
    if (kind === 'series' || kind === 'episode') {
      this.seasons = this.part(
        answerTo(
          () => Bloc.mainDataManager.getSeriesSeasons(id),
          data =>
            this.takeGroups(
              data,
              data.seasons.map(({ id, episodes = [] }) => ({ id, items: episodes })),
            ),
        ),
      )
    } else if (kind === 'channel' || kind === 'stream') {
      this.playlists = this.part(
        answerTo(
          () => Bloc.mainDataManager.getChannelPlaylists(id),
          data =>
            this.takeGroups(
              data,
              data.playlists.map(({ id, videos }) => ({ id, items: videos })),
            ),
        ),
      )
    } else void this.words.load()
  }

  /** An exam about the very words that are listed. */
  get examStart(): StartExamArguments {
    const { type, id } = this.heardIn
    const { leitnerId } = this.asked
    return { startPointType: 'knowledgeBox', leitnerId, knowledgeBoxType: type, knowledgeBoxId: id }
  }

  /** Without a part there is nothing to hear yet. */
  choose(part: MediaPart | undefined): void {
    this.chosen = part
    this.notifyChanged()
    if (part) void this.words.begin()
    else this.words.replace([])
  }

  private get heardIn() {
    const { chosen, asked } = this
    if (!chosen) return { type: asked.kind, id: asked.knowledgeMapId }
    return { type: this.seasons ? 'episode' : 'stream', id: chosen.itemId }
  }

  private takeGroups<T>(data: T, groups: readonly Group[]): T {
    this.choose(firstPart(groups, this.asked.childId, this.asked.contentId))
    return data
  }
}
