/*
 * Checks when pressing a button opens an exam, and what happens instead when there are no words or
 * the user has moved on. The data manager is replaced by one whose requests stay open until the
 * test answers them through `asked`. Each test can thus press, navigate and answer in an order of
 * its own choosing, then look at the page stack or the sheet.
 */
import { pushRoute } from 'material_app/router/navigation.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { startExam } from './startExam.tsx'

/** The questions that wait for an answer, by where the exam was started. */
const asked = new Map<string | undefined, (words?: number, allWords?: number) => void>()

beforeEach(async () => {
  // The tests find buttons and messages by their English text, so the texts must be there before
  // anything is rendered.
  await loadTexts('en')
  // One test waits until a source appears in this map. An entry left from an earlier test would
  // end that wait too soon.
  asked.clear()
  const canStartExam = ({ exam_source }: { exam_source?: string }) => {
    const answer = Promise.withResolvers()
    // Stores the way to answer instead of answering. Called without arguments, it leaves
    // `words_count` undefined and reports 40 words in all. A later request from the same source
    // replaces the entry.
    asked.set(exam_source, (words_count, all_words_count = 40) =>
      answer.resolve({ status: true, data: { words_count, all_words_count } }),
    )
    return asCall(answer.promise)
  }
  Bloc.mainDataManager = { canStartExam: vi.fn(canStartExam) } as unknown as typeof Bloc.mainDataManager
})

const open = () =>
  renderPages({
    '/leitnerRoot': () => 'Boxes',
    '/leitnerRoot/exam': () => 'Exam',
    '/leitnerRoot/tavikLeitners/7': () => 'Box 7',
    '/leitnerRoot/tavikLeitners/7/exam': () => 'Exam of box 7',
    '/leitnerRoot/leitnerBank': () => 'Ready-made',
  })

const box = '/leitnerRoot/tavikLeitners/7'

it('opens an exam only above the page where it was wanted, and a press elsewhere takes its place', async () => {
  const { stack } = await open()
  const { id } = stack.top
  // Not awaited: the call can't finish before its request is answered further down.
  void startExam({ startPointType: 'startLearning' }, id)
  void startExam({ startPointType: 'startLearning' }, id)
  // The second press has the same page and arguments while the first is still waiting, so it ends
  // before it asks anything.
  expect(Bloc.mainDataManager.canStartExam).toHaveBeenCalledOnce()

  void pushRoute(box)
  await expect.poll(() => stack.top.address).toBe(box)
  void startExam({ startPointType: 'leitner', leitnerId: 7 }, stack.top.id)
  // The older request is answered first, and with words. It still must not open an exam, as the
  // page it was asked for is no longer on top.
  asked.get('start_learning')?.(9)
  // Words that nobody has counted are not none.
  asked.get('leitner')?.()
  await expect.poll(() => stack.top.address).toBe(`${box}/exam`)
  // The arguments of the start travel with the route, so the exam page gets the box that was
  // pressed for.
  expect(stack.top.extra).toEqual({ startPointType: 'leitner', leitnerId: 7 })
})

it.each([
  ['to another page', box, () => pushRoute(box)],
  ['to a sheet', '/leitnerRoot', () => showAdaptiveDialog(() => 'Daily goal')],
])('opens nothing once the user has gone on %s', async (_, address, goOn) => {
  const { stack } = await open()
  const { top } = stack
  const started = startExam({ startPointType: 'startLearning' }, top.id)
  void goOn()
  // The answer must come after the move, or the exam would rightly open. The whole entry is
  // compared, not its address, because a sheet leaves the address as it was.
  await expect.poll(() => stack.top).not.toBe(top)
  asked.get('start_learning')?.(9)
  // Waits for the start to run to its end. Without this, the address would be checked before an
  // unwanted exam had its chance to open.
  await started
  expect(stack.top.address).toBe(address)
})

it.each([
  ['has no word yet', 0, 'There are no words here yet'],
  ['has learned everything', 40, 'All done here for today'],
])('leads on to ready-made boxes who %s', async (_, all, message) => {
  const { stack } = await open()
  void startExam({ startPointType: 'startLearning' }, stack.top.id)
  asked.get('start_learning')?.(0, all)
  // With 40 words but none to ask now, a second request looks for new words elsewhere. With no
  // words at all there is none: `all` is 0, the callback returns at once, and the optional call
  // below does nothing.
  await vi.waitFor(() => all && expect(asked.has('new_learning_words')).toBe(true))
  asked.get('new_learning_words')?.(0)
  const sheet = page.getByRole('dialog')
  await expect.element(sheet.getByText(message)).toBeVisible()
  await sheet.getByRole('button', { name: 'Ready-made Leitner boxes' }).click()
  await expect.poll(() => stack.top.address).toBe('/leitnerRoot/leitnerBank')
})

it('leaves it to the page of all boxes to show the ready-made ones', async () => {
  const { stack } = await open()
  const showAdminLeitner = vi.fn()
  void startExam({ startPointType: 'startLearning' }, stack.top.id, undefined, showAdminLeitner)
  // No words now and none in all, so the sheet follows from this one answer.
  asked.get('start_learning')?.(0, 0)
  await page.getByRole('button', { name: 'Ready-made Leitner boxes' }).click()
  expect(showAdminLeitner).toHaveBeenCalledOnce()
  // With a callback given, the button calls it and the page stays; without one, as in the test
  // above, it leads to the address of the ready-made boxes.
  expect(stack.top.address).toBe('/leitnerRoot')
})
