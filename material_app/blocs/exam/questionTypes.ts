import type { ExamType } from 'shared/models/ExamQuestion.ts'

export interface QuestionType {
  /** Its letters are keys at the lower edge of the page: `ExamKeyboard`, which takes the same props as the view. */
  readonly isTyped?: true
  /** Makes no sense on a device that doesn't speak English. */
  readonly needsVoice?: true
}

export const questionTypes: Readonly<Record<ExamType, QuestionType>> = {
  imaginationCard: {},
  multipleChoiceAudio: { needsVoice: true },
  multipleChoiceSentence: {},
  multipleChoiceImage: {},
  quickRecallSentence: {},
  fillInBlankTypeWord: {},
  fillInBlankTypeAudio: {},
  fillInBlankTypeImage: {},
  fillInBlankTypeSentence: { needsVoice: true },
  matchingVisual: {},
  matchingWords: {},
  quickRecallAudio: { isTyped: true, needsVoice: true },
  writeWhatYouHear: { isTyped: true, needsVoice: true },
  quickRecallImage: { isTyped: true },
  writeTheWord: { isTyped: true },
  writeTheTranslation: { isTyped: true },
}
