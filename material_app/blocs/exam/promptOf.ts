import type { Question } from 'shared/models/ExamItem.ts'
import type { Word } from 'shared/models/Word.ts'

/** The text about which a question asks, shown or spoken. The word and its question stand in for each other. */
export function promptOf({ type, question }: Question, { word, translation }: Partial<Word> = {}): string {
  const own = question && typeof question.question === 'string' ? question.question : undefined
  const sources = {
    writeTheWord: [translation, own],
    writeTheTranslation: [word, own],
    writeWhatYouHear: [word, own],
    quickRecallAudio: [word, own],
    multipleChoiceAudio: [word, own],
    matchingVisual: [own, word],
  }
  const [first, second] = type && type in sources ? sources[type as keyof typeof sources] : [own]
  return first?.trim() || second?.trim() || ''
}
