import { color } from './color.ts'
import { enumeration, flag, int, isAbsent, list, type MemberOf, real, text } from './fields.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Vocab } from './Vocab.ts'

/** Ready-made boxes, the user's own, and those that others shared. */
export const LeitnerType = enumeration('LeitnerType', ['admin', 'user', 'shared'])
export type LeitnerType = MemberOf<typeof LeitnerType>

export const LeitnerState = enumeration('LeitnerState', ['starting', 'learning'])
export type LeitnerState = MemberOf<typeof LeitnerState>

export const EnglishLevel = enumeration('EnglishLevel', ['beginner', 'intermediate', 'advanced'])
export type EnglishLevel = MemberOf<typeof EnglishLevel>

/** A box of words that are learned on a schedule. */
export const Leitner = record(
  'Leitner',
  {
    id: int,
    creator_id: int,
    name: text,
    image: list(Photo).nullAs([]),
    type: LeitnerType,
    online: int,
    lessons_count: int,
    rating: real.nullAs(0),
    /** The same for every box, whatever the backend says. */
    word_limit: int.from().or(30),
    categories_count: int,
    state: LeitnerState.or('starting'),
    /** The player shows the box's words in its colour. */
    added_to_player: flag.nullAs(false),
    is_default: flag,
    created_at: text,
    updated_at: text,
    last_activity: text,
    knowledge_box: Vocab,
    color,
    difficult_words_count: int,
    review_status: text,
    level: EnglishLevel,
  },
  {
    // Some answers tell no more than the colour: null says that the player does not mark the words.
    read: ({ color, added_to_player }) =>
      color !== undefined && isAbsent(added_to_player) ? { added_to_player: color !== null } : undefined,
    notCompared: ['type', 'state'],
    prints:
      'Leitner(id, creatorId:creator_id, name, photos:image, online, lessonsCount:lessons_count, rating, wordLimit:word_limit, categoriesCount:categories_count, addedToPlayer:added_to_player, isDefault:is_default, createdAt:created_at, updatedAt:updated_at, lastActivity:last_activity, vocab:knowledge_box, color, difficultWordsCount:difficult_words_count, reviewStatus:review_status, level)',
  },
)
export type Leitner = RecordOf<typeof Leitner>

/** Whether the player marks the words of a box. Some answers tell no more than its colour. */
export const isInPlayer = ({ added_to_player, color }: Leitner): boolean => added_to_player ?? color !== undefined

/** The outcome of rating a word box. */
export const Rate = record('Rate', {
  average_rating: real.required(),
  times_rated: real.readBy(found => Math.trunc(real.codec.read(found) ?? 0)).required(),
})
export type Rate = RecordOf<typeof Rate>

/** The boxes connected to a media. */
export const ConnectedLeitnersResponse = record('ConnectedLeitnersResponse', {
  connected_leitners: list(Leitner).or([]),
})
export type ConnectedLeitnersResponse = RecordOf<typeof ConnectedLeitnersResponse>

/** A cover picture offered for a new box. */
export const LeitnerCover = record('LeitnerCover', { name: text.or(''), url: text.or('') })
export type LeitnerCover = RecordOf<typeof LeitnerCover>
