/*
 * Checks where the add button really lies on a small screen, which only a browser with real layout
 * can tell. One page has tabs and a list far longer than the screen, the other a single line of
 * text.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { AddButton } from './AddButton.tsx'

/**
 * The head of 500 pixels and the list of 900 cannot fit into the 640 of the viewport, so most of
 * the list starts out of sight.
 */
const Box = () => (
  <TabbedPage
    title="Food"
    head={<div style={{ height: 500 }} />}
    tabs={{
      words: {
        label: 'Words',
        content: <div style={{ height: 900 }} />,
        floating: <AddButton onTap={() => undefined} />,
      },
      categories: { label: 'Categories', content: 'None' },
    }}
    first="words"
  />
)

it('is whole on small phones while the list is still below the screen, and lies over the tabs', async () => {
  await page.viewport(360, 640)
  const { screen } = await renderPages({ '/box': Box })
  // Ties the page to the height of the screen, so that it does not simply grow with its content.
  screen.container.style.height = '100vh'
  const button = page.getByRole('button', { name: 'add', exact: true })
  await expect.element(button).toBeInViewport({ ratio: 1 })
  // The point tested is the middle of the button, 4 pixels below its top: with x = 280 and a width
  // of 56 that is 308 across. `contains` also accepts the button itself.
  const { x, y, width } = button.element().getBoundingClientRect()
  // Its upper edge is what the tabs would cover.
  expect(button.element().contains(document.elementFromPoint(x + width / 2, y + 4))).toBe(true)
})

const Category = () => (
  <SliverPage title="Fruit">
    One word
    <AddButton onTap={() => undefined} />
  </SliverPage>
)

it('stands in the corner of a page that is shorter than the screen', async () => {
  await page.viewport(360, 640)
  const { screen } = await renderPages({ '/category': Category })
  screen.container.style.height = '100vh'
  const button = page.getByRole('button', { name: 'add', exact: true })
  // That is 624, or 16 pixels above the lower edge. It is polled because the layout may still be
  // settling after the change of height.
  await expect.poll(() => button.element().getBoundingClientRect().bottom).toBe(640 - 16)
})
