import { judge } from 'material_app/blocs/exam/judge.ts'
import { questionTypes } from 'material_app/blocs/exam/questionTypes.ts'
import { PageContext } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { centreOf, finger } from 'material_app/testing/finger.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { loadTexts } from 'material_app/utils/texts.ts'
import { sampleQuestion } from 'material_app/views/pages/Kit/sampleQuestions.ts'
import { Activity, useState } from 'react'
import type { ExamAnswer } from 'shared/models/ExamItem.ts'
import { ExamType } from 'shared/models/ExamQuestion.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { ExamKeyboard } from './ExamKeyboard.tsx'
import { QuestionView } from './QuestionView.tsx'
import 'material_app/styles/theme.css'
import 'material_app/styles/base.css'

const speak = vi.spyOn(speechSynthesis, 'speak').mockImplementation(utterance => {
  setTimeout(() => utterance.onstart?.(new Event('start') as SpeechSynthesisEvent))
})
const getVoices = vi.spyOn(speechSynthesis, 'getVoices')
const heard = () => speak.mock.calls.map(([{ text }]) => text)

beforeEach(async () => {
  installTestBlocs()
  getVoices.mockReturnValue([{ lang: 'en-US' } as SpeechSynthesisVoice])
  await loadTexts('en')
})
afterEach(() => {
  vi.clearAllMocks()
})

const nothing = () => undefined
const around = {
  id: 'exam',
  address: '/exam',
  routes: [],
  onLeave: nothing,
  setResult: nothing,
  close: nothing,
}

/** A question as the page of an exam shows it. */
function Question({
  type,
  sample = sampleQuestion(type),
  onAnswer,
  cannotListen,
}: {
  type: ExamType
  sample?: ReturnType<typeof sampleQuestion>
  onAnswer: (answer: ExamAnswer) => void
  cannotListen?: boolean
}) {
  const [exam] = useState(sample)
  const [answer, setAnswer] = useState<ExamAnswer>()
  const props = {
    exam,
    number: 1,
    cannotListen,
    judged: answer === undefined || !exam.question ? undefined : { answer, isRight: judge(exam.question, answer) },
    onAnswer: (given: ExamAnswer) => {
      setAnswer(given)
      onAnswer(given)
    },
  }
  return (
    <PageContext value={around}>
      <QuestionView {...props} />
      {questionTypes[type].isTyped && <ExamKeyboard {...props} />}
    </PageContext>
  )
}

async function ask(type: ExamType) {
  const onAnswer = vi.fn()
  const screen = await render(<Question type={type} onAnswer={onAnswer} />)
  const press = async (name: string) => {
    await screen.getByRole('button', { name, exact: true, disabled: false }).first().click()
  }
  return { screen, onAnswer, press }
}

const sentence = ['Take', 'an', 'umbrella', 'it', 'is', 'raining']
const letters = [...'umbrella']
const pairs = { in: 'در', at: 'در', umbrella: 'چتر', rain: 'باران' }

it.each<[type: ExamType, presses: readonly string[], answer: unknown]>([
  ['multipleChoiceAudio', ['Read aloud', 'چتر', 'نان'], 'چتر'],
  ['multipleChoiceSentence', ['Play the sentence', 'نان تازه است.'], 'نان تازه است.'],
  ['multipleChoiceImage', ['umbrella', 'boat'], 'umbrella'],
  ['quickRecallSentence', ['bread'], 'bread'],
  ['fillInBlankTypeWord', ['Play the sentence', 'umbrella', 'bread'], 'umbrella'],
  ['fillInBlankTypeAudio', ['umbrella'], 'umbrella'],
  ['fillInBlankTypeImage', ['umbrella'], 'umbrella'],
  ['fillInBlankTypeSentence', ['Read slowly', 'an', 'an', ...sentence], sentence],
  ['matchingVisual', ['Wrong', 'Right'], false],
  ['matchingWords', ['in', 'در', 'at', 'در', 'چتر', 'umbrella', 'rain', 'باران'], pairs],
  ['imaginationCard', ['See its meaning', 'Right', 'Wrong'], true],
  ['quickRecallAudio', ['Read slowly', ...letters], 'umbrella'],
  ['writeWhatYouHear', ['Read aloud', ...letters], 'umbrella'],
  ['quickRecallImage', ['u', 'b', 'Backspace', 'm', 'Check', 'b'], 'um'],
  ['writeTheWord', letters, 'umbrella'],
  ['writeTheTranslation', ['Hint', 'Hint', 'Hint', 'Check'], 'چتر'],
])('%s is answered once, by pressing %s', async (type, presses, answer) => {
  const { onAnswer, press } = await ask(type)
  for (const name of presses) await press(name)
  await vi.waitFor(() => expect(onAnswer.mock.calls).toEqual([[answer]]))
})

