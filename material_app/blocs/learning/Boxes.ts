import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Outcome } from 'shared/blocs/bloc/Outcome.ts'
import type { Color } from 'shared/models/color.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { Vocab } from 'shared/models/Vocab.ts'
import { LearningRecords } from './LearningRecords.ts'

export class Boxes extends LearningRecords<
  Leitner,
  'name' | 'image' | 'color' | 'added_to_player' | 'knowledge_box' | 'rating'
> {
  constructor(onTaken: () => void) {
    super({
      fields: ['name', 'image', 'color', 'added_to_player', 'knowledge_box', 'rating'],
      readAnew: ({ id = 0 }) => Bloc.mainDataManager.getLeitner(id),
      onTaken,
    })
  }

  create(name: string, imageUrl?: string): Promise<Outcome<Leitner>> {
    return this.save(() => Bloc.mainDataManager.createLeitner(name, imageUrl))
  }

  /** Without a picture the cover stays as it is. */
  update({ id = 0 }: Leitner, name: string, imageUrl?: string): Promise<Outcome<Leitner>> {
    return this.save(() => Bloc.mainDataManager.updateLeitner(id, name, imageUrl))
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

  /** The player then marks the words of the box in this colour. Shows once it is confirmed. */
  addToPlayer(box: Leitner, color: Color): Promise<boolean> {
    const { id = 0 } = box
    return this.tellBackend(
      box,
      { color, added_to_player: true },
      () => Bloc.mainDataManager.addLeitnerToPlayer(id, String(color)),
      true,
    )
  }

  removeFromPlayer(box: Leitner): Promise<boolean> {
    const { id = 0 } = box
    return this.tellBackend(
      box,
      { color: undefined, added_to_player: false },
      () => Bloc.mainDataManager.removeLeitnerFromPlayer(id),
      true,
    )
  }
}
