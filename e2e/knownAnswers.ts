import type { Page } from 'playwright'
import { examAnswerToSubmitEntry, Question } from 'shared/models/ExamItem.ts'
import { button, press } from './app.ts'

/** Makes a choice of every question: between its answer and a wrong one that carries its id. */
export async function knowAnswers(page: Page, words?: number): Promise<Map<string, string>> {
  const answers = new Map<string, string>()
  await page.route('**/exam/start?*', async route => {
    const response = await route.fetch().catch(() => undefined)
    if (!response) return route.abort()
    const { data = [], ...envelope } = (await response.json()) as { data?: { questions: { id: number }[] }[] }
    const known = data.slice(0, words).map(item => ({
      ...item,
      questions: item.questions.map(question => {
        const { answer } = examAnswerToSubmitEntry(0, Question.fromJson(question))
        const wrong = `Wrong ${question.id}`
        answers.set(wrong, answer)
        const choices = [wrong, answer]
        return {
          ...question,
          type: 'multiple_choice_sentence',
          question: { question: 'Which?', choices },
          answer: { answer },
        }
      }),
    }))
    return route.fulfill({ response, json: { ...envelope, data: known } })
  })
  return answers
}

/** Says how the answer was, and leads on. */
export const panel = (page: Page) => page.getByRole('dialog')
/** By key, which needs no pause after the press before: the panel leaves by itself after a while. */
export const goOn = (page: Page) => button(panel(page), 'Continue').press('Enter')

export async function answer(page: Page, answers: ReadonlyMap<string, string>, isRight = true): Promise<void> {
  const wrong = button(page, /^Wrong \d+$/)
  const right = answers.get((await wrong.textContent())?.match(/Wrong \d+/)?.[0] ?? '') ?? ''
  await press(isRight ? button(page, right) : wrong)
  await panel(page).waitFor()
}