it.each<ExamType>(['matchingVisual', 'quickRecallImage', 'writeTheWord'])(
  '%s keeps a long meaning without blanks on the screen',
  async type => {
    await page.viewport(390, 844)
    const meaning = Array.from({ length: 9 }, () => 'چترباران').join('\u200c')
    const sample = JSON.parse(JSON.stringify(sampleQuestion(type)).replaceAll('چتر', meaning))
    const screen = await render(<Question type={type} sample={sample} onAnswer={nothing} />)
    const range = document.createRange()
    range.selectNodeContents(screen.getByText(meaning).element())
    const { left, right } = range.getBoundingClientRect()
    expect(left).toBeGreaterThanOrEqual(0)
    expect(right).toBeLessThanOrEqual(390)
  },
)

it('speaks of no picture where there is none', async () => {
  const sample = JSON.parse(JSON.stringify(sampleQuestion('quickRecallImage')))
  sample.question.question.image = []
  const screen = await render(<Question type="quickRecallImage" sample={sample} onAnswer={nothing} />)
  await expect.element(screen.getByRole('heading', { name: 'Translate this word' })).toBeVisible()
})

it('a card shows a long phrase in letters that can be read, and what it is in one piece', async () => {
  await page.viewport(360, 560)
  const phrase = `to get out of bed on the ${'wrong/'.repeat(9)}side`
  const sample = JSON.parse(JSON.stringify(sampleQuestion('imaginationCard')).replaceAll('umbrella', phrase))
  const screen = await render(<Question type="imaginationCard" sample={sample} onAnswer={nothing} />)
  const letters = getComputedStyle(screen.getByText(phrase).element())
  expect(Number.parseFloat(letters.fontSize)).toBeGreaterThanOrEqual(10)
  await screen.getByRole('button', { name: 'See its meaning' }).click()
  const kind = screen.getByText('noun', { exact: true }).element()
  const { lineHeight } = getComputedStyle(kind)
  expect(kind.clientHeight).toBeLessThan(1.5 * Number.parseFloat(lineHeight))
})

it('a card that has just opened is not judged by the second of two quick taps', async () => {
  const { screen, press } = await ask('imaginationCard')
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  await press('See its meaning')
  const right = screen.getByRole('button', { name: 'Right' })
  const takesPresses = () => getComputedStyle(right.element()).pointerEvents !== 'none'
  await expect.poll(takesPresses).toBe(false)
  vi.advanceTimersByTime(400)
  vi.useRealTimers()
  await expect.poll(takesPresses).toBe(true)
})

it('is typed on the keyboard of the device too, but never calls up that of a phone', async () => {
  const { screen, onAnswer, press } = await ask('writeTheWord')
  // Screen readers leave letters alone that are meant for it.
  screen.getByRole('textbox', { name: 'Type here' }).element().focus()
  // A Persian keyboard writes another letter with the same key.
  dispatchEvent(new KeyboardEvent('keydown', { key: 'ذ', code: 'KeyB' }))
  await userEvent.keyboard('Rum{Backspace}{Backspace}x')
  await expect.element(screen.getByRole('status')).toHaveTextContent('br')
  // A key that was pressed by hand does not take Enter for itself.
  await press('e')
  expect(document.activeElement?.matches(':read-write')).toBe(false)
  const hint = screen.getByRole('button', { name: 'Hint' })
  hint.element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByRole('status')).toHaveTextContent('u')
  expect(onAnswer).not.toHaveBeenCalled()
  hint.element().blur()
  await userEvent.keyboard('{Enter}{Enter}')
  expect(onAnswer.mock.calls).toEqual([['u']])
})

it.each([
  ['writes Persian', [...'خگزمخزن']],
  ['begins accents with the apostrophe', ['o', 'Dead', ...'clock']],
])('"o\'clock" is typed on a keyboard that %s', async (_, keys) => {
  const sample = JSON.parse(JSON.stringify(sampleQuestion('writeTheWord')).replaceAll('umbrella', "o'clock"))
  const onAnswer = vi.fn()
  await render(<Question type="writeTheWord" sample={sample} onAnswer={onAnswer} />)
  const codes = ['KeyO', 'Quote', 'KeyC', 'KeyL', 'KeyO', 'KeyC', 'KeyK']
  for (const [place, key] of keys.entries()) {
    dispatchEvent(new KeyboardEvent('keydown', { key, code: codes[place] }))
    await new Promise(requestAnimationFrame)
  }
  expect(onAnswer.mock.calls).toEqual([["o'clock"]])
})

