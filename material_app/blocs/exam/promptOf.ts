import type { Question } from 'shared/models/ExamItem.ts'
import type { Word } from 'shared/models/Word.ts'

/** The text about which a question asks, shown or spoken. The word and its question stand in for each other. */
export function promptOf({ type, question }: Question, { word, translation }: Partial<Word> = {}): string {
  const own = typeof question?.question === 'string' ? question.question : undefined
  const firstOf = (...texts: readonly (string | undefined)[]) => texts.find(text => text?.trim())?.trim() ?? ''
  switch (type) {
    case 'writeTheWord':
      return firstOf(translation, own)
    case 'writeTheTranslation':
    case 'writeWhatYouHear':
    case 'quickRecallAudio':
    case 'multipleChoiceAudio':
      return firstOf(word, own)
    case 'matchingVisual':
      return firstOf(own, word)
    case 'quickRecallImage':
      return firstOf(own, translation)
    default:
      return firstOf(own)
  }
}
