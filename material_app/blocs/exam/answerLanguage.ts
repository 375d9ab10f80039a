import { answerText, type Question } from 'shared/models/ExamItem.ts'
import type { Language } from 'shared/utils/texts.ts'
import { languageOfText } from '../../utils/textDirection.ts'

/** What a question is answered in, also where the backend doesn't say it. */
export const answerLanguage = ({ answer_language: language, answer }: Question): Language =>
  language === undefined ? languageOfText(answerText(answer) ?? '') : language === 'fa' ? 'fa' : 'en'