it('what is typed after the last letter does not close the verdict unread', async () => {
  const { onAnswer } = await ask('writeTheWord')
  const goOn = vi.fn()
  const screen = await render(
    <div role="dialog" aria-label="Verdict">
      <button type="button" onClick={goOn}>
        Continue
      </button>
    </div>,
  )
  await userEvent.keyboard('umbrella')
  await vi.waitFor(() => expect(onAnswer).toHaveBeenCalled())
  screen.getByRole('button', { name: 'Continue' }).element().focus()
  await userEvent.keyboard(' ?{Enter}')
  // Clicks come a little after their keys.
  await userEvent.keyboard('{Shift}')
  expect(goOn).not.toHaveBeenCalled()
  // An answer that was typed just before may take one more of them.
  await vi.waitFor(async () => {
    await userEvent.keyboard('{Enter}')
    expect(goOn).toHaveBeenCalled()
  })
})

it('is typed with two thumbs, whose touches overlap', async () => {
  const { screen } = await ask('writeTheWord')
  for (const [pointerId, name] of [...'rum'].entries()) {
    const key = await vi.waitFor(() => screen.getByRole('button', { name, exact: true }).element())
    const touch = { bubbles: true, pointerId, pointerType: 'touch', width: 20, height: 20 }
    key.dispatchEvent(new PointerEvent('pointerdown', touch))
  }
  await expect.element(screen.getByRole('status')).toHaveTextContent('rum')
})

it('offers a letter again as soon as it was taken back', async () => {
  const { screen, press } = await ask('writeTheWord')
  const keys = screen
    .getByRole('button')
    .elements()
    .filter(({ textContent }) => textContent?.length === 1)
  await press(keys.at(-1)?.textContent ?? '')
  await press('Backspace')
  await vi.waitFor(() => expect(keys.at(-1)?.matches(':disabled')).toBe(false))
  const shown =
    keys
      .at(-1)
      ?.getAnimations()
      .filter(animation => animation instanceof CSSTransition) ?? []
  const times = shown.map(({ effect }) => effect?.getComputedTiming().endTime)
  expect(Math.max(0, ...times.map(Number))).toBeLessThan(250)
})

it('is answered with the last pair of words once the finger is lifted, or at once by a screen reader', async () => {
  for (const hasFinger of [true, false]) {
    const { screen, onAnswer, press } = await ask('matchingWords')
    for (const name of ['in', 'در', 'at', 'در', 'rain', 'باران', 'umbrella']) await press(name)
    const last = screen.getByRole('button', { name: 'چتر' }).element() as HTMLElement
    const paired = () => expect.element(screen.getByText('Right: umbrella')).toBeInTheDocument()
    if (hasFinger) {
      await finger.hold(centreOf(last), async () => {
        await paired()
        expect(onAnswer).not.toHaveBeenCalled()
      })
    } else last.click()
    await vi.waitFor(() => expect(onAnswer.mock.calls).toEqual([[pairs]]))
    await screen.unmount()
  }
})

it('shows Persian answers from right to left, though the backend does not say what they are', async () => {
  const sample = JSON.parse(JSON.stringify(sampleQuestion('multipleChoiceSentence')))
  sample.question.answer_language = undefined
  const screen = await render(<Question type="multipleChoiceSentence" sample={sample} onAnswer={nothing} />)
  expect(getComputedStyle(screen.getByText('نان تازه است.').element()).direction).toBe('rtl')
})

it('says what a picture shows that does not load', async () => {
  const sample = JSON.parse(JSON.stringify(sampleQuestion('multipleChoiceImage')))
  sample.question.question.image = [{ url: '/nowhere.webp', ratio: 'horizontal' }]
  const screen = await render(<Question type="multipleChoiceImage" sample={sample} onAnswer={nothing} />)
  await vi.waitFor(() => expect(screen.getByText('چتر').elements()).toHaveLength(2))
})

it('takes words that are dragged into the sentence, but not those that are dropped elsewhere', async () => {
  const { screen, onAnswer } = await ask('fillInBlankTypeSentence')
  const word = (name: string) => screen.getByRole('button', { name, exact: true }).first()
  const line = screen.getByRole('region', { name: 'Your sentence' })
  await userEvent.dragAndDrop(word('umbrella'), screen.getByRole('heading'))
  expect(line.element().textContent).toBe('')
  const [from, to] = [centreOf(word('Take').element()), centreOf(line.element())]
  await finger.drag(from, [to.x - from.x, to.y - from.y], { isTakenAway: true })
  expect(line.element().textContent).toBe('')
  for (const name of sentence.toReversed()) await userEvent.dragAndDrop(word(name), line)
  await vi.waitFor(() => expect(onAnswer.mock.calls).toEqual([[sentence.toReversed()]]))
})

