/*
 * Runs WordInfoPage in a browser against a stubbed data manager, to check what its menu offers,
 * when the categories open by themselves and how the heading shares its row. One helper prepares
 * texts, blocs and answers and goes to the word; another opens the menu and reads its entries. The
 * page's arguments are the same in all tests: what differs is the type of box that the backend
 * reports, and the word.
 */
import { features } from 'material_app/start/features.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { LeitnerType } from 'shared/models/Leitner.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import WordInfoPage from './WordInfoPage.tsx'

/** The page as an address opens it that asks for the categories of the word. */
async function open(type: LeitnerType, word = {}) {
  // The tests find buttons and entries by their English labels, so the texts have to be there
  // before anything renders.
  await loadTexts('en')
  installTestBlocs({ settings: {} })
  Object.assign(features, { report: async () => true })
  // A spy, so that the helper can wait until the box has been asked for.
  const getLeitner = vi.fn(async () => ({ status: true, data: { id: 4, type } }))
  Bloc.mainDataManager = {
    getLeitner,
    // The fields of a test are spread last, so they replace the defaults, such as the word 'sea'.
    getLeitnerWord: async () => ({ status: true, data: { id: 9, word: 'sea', categories: [{ id: 1 }], ...word } }),
    // Id 1 is among the word's own categories too, which is why 'Water' is expected to be checked.
    getLeitnerCategories: async () => ({ status: true, data: { result: [{ id: 1, name: 'Water' }] } }),
  } as unknown as typeof Bloc.mainDataManager
  // Both flags stay true even for a 'shared' box, so those tests show that the reported type has
  // the last word.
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

/** What can be done with the word. */
async function options() {
  await page.getByRole('button', { name: 'More options' }).click()
  const items = page.getByRole('dialog').getByRole('listitem')
  // Reading elements() doesn't wait, so the first entry has to be visible before the list is
  // taken.
  await expect.element(items.first()).toBeVisible()
  return items.elements().map(({ textContent }) => textContent)
}

it('opens the categories of a word in a box of the user, and only once', async () => {
  const stack = await open('user')
  await expect.element(page.getByRole('checkbox', { name: 'Water' })).toBeChecked()
  // Opening the categories has taken the query off the address.
  expect(stack.top.address).toBe('/word')
  // This step back closes the categories. The one after '/other' returns to the word, where they
  // must stay shut.
  await stack.back()
  void stack.open('/other')
  await expect.element(page.getByRole('heading', { name: 'Other page' })).toBeVisible()
  await stack.back()
  await expect.element(page.getByRole('heading', { name: 'sea' })).toBeVisible()
  expect(stack.top.overlays).toEqual([])
  const own = ['Move to a category', 'Remove from your Leitner box']
  expect(await options()).toEqual([...own, 'Start over', 'Report a problem'])
})

it('shows the word alone where somebody else has made the box, with what can be done there', async () => {
  const stack = await open('shared')
  expect(await options()).toEqual(['Start over', 'Report a problem'])
  // The query stays, since it is only taken off when the categories open, and that needs the type
  // 'user'.
  expect(stack.top.address).toBe('/word?categorySelection=true')
})

it('leaves a long word its place beside a long part of speech', async () => {
  await page.viewport(360, 560)
  // A 'shared' box keeps the categories shut, so nothing lies over the two texts that are
  // measured.
  await open('shared', { word: 'sea, as far as anybody is concerned', type: 'idiom (informal, chiefly British)' })
  const [word, type] = [page.getByRole('heading', { name: 'sea' }), page.getByText('idiom')]
  const widthOf = (part: typeof word) => part.element().getBoundingClientRect().width
  expect(widthOf(word)).toBeGreaterThan(widthOf(type))
})
