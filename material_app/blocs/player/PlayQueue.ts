import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Trouble } from 'shared/blocs/bloc/Outcome.ts'
import type { MediaType } from 'shared/models/MediaType.ts'
import { isPlayable, mediaOfQueueItem, type PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import type { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { locator } from '../../start/locator.ts'

type Played = Pick<VideoPlayerArgument, 'id' | 'type'> & Partial<Pick<VideoPlayerArgument, 'media'>>

const ofSeries: readonly MediaType[] = ['series', 'episode', 'season']

export const isOfSeries = ({ type }: Pick<Played, 'type'>): boolean => ofSeries.includes(type)

/** The series, playlist or list of films that the title belongs to. */
export class PlayQueue extends Bloc {
  items: readonly PlayQueueItem[] = []
  /** Why the last answer did not come. */
  trouble: Trouble | undefined
  /** The id of the last sheet that has scrolled to the title that plays: each does so once. */
  shownIn: string | undefined
  private asking: { readonly id: number | undefined; readonly answered: Promise<boolean> } | undefined

  /** Asks once for all titles of a queue, but for `isFresh`. False: nobody knows what belongs to it. */
  async load(played: Played, { isFresh = false } = {}): Promise<boolean> {
    const { id } = played
    if (!isFresh && this.items.some(item => item.id === id)) return true
    const isAsking = this.loading && this.asking?.id === id
    const asking = (isAsking && this.asking) || { id, answered: this.during('loading', this.ask(played)) }
    this.asking = asking
    return asking.answered
  }

  /** A series stops after its last episode. In any other queue the first title follows the last. */
  async next(played: Played): Promise<PlayQueueItem | undefined> {
    await this.load(played)
    return this.following(played)
  }

  /** Whether it is sure that nothing follows. */
  async endsWith(played: Played): Promise<boolean> {
    return (await this.load(played)) && !this.following(played)
  }

  private following(played: Played): PlayQueueItem | undefined {
    const place = this.items.findIndex(({ id }) => id === played.id)
    const following = place < 0 ? undefined : this.items[place + 1]
    const next = following ?? (isOfSeries(played) ? undefined : this.items[0])
    return next?.id === played.id ? undefined : next
  }

  private async ask({ type, id = 0, media }: Played): Promise<boolean> {
    const outcome = await this.read('queue', Bloc.mainDataManager.getPlayQueue(type, id), { quiet: true })
    if (outcome.kind === 'cancelled') return false
    this.trouble = outcome.kind === 'done' ? undefined : outcome
    if (outcome.kind === 'done') {
      this.items = (outcome.data ?? []).filter(isPlayable)
      // The queue stays open while the user comes further in its titles, and saves them for later.
      const titles = media && this.items.map(item => mediaOfQueueItem(item, media))
      if (titles) locator().marks.noteAnswer(titles, outcome.askedAt)
    }
    this.notifyChanged()
    return outcome.kind === 'done' && this.items.some(item => item.id === id)
  }
}
