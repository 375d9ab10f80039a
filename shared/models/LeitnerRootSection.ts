/*
 * Reads the sections of the start page, each of which says by its type how its items are to be
 * parsed. While a section is read, its type picks a field from a table, and that field parses the
 * raw items before the record takes them over. The same table gives the static types, so that a
 * check of the type also narrows the items. Sections can hold sections, which is why one type is
 * handled outside the table.
 */
import { color } from './color.ts'
import { DailyCheckInItem } from './DailyCheckInItem.ts'
import { enumeration, Field, flag, int, isAbsent, type Json, list, type MemberOf, text } from './fields.ts'
import { Leitner } from './Leitner.ts'
import { LeitnerSliderItemModel, MyLeitnerSliderModel } from './LeitnerSlider.ts'
import { anyText, orLogged, ready } from './looseFields.ts'
import { MediaType } from './MediaType.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record, type UnionType } from './record.ts'
import { Vocab } from './Vocab.ts'

/**
 * A type that is listed here but has no entry in the table below is still read, only without
 * items; 'achievements' is one. A new type with items needs both.
 */
export const LeitnerRootType = enumeration('LeitnerRootType', [
  'leitners',
  'learning_stats',
  'review_stats',
  'achievements',
  'knowledge_map',
  'start_learning',
  'leitner_concept',
  'my_leitners',
  'leitner_bank',
  'my_leitner',
  'how_to_start',
  'review_time',
  'daily_check_in',
  'leitner_bank_button',
  'leitner_last_activity',
  'none',
  'exam',
  'all_words',
])
export type LeitnerRootType = MemberOf<typeof LeitnerRootType>

/** How many words lie in how many boxes. */
export const WordStatusModel = record('WordStatusModel', { leitners_count: int, words_count: int })
export type WordStatusModel = RecordOf<typeof WordStatusModel>

/**
 * Both parts are required, so a missing one makes the items of the whole section unreadable. An
 * empty object is enough for a part, as its counts are optional.
 */
export const WordStatusSection = record('WordStatusSection', {
  learned_words: WordStatusModel.required(),
  difficult_words: WordStatusModel.required(),
})
export type WordStatusSection = RecordOf<typeof WordStatusSection>

export const LeitnerRootExamSectionItem = record('LeitnerRootExamSectionItem', {
  has_exam: flag,
  image_url: text,
  button_text: text,
  exam_type: text,
})
export type LeitnerRootExamSectionItem = RecordOf<typeof LeitnerRootExamSectionItem>

/** One step of the quick guide. */
export const HowToStartLeitnerItem = record(
  'HowToStartLeitnerItem',
  { id: int, title: text, description: text, url: text, status: text, photo: list(Photo) },
  { prints: 'HowToStartLeitnerItem(id, title, description, url, status, photos:photo)' },
)
export type HowToStartLeitnerItem = RecordOf<typeof HowToStartLeitnerItem>

/** One slide that explains the boxes. */
export const ConceptItem = record('ConceptItem', { title: text, description: text, photos: list(Photo) })
export type ConceptItem = RecordOf<typeof ConceptItem>

/** The words of a title that lie in one box. */
export const TotalVocabsPerLeitner = record('TotalVocabsPerLeitner', {
  id: int.required(),
  color: color.required(),
  count: int.required(),
})
export type TotalVocabsPerLeitner = RecordOf<typeof TotalVocabsPerLeitner>

/** A title to start learning with. */
export const StartLearning = record(
  'StartLearning',
  {
    type: MediaType,
    id: int,
    title: text,
    photos: list(Photo).or([]),
    total_vocabs_per_leitner: list(TotalVocabsPerLeitner).or([]),
    total_vocabs: int,
  },
  { prints: 'StartLearning(type, id, title, photos, total_vocabs)' },
)
export type StartLearning = RecordOf<typeof StartLearning>

/** For sections that show the same, whatever was sent. */
const always = <T>(items: T) => new Field<T>({ read: () => items, write: value => value })

/**
 * The one place that ties a type to the shape of its items, at run time and for the compiler. The
 * type all_words cannot stand here: its field needs LeitnerRootSection, which is not yet
 * initialised when this table is built.
 */
const itemsByType = {
  leitners: list(Leitner),
  learning_stats: WordStatusSection,
  knowledge_map: Vocab,
  start_learning: list(StartLearning),
  leitner_concept: list(ConceptItem),
  leitner_bank: list(LeitnerSliderItemModel),
  my_leitner: MyLeitnerSliderModel,
  how_to_start: list(HowToStartLeitnerItem),
  review_time: always([] as const),
  /** The view gives the day its date. */
  daily_check_in: always([DailyCheckInItem.create()]),
  leitner_last_activity: list(Leitner),
  exam: list(LeitnerRootExamSectionItem),
}
/**
 * Adds by hand the type that the table has to leave out.
 */
type ItemsByType = typeof itemsByType & { all_words: Field<readonly LeitnerRootSection[]> }

/**
 * Makes one member for each type and joins them into a union. After a check for 'exam', for
 * example, items is a list of exam items; for a type without an entry it is undefined.
 */
type TypedItems = {
  [Type in LeitnerRootType]: {
    readonly type: Type
    readonly items: Type extends keyof ItemsByType ? ItemsByType[Type]['out'] : undefined
  }
}[LeitnerRootType]

/** A section of the start page of the boxes. Its type says what the items are. */
export type LeitnerRootSection = {
  readonly title: string | undefined
  readonly image_url: string | undefined
  readonly description: string | undefined
  readonly images: readonly string[] | undefined
} & (TypedItems | { readonly type: undefined; readonly items: undefined })

/**
 * The read step replaces the raw items with parsed ones, so the items field is declared as ready
 * and its type stays unknown here. Images take no part in comparing two sections.
 */
const sectionRecord = record(
  'LeitnerRootSection',
  {
    title: text,
    image_url: text,
    description: text,
    type: LeitnerRootType,
    items: ready<unknown>(),
    images: list(anyText),
  },
  { read: json => ({ items: itemsOf(json) }), notCompared: ['images'] },
)

/**
 * The record knows its items only as unknown, and this cast gives them their union type. The
 * compiler does not check it, so the parsing in itemsOf has to agree with ItemsByType.
 */
export const LeitnerRootSection = sectionRecord as unknown as UnionType<LeitnerRootSection>

/** Items that can't be read cost only their own section. */
function itemsOf({ type, items }: Json): unknown {
  const known = LeitnerRootType.fromText(type)
  // Stands before the lookup, so types with fixed items also get undefined when nothing was sent:
  // review_time without items does not become an empty list.
  if (!known || isAbsent(items)) return undefined
  // The list of nested sections is made only when it is needed, at which time LeitnerRootSection
  // exists. The cast claims that every other type is in the table, but the lookup can give
  // undefined, hence the wider type of the constant.
  const field: Field<unknown> | undefined =
    known === 'all_words' ? list(LeitnerRootSection) : itemsByType[known as keyof typeof itemsByType]
  // Types without a field end here with undefined. For the others, orLogged keeps a failed read
  // from reaching the section, which keeps its title and type.
  return field && orLogged('items', field).codec.read(items)
}

/**
 * An answer without sections gives an empty list, so views can loop over it directly.
 */
export const LeitnerRootResponse = record('LeitnerRootResponse', { sections: list(LeitnerRootSection).or([]) })
export type LeitnerRootResponse = RecordOf<typeof LeitnerRootResponse>
