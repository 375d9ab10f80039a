import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { LeitnerType } from 'shared/models/Leitner.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import WordInfoPage from './WordInfoPage.tsx'

/** The page as an address opens it that asks for the categories of the word. */
async function open(type: LeitnerType) {
  await loadTexts('en')
  installTestBlocs({ settings: {} })
  const getLeitner = vi.fn(async () => ({ status: true, data: { id: 4, type } }))
  Bloc.mainDataManager = {
    getLeitner,
    getLeitnerWord: async () => ({ status: true, data: { id: 9, word: 'sea', categories: [{ id: 1 }] } }),
    getLeitnerCategories: async () => ({ status: true, data: { result: [{ id: 1, name: 'Water' }] } }),
  } as unknown as typeof Bloc.mainDataManager
  const args = { leitnerId: 4, wordId: 9, isUserBox: true, opensCategories: true }
  const { stack } = await renderPages({
    '/home': () => <h1>Home</h1>,
    '/word': () => <WordInfoPage args={args} />,
    '/other': () => <h1>Other page</h1>,
  })
  void stack.open('/word?categorySelection=true')
  await expect.element(page.getByRole('heading', { name: 'sea' })).toBeInTheDocument()
  await vi.waitFor(() => expect(getLeitner).toHaveBeenCalled())
  return stack
}

it('opens the categories of a word in a box of the user, and only once', async () => {
  const stack = await open('user')
  await expect.element(page.getByRole('checkbox', { name: 'Water' })).toBeChecked()
  expect(stack.top.address).toBe('/word')
  await stack.back()
  void stack.open('/other')
  await expect.element(page.getByRole('heading', { name: 'Other page' })).toBeVisible()
  await stack.back()
  await expect.element(page.getByRole('heading', { name: 'sea' })).toBeVisible()
  expect(stack.top.overlays).toEqual([])
})

it('shows the word alone where somebody else has made the box', async () => {
  const stack = await open('shared')
  await page.getByRole('button', { name: 'menu' }).click()
  await expect.element(page.getByRole('dialog')).toHaveAccessibleName('Show menu')
  expect(stack.top.address).toBe('/word?categorySelection=true')
})
