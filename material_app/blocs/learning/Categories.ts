/*
 * Keeps the user's records of the categories within boxes and passes their changes to the backend.
 * Creating, renaming, resetting and deleting go through the inherited UserRecords methods, which
 * share one set of known records, while a taken change is reported to learningChanges. A category
 * is addressed by the id of its box together with its own.
 */
import { type Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Outcome } from 'shared/blocs/bloc/Outcome.ts'
import type { LeitnerCover } from 'shared/models/Leitner.ts'
import { LeitnerCategory, withResetProgress } from 'shared/models/LeitnerCategory.ts'
import { coverFrom } from 'shared/models/Photo.ts'
import { locator } from '../../start/locator.ts'
import { UserRecords } from '../lists/UserRecords.ts'

/** What a sheet asks for: without a picture the cover stays as it is. */
interface NameAndCover {
  readonly name: string
  readonly imageUrl?: string
}

export class Categories extends UserRecords<LeitnerCategory, 'name' | 'images' | 'words_count' | 'knowledge_box'> {
  constructor() {
    super({
      fields: ['name', 'images', 'words_count', 'knowledge_box'],
      readAnew: ({ leitner_id = 0, id = 0 }) => Bloc.mainDataManager.getLeitnerCategory(leitner_id, id),
      onTaken: () => locator().learningChanges.add(),
    })
  }

  /** Whether it is still there, as far as one knows here. */
  has(id: number): boolean {
    // A bare record with nothing but the id is enough for the lookup.
    return this.of(LeitnerCategory.create({ id })) !== undefined
  }

  /** Finds out which of these another device has deleted: they are missing everywhere from then on. Gives what they were. */
  async findDeleted(leitnerId: number, ids: readonly number[]): Promise<readonly LeitnerCategory[]> {
    // Holds the ids not yet met in the backend's list. With 4, 7 and 9 asked for and only 4 and 9
    // listed, 7 is left over and counts as deleted. The callback turns true just when the last
    // missing id is met, as nothing is left to look for then.
    const unseen = new Set(ids)
    const outcome = await this.find(
      'deleted',
      page => Bloc.mainDataManager.getLeitnerCategories(leitnerId, page),
      ({ id = 0 }) => unseen.delete(id) && !unseen.size,
      true,
    )
    // A failed search proves nothing about the ids still unseen, so none of them may be marked as
    // deleted.
    if (outcome.kind !== 'done') return []
    // Has to come before confirm, after which these records count as missing and could no longer
    // be returned. Ids without a known record are dropped from the result, yet still confirmed as
    // deleted.
    const deleted = [...unseen].flatMap(id => this.of(LeitnerCategory.create({ id })) ?? [])
    for (const id of unseen) this.confirm(id, 'deleted')
    if (unseen.size) this.onTaken()
    return deleted
  }

  getCovers(): Answer<readonly LeitnerCover[]> {
    return answerTo(() => Bloc.mainDataManager.getCategoryDefaultCovers())
  }

  create(leitnerId: number, { name, imageUrl }: NameAndCover): Promise<Outcome<LeitnerCategory>> {
    return this.make({
      name,
      call: () => Bloc.mainDataManager.createLeitnerCategory(leitnerId, name, imageUrl),
      list: page => Bloc.mainDataManager.getLeitnerCategories(leitnerId, page),
      complete: imageUrl ? made => this.update(made, { name, imageUrl }) : undefined,
    })
  }

  update({ leitner_id = 0, id = 0 }: LeitnerCategory, to: NameAndCover): Promise<Outcome<LeitnerCategory>> {
    const sent = LeitnerCategory.create({ id, name: to.name, images: coverFrom(to.imageUrl) })
    return this.save(() => Bloc.mainDataManager.updateLeitnerCategory(leitner_id, id, to.name, to.imageUrl), { sent })
  }

  /** Shows at once, as does a deletion. */
  reset(category: LeitnerCategory): Promise<boolean> {
    const { leitner_id = 0, id = 0 } = category
    // Starts from the record as it is known now, since the caller's copy may be older; that copy
    // serves only where no record is found.
    const { knowledge_box } = withResetProgress(this.of(category) ?? category)
    return this.tellBackend(category, { knowledge_box }, () =>
      Bloc.mainDataManager.resetLeitnerCategory(leitner_id, id),
    )
  }

  remove(category: LeitnerCategory): Promise<boolean> {
    const { leitner_id = 0, id = 0 } = category
    return this.tellBackend(category, 'deleted', () => Bloc.mainDataManager.deleteLeitnerCategory(leitner_id, id))
  }
}
