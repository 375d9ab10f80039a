/*
 * Checks the panel that follows an answer, in a real browser, because much of it is about layout.
 * The texts are loaded first, then the blocs are installed with the sound muted, and then the
 * panel is drawn as the page `/exam`. The cases cover what is said about the next review, taps
 * that come too early, the order of mixed writing directions, and the height on a low screen.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { ExamModel } from 'shared/models/Exam.ts'
import { Question } from 'shared/models/ExamItem.ts'
import { Word } from 'shared/models/Word.ts'
import { expect, it, onTestFinished, vi } from 'vitest'
import { page } from 'vitest/browser'
import { AnswerPanel } from './AnswerPanel.tsx'
import { LeitnerExamResultDialog } from './LeitnerExamResultDialog.tsx'

// A row holds the level before the answer, whether the word is done for today, the expected text,
// and the status of the word, which is `learning` if left out. The text names the step after the
// level, so level 1 reads as step 2. Without a level no step is named, after level 5 there is no
// further review, and a word that is known already gets no line.
it.each<[number | undefined, boolean, RegExp, ('knew' | 'learning')?]>([
  [undefined, true, /^See it again tomorrow/],
  [0, true, /reached step 1. See it again tomorrow/],
  [0, false, /on its way to step 1.$/],
  [1, true, /reached step 2. See it again in 3 days/],
  [4, true, /reached step 5. See it again in 14 days/],
  [5, true, /^You have learned this word.$/],
  [2, true, /^$/, 'knew'],
])(
  'of a word at level %s that is done for today (%s) it tells: %s',
  async (learning_level, isDone, expected, knowledge_status = 'learning') => {
    await loadTexts('en')
    installTestBlocs({ sounds: { isMuted: true } })
    const exam = ExamModel.create({ word: Word.create({ id: 1, word: 'sea', learning_level, knowledge_status }) })
    const judged = { answer: 'yes', isRight: true, isDone }
    const { screen } = await renderPages({
      '/exam': () => <LeitnerExamResultDialog exam={exam} judged={judged} onContinue={() => undefined} />,
    })
    // Step and review are paragraphs of their own. Joined by a space, they can be matched by one
    // pattern, and a panel without paragraphs gives an empty string.
    const said = () => [...screen.container.querySelectorAll('p')].map(({ textContent }) => textContent).join(' ')
    await expect.poll(said).toMatch(expected)
  },
)

it('is not closed unread by the second of two quick taps on an answer', async () => {
  // Just the timeouts are faked, so that the test decides when the button wakes up. Drawing goes
  // on in real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  await loadTexts('en')
  installTestBlocs({ sounds: { isMuted: true } })
  const { screen } = await renderPages({
    '/exam': () => (
      <LeitnerExamResultDialog
        exam={ExamModel.create({})}
        judged={{ answer: 'yes', isRight: false, isDone: false }}
        onContinue={() => undefined}
      />
    ),
  })
  const button = screen.getByRole('button', { name: 'Continue' }).element()
  const { x, y, width, height } = button.getBoundingClientRect()
  // Asks the browser what lies on top at the middle of the button. The button may be hit through
  // its label, hence `contains`; a point that hits something else gives false.
  const takesTaps = () => button.contains(document.elementFromPoint(x + width / 2, y + height / 2))
  // At 350 milliseconds the button must still let taps pass, and 50 later, at 400, it must take
  // them.
  vi.advanceTimersByTime(350)
  expect(takesTaps()).toBe(false)
  vi.advanceTimersByTime(50)
  // Polled, as the change may be drawn a moment after the timeout has fired.
  await expect.poll(takesTaps).toBe(true)
})

it('the number of a first meaning stands between the word and the meaning', async () => {
  await loadTexts('fa')
  installTestBlocs({ sounds: { isMuted: true } })
  const { screen } = await renderPages({
    '/exam': () => (
      <AnswerPanel isRight={false} title="نه" expected={'spring = "۱- بهار ۲- فنر"'} onContinue={() => undefined} />
    ),
  })
  // The parts of the answer are direct children of the private element, and each one is measured
  // by the text node it begins with.
  const parts = [...screen.container.querySelectorAll('[data-private] > *')].map(({ firstChild }) => firstChild as Text)
  // Words in one text node share an element, so its box wouldn't tell them apart. A range around
  // the letters of one word gives the place of that word alone.
  const leftOf = (word: string) => {
    const part = parts.find(({ data }) => data.includes(word)) as Text
    const range = document.createRange()
    range.setStart(part, part.data.indexOf(word))
    range.setEnd(part, part.data.indexOf(word) + word.length)
    return range.getBoundingClientRect().left
  }
  // Persian is read from right to left, so what comes later has the smaller left edge: first
  // `spring`, then the number, then the meaning.
  expect(leftOf('۱')).toBeLessThan(leftOf('spring'))
  expect(leftOf('بهار')).toBeLessThan(leftOf('۱'))
})

it('on a phone on its side the verdict needs no scrolling, which would hide its title', async () => {
  await page.viewport(640, 300)
  await loadTexts('en')
  installTestBlocs({ sounds: { isMuted: true } })
  const exam = ExamModel.create({
    word: Word.create({ id: 1, word: 'sea', translation: 'دریا', learning_level: 1 }),
    question: Question.fromJson({ type: 'write_the_word', answer: { answer: 'sea' } }),
  })
  // A wrong answer at level 1 makes the panel tall: besides the title and the button it has the
  // line about the step below.
  const judged = { answer: 'see', isRight: false, isDone: false }
  const { screen } = await renderPages({
    '/exam': () => <LeitnerExamResultDialog exam={exam} judged={judged} onContinue={() => undefined} />,
  })
  const top = () => screen.getByText('Not quite').element().getBoundingClientRect().top
  const bottom = () => screen.getByRole('button', { name: 'Continue' }).element().getBoundingClientRect().bottom
  // A dialog leaves a margin around it.
  await expect.poll(() => bottom() - top()).toBeLessThan(210)
})
