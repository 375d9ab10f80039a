import { defaultWordColor } from 'shared/models/LeitnerColor.ts'
import { boxTitleOf, keyOf } from '../world/boxTitles.ts'
import { type Title, titles } from '../world/catalogue.ts'
import { headwordOf, lookUp } from '../world/dictionary.ts'
import type { Recording } from '../world/recordings.ts'
import type { BoxWord } from './Box.ts'
import type { Learning } from './Learning.ts'

/** As phrases are heard: the dictionary lists no forms of them. */
const heardForms = new Map<string, Set<string>>()
for (const { form, entry } of titles.flatMap(({ recording }) => [...recording.phrases.values()])) {
  heardForms.set(entry.word, (heardForms.get(entry.word) ?? new Set()).add(form))
}

const formsOf = (word: string): readonly string[] => {
  const headword = headwordOf(word)
  return [word, ...(lookUp(word)?.forms ?? []), ...(heardForms.get(headword) ?? [])]
}

/**
 * What the words of a user's boxes mean for the stories that the user hears. Boxes hold words in any form, subtitles
 * too: they meet in the headword.
 */
export class HeardWords {
  private readonly learning: Learning
  private begun: ReadonlyMap<string, BoxWord> | undefined

  constructor(learning: Learning) {
    this.learning = learning
  }

  countsIn({ vocabulary }: Recording) {
    const { knowledge, active } = this.learning
    this.begun ??= new Map(
      active
        .flatMap(box => box.words)
        .filter(knowledge.hasBegun)
        .map(word => [headwordOf(word.word), word]),
    )
    const counts = knowledge.counts([...vocabulary].flatMap(word => this.begun?.get(word) ?? []))
    return {
      total_words: vocabulary.size,
      total_learnings: counts.vocab_to_learn,
      total_known_words: counts.vocab_knew,
      total_skipped_words: counts.vocab_skipped,
      in_review_words: counts.in_review_count,
    }
  }

  /**
   * The boxes that have words of this title, with the colours in which the player marks them. Those that belong to other
   * titles show only there.
   */
  colorsIn({ kind, id, recording: { vocabulary } }: Title) {
    const whole = boxTitleOf(kind, id)
    const marking = this.learning.markingBoxes.filter(([{ title }]) => !title || (whole && title === keyOf(whole)))
    return marking.flatMap(([box, color]) => {
      const word_count = box.words.filter(({ word }) => vocabulary.has(headwordOf(word))).length
      return word_count ? { id: box.id, color: String(color), word_count, is_default: box.isDefault } : []
    })
  }

  /** Every form of every coloured word. Where two boxes hold a word, the first one that is not white colours it. */
  get colors(): Readonly<Record<string, number>> {
    const whiteLast = [...this.learning.markingBoxes].sort(
      ([, color], [, other]) => Number(color === defaultWordColor) - Number(other === defaultWordColor),
    )
    const colors = whiteLast.flatMap(([box, color]) =>
      box.words.flatMap(({ word }) => formsOf(word).map(form => [form, color] as const)),
    )
    return Object.fromEntries(colors.reverse())
  }
}
