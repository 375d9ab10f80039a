import { dateTime, int, list, text } from './fields.ts'
import { Leitner, LeitnerType } from './Leitner.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Vocab } from './Vocab.ts'

/** A box as the sliders of the box page show it. */
export const LeitnerSliderItemModel = record('LeitnerSliderItemModel', {
  id: int,
  name: text,
  type: text,
  image: list(Photo).nullAs([]),
  categories_count: int,
  words_count: int,
  created_at: dateTime,
  updated_at: dateTime,
  knowledge_box: Vocab,
})
export type LeitnerSliderItemModel = RecordOf<typeof LeitnerSliderItemModel>

/** For views that show any box. The section that it came with knows of which kind it is. */
export const toLeitner = (
  { type, words_count: vocab_count, knowledge_box, ...item }: LeitnerSliderItemModel,
  kind: LeitnerType,
): Leitner => ({
  ...Leitner.create({
    type: LeitnerType.fromText(type) ?? kind,
    knowledge_box:
      vocab_count === undefined ? knowledge_box : Vocab.copyWith(knowledge_box ?? Vocab.create(), { vocab_count }),
  }),
  ...item,
})

export const MyLeitnerSliderModel = record('MyLeitnerSliderModel', {
  total_leitners_count: int,
  total_words_count: int,
  leitners: list(LeitnerSliderItemModel).or([]),
})
export type MyLeitnerSliderModel = RecordOf<typeof MyLeitnerSliderModel>
