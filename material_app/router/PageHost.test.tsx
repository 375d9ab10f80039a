import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { renderPages } from '../testing/renderPages.tsx'
import { loadTexts } from '../utils/texts.ts'

function Broken(): never {
  throw new Error('no such file')
}

it('reports a page that breaks, offers to try again, and keeps the others', async () => {
  await loadTexts('en')
  const report = vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const { stack } = await renderPages({ '/home': () => <h1>Home</h1>, '/home/film': Broken })
  stack.open('/home/film')
  await expect.element(page.getByRole('button', { name: 'Try again' })).toBeVisible()
  expect(report).toHaveBeenCalledExactlyOnceWith(new Error('no such file'))
  await stack.back()
  await expect.element(page.getByRole('heading', { name: 'Home' })).toBeVisible()
})
