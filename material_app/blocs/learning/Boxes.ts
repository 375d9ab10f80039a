import { type Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { type Outcome, outcomeOf, type Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { begun } from 'shared/blocs/bloc/PagedList.ts'
import type { Color } from 'shared/models/color.ts'
import type { IncomeShareData } from 'shared/models/IncomeShareData.ts'
import { Leitner, type LeitnerCover, type LeitnerType } from 'shared/models/Leitner.ts'
import type { SelectedLeitnerColors } from 'shared/models/LeitnerColor.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import { coverFrom } from 'shared/models/Photo.ts'
import { Vocab } from 'shared/models/Vocab.ts'
import { PostHogAnalyticsEventRepository as events } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import { UserRecordList } from '../lists/UserRecordList.ts'
import { UserRecords } from '../lists/UserRecords.ts'

const fields = ['name', 'image', 'type', 'color', 'added_to_player', 'knowledge_box', 'rating'] as const

/** In milliseconds. */
const patience = 8000

/** The box that the words of a film go to, with how many it holds. */
export interface LinkedLeitner {
  readonly id: number | undefined
  /** Unknown where the backend has not said it. */
  readonly count: number | undefined
}

export class Boxes extends UserRecords<Leitner, (typeof fields)[number]> {
  /** Those of films, series and channels, as they were last known: a player without a connection shows them. */
  readonly linked = new Map<string, LinkedLeitner>()

  constructor() {
    super({
      fields,
      readAnew: ({ id = 0 }) => Bloc.mainDataManager.getLeitner(id),
      onTaken: () => locator().learningChanges.add(),
    })
  }

  listOf(type: LeitnerType, ordering?: string): UserRecordList<Leitner> {
    const filter = { type, ordering: ordering === 'last_activity' ? ordering : 'default' }
    return this.list(page => Bloc.mainDataManager.getLeitners(page, filter))
  }

  /** Boxes that come page by page. */
  list(
    ask: ConstructorParameters<typeof UserRecordList<Leitner>>[1],
    onAnswer = this.noteAnswer,
  ): UserRecordList<Leitner> {
    return begun(new UserRecordList<Leitner>(this, ask, onAnswer))
  }

  /** All that the user learns with, with what they know of each. */
  listAllLearned(): UserRecordList<Leitner> {
    return this.list(page => Bloc.mainDataManager.getTotalLeitners(page))
  }

  /** Those with words at one step of the reviews. Their counts speak of these words alone. */
  atStep(step: number): UserRecordList<Leitner> {
    const noteAllElse = (boxes: readonly Leitner[], askedAt: number) =>
      this.noteAnswer(
        boxes.map(box => ({ ...box, knowledge_box: undefined })),
        askedAt,
      )
    return this.list(page => Bloc.mainDataManager.getReviewStatsLeitners(step, page), noteAllElse)
  }

  getCovers(): Answer<readonly LeitnerCover[]> {
    return answerTo(() => Bloc.mainDataManager.getLeitnerDefaultCovers())
  }

  /** The colours of the boxes in the player. */
  getUsedColors(): Answer<SelectedLeitnerColors> {
    return answerTo(() => Bloc.mainDataManager.getUsedLeitnerColors())
  }

  create(name: string, imageUrl?: string): Promise<Outcome<Leitner>> {
    const complete = imageUrl ? (box: Leitner) => this.update(box, name, imageUrl) : undefined
    return this.makeOwn(name, () => Bloc.mainDataManager.createLeitner(name, imageUrl), complete)
  }

  /** Makes a box of the user's own from one that somebody shares. */
  async copy({ id = 0 }: Leitner, name: string): Promise<Outcome<Leitner>> {
    const outcome = await this.makeOwn(name, () => Bloc.mainDataManager.cloneSharedLeitner(id, name))
    if (outcome.kind !== 'done' || !outcome.data?.id) return outcome
    // The answer says nothing of the words that were copied.
    return { ...outcome, data: (await this.readNow(outcome.data.id)) ?? outcome.data }
  }

  askShared(leitnerId: number, sharedBy: string): Answer<IncomeShareData> {
    return answerTo(() => Bloc.mainDataManager.getSharedLeitner(leitnerId, sharedBy))
  }

  /** Takes over the box that somebody shares by a link. Resolves with nothing when that came to nothing. */
  async accept(leitnerId: number, sharedBy: string): Promise<{ readonly made?: Leitner } | undefined> {
    const outcome = await this.write(Bloc.mainDataManager.acceptSharedLeitner(leitnerId, sharedBy))
    if (outcome.kind !== 'done') return undefined
    this.onTaken()
    return { made: await this.readNow(leitnerId) }
  }

  /** Without a picture the cover stays as it is. */
  update({ id = 0 }: Leitner, name: string, imageUrl?: string): Promise<Outcome<Leitner>> {
    const sent = Leitner.create({ id, name, image: coverFrom(imageUrl) })
    return this.save(() => Bloc.mainDataManager.updateLeitner(id, name, imageUrl), { sent })
  }

  /** Shows at once, as does a deletion. */
  reset(box: Leitner): Promise<boolean> {
    const { id = 0 } = box
    const { vocab_count, in_review_count } = this.of(box)?.knowledge_box ?? {}
    const knowledge_box = Vocab.create({
      vocab_count,
      in_review_count,
      vocab_to_learn: 0,
      vocab_knew: 0,
      vocab_skipped: 0,
    })
    return this.tellBackend(box, { knowledge_box }, () => Bloc.mainDataManager.resetLeitner(id))
  }

  remove(box: Leitner): Promise<boolean> {
    const { id = 0 } = box
    return this.tellBackend(box, 'deleted', () => Bloc.mainDataManager.deleteLeitner(id))
  }

  /** Only whole stars count. */
  async rate({ id = 0 }: Leitner, stars: number): Promise<boolean> {
    const outcome = await this.write(Bloc.mainDataManager.rateLeitner(id, Math.trunc(stars)))
    if (outcome.kind !== 'done') return false
    if (outcome.data) this.note(id, { rating: outcome.data.average_rating }, moment())
    return true
  }

  /** The player then marks the words of the box in this colour. Shows once it is confirmed. */
  async addToPlayer(box: Leitner, color: Color, tell?: (trouble: Trouble) => void): Promise<boolean> {
    const { id = 0, type = '' } = box
    events.logEvent('LeitnerAddedToMedia', { leitner_id: String(id), leitner_type: type })
    const call = () => Bloc.mainDataManager.addLeitnerToPlayer(id, String(color))
    const isAdded = await this.tellBackend(box, { color, added_to_player: true }, call, { waits: true, tell })
    if (isAdded) locator().staleSections.add('everything')
    return isAdded
  }

  async removeFromPlayer(box: Leitner): Promise<boolean> {
    const call = () => Bloc.mainDataManager.removeLeitnerFromPlayer(box.id ?? 0)
    const isRemoved = await this.tellBackend(box, { added_to_player: false }, call, { waits: true })
    if (isRemoved) locator().staleSections.add('everything')
    return isRemoved
  }

  override clear(): void {
    this.linked.clear()
    super.clear()
  }

  /** Nothing where that fails or takes long: whoever asks can do without. */
  private async readNow(id: number): Promise<Leitner | undefined> {
    const question = Bloc.mainDataManager.getLeitner(id)
    const timer = setTimeout(() => question.cancel(), patience)
    const outcome = await outcomeOf(question)
    clearTimeout(timer)
    if (outcome.kind !== 'done' || !outcome.data) return undefined
    this.noteAnswer([outcome.data], outcome.askedAt)
    return outcome.data
  }

  private async makeOwn(
    name: string,
    call: () => ReturnType<typeof Bloc.mainDataManager.createLeitner>,
    complete?: (made: Leitner) => Promise<Outcome<Leitner>>,
  ) {
    const list = (page: PageQuery) => Bloc.mainDataManager.getLeitners(page, { type: 'user' })
    const outcome = await this.make({ name, call, list, complete })
    if (outcome.kind === 'done') events.logEvent('CustomLeitnerCreated', { leitner_name: name })
    return outcome
  }
}
