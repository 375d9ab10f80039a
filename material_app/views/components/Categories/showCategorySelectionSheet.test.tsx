/*
 * Opens the sheet in a browser over a faked data manager, and checks what is sent on saving, how
 * pages are loaded and where a new category lands. `open` puts the fake in place before it draws
 * anything, then shows the sheet and waits for the dialog. It gives back `saved` still pending, to
 * be awaited after "save" was pressed. The box is 4 and the word 9 throughout, so the expected
 * calls begin with these.
 */
import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { Word } from 'shared/models/Word.ts'
import { expect, it, vi } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { showCategorySelectionSheet } from './showCategorySelectionSheet.tsx'

installTestBlocs()

const category = (id: number) => LeitnerCategory.create({ id, name: `Category ${id}` })
const perPage = 20

/** A box with so many categories, and a word in it. */
async function open(total: number, categoryIds: readonly number[] = [], calls: object = {}) {
  // How many rows fit decides when a further page is asked for, so the size is fixed.
  await browserPage.viewport(400, 700)
  const getLeitnerCategories = vi.fn(async (_: number, { page }: { page: number }) => {
    await new Promise(resolve => setTimeout(resolve, 100))
    const first = (page - 1) * perPage + 1
    // Of 45 categories, page 3 begins at 41 and holds min(20, 45 - 41 + 1) = 5. Page 4 would begin
    // at 61 and come to -15, which is raised to 0.
    const count = Math.max(0, Math.min(perPage, total - first + 1))
    return {
      status: true,
      data: {
        result: Array.from({ length: count }, (_, index) => category(first + index)),
        meta: { current_page: page, last_page: Math.ceil(total / perPage), per_page: perPage },
      },
    }
  })
  const syncWordCategories = vi.fn()
  // `calls` comes last, so a test can add to these or replace them.
  Bloc.mainDataManager = {
    getLeitnerCategories,
    syncWordCategories,
    ...calls,
  } as unknown as typeof Bloc.mainDataManager
  const { stack } = await renderPages({ '/home': () => <p>Words</p> })
  // Not awaited here: it settles only when the sheet closes.
  const saved = showCategorySelectionSheet(Word.create({ id: 9, leitner_id: 4, categories: categoryIds.map(category) }))
  await expect.element(browserPage.getByRole('dialog')).toBeVisible()
  return { stack, saved, getLeitnerCategories, syncWordCategories }
}

/**
 * Without `exact`, "Category 1" would also match "Category 10".
 */
const row = (name: string) => browserPage.getByRole('checkbox', { name, exact: true })
const save = browserPage.getByRole('button', { name: 'save' })

it('saves the ticked categories in their order, and stays open when that fails', async () => {
  const { stack, saved, syncWordCategories } = await open(3, [1, 3])
  await expect.element(row('Category 3')).toBeChecked()
  // Unticking 1 leaves [3], and 2 is added behind it, hence [3, 2] below.
  await browserPage.getByText('Category 1').click()
  await browserPage.getByText('Category 2').click()

  syncWordCategories.mockResolvedValue({ status: false })
  await save.click()
  await vi.waitFor(() => expect(syncWordCategories).toHaveBeenCalledExactlyOnceWith(4, 9, { categories: [3, 2] }))
  expect(stack.top.overlays).toHaveLength(1)

  // The same sheet is used for the second try, so the ticks have to outlast the failure.
  syncWordCategories.mockResolvedValue({ status: true, data: { id: 9 } })
  await save.click()
  expect(await saved).toBe('sync')
})

it('lets go of a category that turns out to be deleted, and saves without it', async () => {
  const { saved, syncWordCategories } = await open(3, [1, 3])
  await expect.element(row('Category 3')).toBeChecked()
  // Added to the fake that is in use, since the open sheet still needs its other calls.
  Object.assign(Bloc.mainDataManager, { deleteLeitnerCategory: async () => ({ status: true }) })
  await locator().categories.remove(category(3))
  await expect.element(row('Category 3')).not.toBeInTheDocument()
  syncWordCategories.mockResolvedValue({ status: true, data: { id: 9 } })
  await save.click()
  expect(await saved).toBe('sync')
  // The 3 was ticked when its category went, and is filtered out only on saving.
  expect(syncWordCategories).toHaveBeenCalledExactlyOnceWith(4, 9, { categories: [1] })
})

it('loads each further page once, as the reader comes near it', async () => {
  const { getLeitnerCategories } = await open(45)
  // Scrolling to the last row of a page brings the next one. Behind 45, the end of page 3, no
  // fourth may be asked for.
  for (const last of ['Category 20', 'Category 40', 'Category 45']) {
    await expect.element(row(last)).toBeInTheDocument()
    browserPage.getByText(last).element().scrollIntoView()
  }
  expect(getLeitnerCategories.mock.calls.map(([, { page }]) => page)).toEqual([1, 2, 3])
})

it('puts a new category first', async () => {
  Object.assign(features, { createCategory: async () => category(77) })
  const { getLeitnerCategories } = await open(2)
  // The rows must be there before "new" is pressed: an empty list would be begun again, which
  // makes a second request.
  await expect.element(row('Category 1')).toBeInTheDocument()
  await browserPage.getByRole('button', { name: 'new' }).click()
  await expect.element(browserPage.getByRole('checkbox').first()).toHaveAccessibleName('Category 77')
  expect(getLeitnerCategories).toHaveBeenCalledTimes(1)
})

it('takes no word out of a category into which another device has put it', async () => {
  const getLeitnerWord = async () => ({ status: true, data: Word.create({ id: 9, categories: [category(1)] }) })
  locator().words.clear()
  // What is known of the word is two minutes old and names no category, while the server already
  // has it in category 1. The sheet must read the word before it shows ticks.
  locator().words.noteAnswer([Word.create({ id: 9, categories: [] })], Date.now() - 120_000)
  const { saved, syncWordCategories } = await open(3, [], { getLeitnerWord })
  await expect.element(row('Category 1')).toBeChecked()
  await browserPage.getByText('Category 2').click()
  syncWordCategories.mockResolvedValue({ status: true, data: { id: 9 } })
  await save.click()
  expect(await saved).toBe('sync')
  // The 1 comes from the word that was read, the 2 from the click. Saving [2] alone would have
  // undone the other device's change.
  expect(syncWordCategories).toHaveBeenCalledExactlyOnceWith(4, 9, { categories: [1, 2] })
})
