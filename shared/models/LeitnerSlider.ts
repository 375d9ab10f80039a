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
  image: list(Photo).or([]),
  categories_count: int,
  words_count: int,
  created_at: dateTime,
  updated_at: dateTime,
  knowledge_box: Vocab,
})
export type LeitnerSliderItemModel = RecordOf<typeof LeitnerSliderItemModel>

/** For views that show any box. */
export const toLeitner = ({ type, words_count = 0, knowledge_box, ...item }: LeitnerSliderItemModel): Leitner =>
  Leitner.create({
    id: item.id,
    name: item.name,
    image: item.image,
    type: LeitnerType.fromText(type),
    categories_count: item.categories_count,
    created_at: item.created_at,
    updated_at: item.updated_at,
    knowledge_box: knowledge_box && { ...knowledge_box, vocab_count: words_count },
  })

export const MyLeitnerSliderModel = record('MyLeitnerSliderModel', {
  total_leitners_count: int,
  total_words_count: int,
  leitners: list(LeitnerSliderItemModel).or([]),
})
export type MyLeitnerSliderModel = RecordOf<typeof MyLeitnerSliderModel>
