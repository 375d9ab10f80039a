/*
 * Tests the list of words in a real browser, on a page with a scroll area and with test blocs in
 * place of the real ones. A fake data manager stands for the backend, so each test decides how and
 * when a judgement is answered. Covered are how little is drawn again, taps near small buttons,
 * quick presses in a row, and the menu for each type of box.
 */
import { finger } from 'material_app/testing/finger.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import type { ComponentProps } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { Word } from 'shared/models/Word.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { ScrollArea } from '../Pages/ScrollArea.tsx'
import { WordItems } from './WordItems.tsx'

/**
 * Holds the one setting these tests give the list: words in rows, not cards.
 */
class Settings extends Bloc {
  wordListViewType = 'list'
}

const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)

beforeEach(async () => {
  // Forgets the recorded calls but keeps the silent `tellUser`, which is set up once for all
  // tests.
  vi.clearAllMocks()
  installTestBlocs({ settings: new Settings() })
  await loadTexts('en')
  await page.viewport(400, 600)
})

const wordOf = (id: number) => Word.create({ id, leitner_id: 4, word: `word ${id}`, knowledge_status: 'learning' })
const show = (props: ComponentProps<typeof WordItems>) =>
  renderPages({
    '/home': () => (
      <ScrollArea>
        <WordItems {...props} />
      </ScrollArea>
    ),
  })

/** What the button says before and after a press. */
const knewIt = /^(I knew it|Known)$/

/**
 * The exact match keeps 'word 1' from also finding 'word 10' or 'word 19'.
 */
const row = (name: string) => page.getByRole('listitem').filter({ has: page.getByText(name, { exact: true }) })

it('renders only the row of the word that was judged', async () => {
  const read: number[] = []
  // An item reads the translation whenever it is drawn, so a getter that notes the id shows which
  // rows were rendered.
  const words = Array.from({ length: 20 }, (_, id) =>
    Object.defineProperty(wordOf(id), 'translation', {
      enumerable: true,
      get: () => {
        read.push(id)
        return 'واژه'
      },
    }),
  )
  Bloc.mainDataManager = { addKnowledgeBox: async () => ({ status: true }) } as never
  await show({ words })
  await expect.element(row('word 19')).toBeInTheDocument()
  const knew = row('word 2').getByRole('button', { name: knewIt })
  await knew.click()
  await expect.element(knew).toHaveAttribute('aria-pressed', 'true')
  // Drops the reads of the first drawing and of the press on word 2, so that what follows comes
  // from word 3 alone.
  read.length = 0
  await row('word 3').getByRole('button', { name: knewIt }).click()
  await expect.element(row('word 3').getByRole('button', { name: knewIt })).toHaveAttribute('aria-pressed', 'true')
  // A set, because a row may be drawn more than once for one press and reads the text twice each
  // time.
  expect(new Set(read)).toEqual(new Set([3]))
})

it('takes a tap just beside a small button for that button, not for the word', async () => {
  Bloc.mainDataManager = { addKnowledgeBox: async () => ({ status: true }) } as never
  const { stack } = await show({ words: [wordOf(1)] })
  for (const name of ['Difficult word', knewIt]) {
    const small = row('word 1').getByRole('button', { name })
    // Before the first frame is drawn, a finger meets nothing.
    await expect.element(small).toBeInViewport()
    const { x, bottom } = small.element().getBoundingClientRect()
    // Three pixels below the button's lower edge: outside its box, yet meant for it.
    await finger.tap({ x: x + 10, y: bottom + 3 })
    await expect.element(small).toHaveAttribute('aria-pressed', 'true')
  }
  // The word's link was not followed, or another page would be on top.
  expect(stack.top.address).toBe('/home')
})

it('sends three taps one by one while the first is on its way, and shows what counts when the second is refused', async () => {
  // Keeps the open requests in the order they were sent, so that the test can answer them one by
  // one.
  const answers: ((status: boolean) => void)[] = []
  const addKnowledgeBox = vi.fn(
    (_: { status?: string }) => new Promise(resolve => answers.push(status => resolve({ status }))),
  )
  Bloc.mainDataManager = { addKnowledgeBox } as never
  await show({ words: [wordOf(1)] })
  const knew = row('word 1').getByRole('button', { name: knewIt })
  // The three taps mean 'knew', 'learning' and 'knew' again; each shows at once, though no answer
  // has come.
  for (const isPressed of ['true', 'false', 'true']) {
    await knew.click()
    await expect.element(knew).toHaveAttribute('aria-pressed', isPressed)
    // Sooner the next one would be the second half of a double tap.
    await new Promise(resolve => setTimeout(resolve, 400))
  }
  // The later taps wait for the first answer instead of going out beside it.
  expect(addKnowledgeBox).toHaveBeenCalledTimes(1)
  answers[0]?.(true)
  await vi.waitFor(() => expect(addKnowledgeBox).toHaveBeenCalledTimes(2))
  answers[1]?.(false)
  // Leaves time for a third request, which would show up in the next check.
  await new Promise(resolve => setTimeout(resolve, 50))
  // The refused 'learning' leaves the word at 'knew', which the first answer settled and the third
  // tap asks for, so nothing more is sent.
  expect(addKnowledgeBox.mock.calls.map(([{ status }]) => status)).toEqual(['knew', 'learning'])
  await expect.element(knew).toHaveAttribute('aria-pressed', 'true')
  // The refusal goes unmentioned, as the button already shows what the last tap wanted.
  expect(tellUser).not.toHaveBeenCalled()
})

it.each([
  ['user', ['Move to a category', 'Start over', 'Report a problem', 'Delete']],
  ['shared', ['Start over', 'Report a problem']],
  [undefined, ['Start over', 'Report a problem']],
  [undefined, ['Word details', 'Start over', 'Report a problem'], true],
] as const)('offers what the backend allows in a box of type %s', async (type, commands, hasDetails?: boolean) => {
  // Without a type there is no box either, which stands for a page that doesn't know it.
  const box = type && Leitner.create({ id: 4, type })
  await show({ words: [wordOf(1)], box, hasDetails })
  await row('word 1').getByRole('button', { name: 'Show menu' }).click()
  await expect.element(page.getByRole('menu')).toBeVisible()
  // Compares the order too, not just which commands are there.
  expect(
    page
      .getByRole('menuitem')
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(commands)
  // Closes the menu so that it doesn't stay open into the next case.
  await userEvent.keyboard('{Escape}')
})