it('reads a sentence once by itself, unless the exam is muted, and again when it no longer is', async () => {
  const { sounds } = locator()
  // Before that, browsers don't let a page speak.
  await userEvent.click(document.body)
  const first = await ask('multipleChoiceSentence')
  await vi.waitFor(() => expect(heard()).toHaveLength(1))
  // Whoever says the sentence says it again.
  await first.screen.getByRole('presentation').first().click({ force: true })
  await vi.waitFor(() => expect(heard()).toHaveLength(2))
  await first.screen.unmount()

  sounds.isMuted = true
  const { screen } = await ask('quickRecallSentence')
  sounds.toggleMute()
  await vi.waitFor(() => expect(heard().at(2)).toContain('dry'))
  await screen.unmount()
  expect(sounds.onReplaySentence).toBeUndefined()
})

it('names no buttons with the task of a question that is being read', async () => {
  await ask('multipleChoiceAudio')
  await expect.element(page.getByRole('heading')).not.toHaveAccessibleDescription()
})

it('reads nothing by itself to those who cannot listen now', async () => {
  await userEvent.click(document.body)
  const screen = await render(<Question type="multipleChoiceSentence" onAnswer={nothing} cannotListen />)
  await new Promise(resolve => setTimeout(resolve, 200))
  expect(heard()).toEqual([])
  await screen.getByRole('button', { name: 'Play the sentence' }).click()
  await vi.waitFor(() => expect(heard()).toHaveLength(1))
})

it('neither reads a Persian sentence nor offers to', async () => {
  await userEvent.click(document.body)
  const hint = vi.fn()
  locator().sounds.onMuteHint = hint
  const sample = JSON.parse(
    JSON.stringify(sampleQuestion('multipleChoiceSentence')).replace(/Take.*?\./g, 'گربه خواب است.'),
  )
  const screen = await render(<Question type="multipleChoiceSentence" sample={sample} onAnswer={nothing} />)
  await expect.element(screen.getByText('گربه خواب است.')).toBeVisible()
  expect(screen.getByRole('button', { name: 'Play the sentence' }).query()).toBeNull()
  expect(hint).not.toHaveBeenCalled()
})

it('does not read a sentence again when its page comes back to the screen', async () => {
  await userEvent.click(document.body)
  const shown = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <Question type="multipleChoiceSentence" onAnswer={nothing} />
    </Activity>
  )
  const { rerender } = await render(shown('visible'))
  await vi.waitFor(() => expect(heard()).toHaveLength(1))
  await rerender(shown('hidden'))
  await rerender(shown('visible'))
  const { sounds } = locator()
  sounds.toggleMute()
  sounds.toggleMute()
  await vi.waitFor(() => expect(heard().length).toBeGreaterThan(1))
  expect(heard()).toHaveLength(2)
})

it('can still be read where the device has no voice', async () => {
  getVoices.mockReturnValue([])
  const { screen } = await ask('fillInBlankTypeWord')
  await expect.element(screen.getByText('raining.')).toBeVisible()
  expect(screen.getByRole('button', { name: 'Play the sentence' }).query()).toBeNull()
})

it.each([
  ['fa', 360, 640],
  ['en', 360, 640],
  ['fa', 667, 340],
  ['en', 667, 340],
] as const)('fits a small phone as a whole: %s, %i × %i', async (language, width, height) => {
  await page.viewport(width, height)
  await loadTexts(language)
  const { documentElement: root } = document
  Object.assign(root, { lang: language, dir: language === 'fa' ? 'rtl' : 'ltr' })
  // The clock above it, and the menu or the keyboard below. On its side, the phone has them beside the question.
  const [above, menu] = width < height ? [112, 84] : [64, 12]
  const scales: Record<string, number> = {}
  for (const type of ExamType.members) {
    const { screen } = await ask(type)
    const [question, keyboard] = screen.container.children as unknown as readonly HTMLElement[]
    const free = height - above - (keyboard && width < height ? keyboard.offsetHeight + 12 : menu)
    scales[type] = free / (question?.offsetHeight ?? 0)
    await screen.unmount()
  }
  expect(Object.entries(scales).filter(([, scale]) => scale < 0.85)).toEqual([])
})
