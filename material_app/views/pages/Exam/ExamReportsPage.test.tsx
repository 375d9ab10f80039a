/*
 * Checks the page of results on a real stack of pages, since it takes its data from the page below
 * and not from props. One test has a result there and tries both ways on, the other has none and
 * expects to be sent back.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import ExamReportsPage from './ExamReportsPage.tsx'

const start = { startPointType: 'leitner', leitnerId: 7 }
/**
 * Three right answers of four make the 75 that the first test looks for.
 */
const result = { correctCount: 3, incorrectCount: 1, totalAnswered: 4, elapsed: 60 }
const heading = (name: string) => page.getByRole('heading', { name })

/** The page above an exam that keeps this. */
async function open(kept: object) {
  await loadTexts('en')
  installTestBlocs()
  const { stack } = await renderPages({
    '/box': () => <h1>Box</h1>,
    '/box/exam': () => <h1>Exam</h1>,
    '/box/exam/examReports': ExamReportsPage,
  })
  void stack.open('/box/exam', kept)
  // The exam must be in place before the next page opens, which looks once for what lies below it.
  await expect.element(heading('Exam')).toBeVisible()
  void stack.open('/box/exam/examReports')
  return stack
}

it('shows how the exam below went, and leads back to it or on to another one', async () => {
  const stack = await open({ ...start, result })
  await expect.element(page.getByText('75')).toBeInTheDocument()
  await page.getByRole('button', { name: 'End the exam' }).click()
  await expect.element(heading('Exam')).toBeVisible()

  // The exam below still keeps its result, so the page can be opened over it again.
  void stack.open('/box/exam/examReports')
  // Going on asks whether an exam can start; this answer allows it.
  Bloc.mainDataManager = { canStartExam: async () => ({ status: true, data: { words_count: 3 } }) } as never
  await page.getByRole('button', { name: 'Keep practising' }).click()
  await expect.element(heading('Exam')).toBeVisible()
  expect(stack.top).toMatchObject({ address: '/box/exam', extra: start })
})

it('leads to where the exam was begun while there is no result', async () => {
  const stack = await open(start)
  await expect.element(heading('Box')).toBeVisible()
  // Two steps up from /box/exam/examReports.
  expect(stack.top.address).toBe('/box')
})
