import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { startExam } from './startExam.tsx'

it('shows ready-made boxes to somebody who wants to learn and has no word yet', async () => {
  await loadTexts('en')
  const canStartExam = async () => ({ status: true, data: { words_count: 0, all_words_count: 0 } })
  Bloc.mainDataManager = { canStartExam } as unknown as typeof Bloc.mainDataManager
  const { stack } = await renderPages({ '/leitnerRoot': () => 'Boxes', '/leitnerRoot/leitnerBank': () => 'Ready-made' })
  void startExam({ startPointType: 'startLearning' })
  await page.getByRole('dialog').getByRole('button', { name: 'Ready-made word boxes' }).click()
  await expect.poll(() => stack.top.address).toBe('/leitnerRoot/leitnerBank')
})
