/*
 * Joins what a box holds with what one user has learnt of it, and writes both as JSON. Boxes and
 * categories go through a model object first, and a word carries its categories along, each with
 * counts of its own. Everything is computed anew on each call, so an answer shows the learning
 * state of that moment.
 */
import { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { Vocab } from 'shared/models/Vocab.ts'
import { Word } from 'shared/models/Word.ts'
import type { Language } from 'shared/utils/texts.ts'
import { type Box, type BoxWord, type Category, wordsIn } from '../state/Box.ts'
import type { Placed } from '../state/findWords.ts'
import type { Learning } from '../state/Learning.ts'
import { explain, taughtAs, translate } from '../world/dictionary.ts'
import { inLanguage } from '../world/texts.ts'

/** Boxes and words as the backend sends them to one user, in the user's language. */
export class LearningJson {
  private readonly learning: Learning
  private readonly language: Language

  constructor(learning: Learning, language: Language) {
    this.learning = learning
    this.language = language
  }

  /**
   * Takes the box alone, so it can be handed to `map`. `leitner` can't: the index would arrive
   * there as `words`.
   */
  box = (box: Box) => Leitner.toJson(this.leitner(box))

  /** With the counts of these words alone. */
  leitner(box: Box, words = box.words): Leitner {
    const { knowledge } = this.learning
    const color = this.learning.colorOf(box)
    // Their mean is sent: 4 and 5 give 4.5. Without ratings the sum 0 is divided by 1, which gives
    // 0 and not NaN.
    const ratings = [...box.ratings.values()]
    // Only these counts and the review status follow `words`. The state and the number of
    // difficult words still cover the whole box.
    const counts = Vocab.create(knowledge.counts(words))
    // Undefined for a box without a last use: `updated_at` then falls back to the creation date,
    // while `last_activity` stays empty.
    const lastUse = this.learning.lastUseOf(box)
    return Leitner.create({
      id: box.id,
      creator_id: box.ownerId,
      name: inLanguage(box.name, this.language),
      image: box.photos,
      type: this.learning.typeOf(box),
      lessons_count: box.categories.length,
      categories_count: box.categories.length,
      rating: ratings.reduce((sum, rating) => sum + rating, 0) / (ratings.length || 1),
      state: box.words.some(knowledge.hasBegun) ? 'learning' : 'starting',
      added_to_player: color !== undefined,
      color,
      is_default: box.isDefault,
      created_at: box.createdAt,
      updated_at: lastUse ?? box.createdAt,
      last_activity: lastUse,
      knowledge_box: counts,
      difficult_words_count: box.words.filter(knowledge.isDifficult).length,
      review_status: counts.in_review_count ? 'in_review' : 'reviewed',
      level: box.level,
    })
  }

  category = (box: Box, category: Category) => LeitnerCategory.toJson(this.leitnerCategory(box, category))

  placed = ([box, word]: Placed) => this.word(box, word)

  word = (box: Box, word: BoxWord) => {
    const { status, level, isDifficult, mistakes, changedAt } = this.learning.knowledge.of(word)
    const found = explain(word.word)
    // The translation that the word has in its box goes into the choice of the entry. If nothing
    // is found, `translation_metadata` has no texts.
    const entry = found && taughtAs(found, word.translation)
    // The lesson is the first of the word's categories, but the list below follows the order of
    // the box. Level 0 counts as not started.
    const json = Word.create({
      id: word.id,
      leitner_id: box.id,
      word: word.word,
      translation: word.translation,
      synonyms: word.meaning,
      image: word.photos,
      type: word.type,
      leitner_name: inLanguage(box.name, this.language),
      lesson_id: word.categoryIds[0],
      incorrect_answers_count: mistakes,
      is_marked_as_known: status === 'knew',
      started_to_learn: level > 0,
      knowledge_status: status,
      learning_level: level,
      respite: this.learning.knowledge.restOf(word),
      is_difficult: isDifficult,
      created_at: word.createdAt,
      updated_at: changedAt ?? word.createdAt,
      categories: box.categories
        .filter(({ id }) => word.categoryIds.includes(id))
        .map(category => this.leitnerCategory(box, category)),
    })
    // Added after `toJson`, so the metadata doesn't pass through the model and would replace a key
    // of the same name.
    return {
      ...Word.toJson(json),
      translation_metadata: entry && { en: translate(entry, 'english'), fa: translate(entry, 'farsi') },
    }
  }

  private leitnerCategory(box: Box, category: Category): LeitnerCategory {
    const { knowledge } = this.learning
    // Both counts below cover this category alone, so a word in two categories counts in each.
    const words = wordsIn(box, category)
    return LeitnerCategory.create({
      id: category.id,
      leitner_id: box.id,
      creator_id: box.ownerId,
      name: inLanguage(category.name, this.language),
      images: category.photos,
      words_count: words.length,
      difficult_words_count: words.filter(knowledge.isDifficult).length,
      knowledge_box: Vocab.create(knowledge.counts(words)),
    })
  }
}
