/*
 * Checks the folding description in a browser: by itself, inside a row that plays when pressed,
 * and in areas that scroll. `show` puts the content of each test on a page at `/home`, in a scroll
 * area 600 pixels high. The tests then press the buttons by their English names and measure the
 * laid out text, so both the loaded texts and the real sizes matter.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { MediaListRow } from '../Media/MediaListRow.tsx'
import { ScrollArea } from '../Pages/ScrollArea.tsx'
import { WindowedList } from '../Pages/WindowedList.tsx'
import { ExpandableDescription } from './ExpandableDescription.tsx'

beforeEach(async () => {
  installTestBlocs()
  await loadTexts('en')
})

const show = (content: ReactNode) =>
  renderPages({
    '/home': () => (
      <div style={{ height: 600 }}>
        <ScrollArea>{content}</ScrollArea>
      </div>
    ),
  })

/**
 * The blank ends are there to be trimmed. What remains is a heading, an empty line and nine
 * chapters: 1 + 1 + 9 = 11 lines.
 */
const chapters = `\n\nWords for the kitchen\n\n${Array.from({ length: 9 }, (_, i) => `0${i}:00 Part ${i}`).join('\n')}\n \n`
/**
 * Nowhere in the 200 letters is there a space to break at, so a line has to be broken within the
 * word.
 */
const link = `https://example.org/${'a'.repeat(200)}`

const place = () => page.getByTestId('place').element() as HTMLElement
/**
 * Holds only with the line height of 20 pixels that the test sets: 220 pixels are 11 lines.
 * Without a paragraph it gives 0, which no case expects.
 */
const lines = () => (place().querySelector('p')?.clientHeight ?? 0) / 20

it.each([
  ['all lines of a text that stands nowhere else', chapters, undefined, 11],
  ['a few of one that does', chapters, 5, 5],
  ['a link without a space', link, 3, 3],
])('unfolds %s, and folds it again', async (_, text, maxLines, opened) => {
  await show(
    <div data-testid="place" style={{ width: 300, lineHeight: '20px' }}>
      <ExpandableDescription text={text} maxLines={maxLines} />
    </div>,
  )
  await page.getByRole('button', { name: 'More' }).click()
  expect(lines()).toBe(opened)
  // A link that isn't broken would make the content wider than its box of 300 pixels.
  expect(place().scrollWidth).toBe(300)
  await page.getByRole('button', { name: 'Less' }).click()
  expect(lines()).toBe(1)
})

it('offers no more than there is', async () => {
  await show(
    <div data-testid="place">
      <ExpandableDescription text=" Bread " />
      <ExpandableDescription text={' \n '} />
    </div>,
  )
  // Waits a frame, so that a button which appears only after layout would be seen by the checks
  // below.
  await new Promise(requestAnimationFrame)
  expect(place().textContent).toBe('Bread')
  // The text of nothing but white space renders no element at all, which leaves that of "Bread".
  expect(place().childElementCount).toBe(1)
})

it('does not play the video whose description is read', async () => {
  const play = vi.fn()
  await show(
    <MediaListRow media={{ title: 'Soup' }} href={null} onPress={play}>
      <ExpandableDescription text={chapters} />
    </MediaListRow>,
  )
  await page.getByRole('button', { name: 'More' }).click()
  await expect.element(page.getByRole('button', { name: 'Less' })).toBeVisible()
  // While it is open the text takes the press itself. Once folded, the same press reaches the row,
  // and the single call at the end proves that none of the three presses before it played
  // anything.
  await page.getByText('Words for the kitchen').click()
  expect(play).not.toHaveBeenCalled()
  await page.getByRole('button', { name: 'Less' }).click()
  // The link lies over it.
  await page.getByText('Words for the kitchen').click({ force: true })
  expect(play).toHaveBeenCalledOnce()
})

it('keeps the top of a text where it is when it is unfolded just after scrolling', async () => {
  await page.viewport(400, 600)
  await show(
    <>
      <WindowedList items={Array.from({ length: 40 }, (_, id) => id)} itemKey={id => id}>
        {id => (
          <div data-testid={id}>
            <ExpandableDescription text={chapters} />
          </div>
        )}
      </WindowedList>
      <div style={{ height: 5000 }} />
    </>,
  )
  const row = page.getByTestId('9')
  await expect.element(row).toBeInTheDocument()
  const area = row.element().closest('[data-scroll-content]')?.parentElement
  area?.scrollTo(0, 250)
  // The scroll event comes with a later frame, so there is still time to listen for it after
  // `scrollTo`.
  await new Promise(resolve => area?.addEventListener('scroll', resolve, { once: true }))
  const top = () => row.element().getBoundingClientRect().top
  const before = top()
  // Sent straight to the button, because a click through `page` may first wait or scroll, and the
  // unfolding must follow at once.
  row
    .getByRole('button')
    .element()
    .dispatchEvent(new MouseEvent('click', { bubbles: true }))
  await expect.element(row.getByRole('button', { name: 'Less' })).toBeInTheDocument()
  // Gives the list a few frames for late corrections, which could still move the row.
  for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame)
  expect(top()).toBe(before)
})

it('keeps the row of a long text in sight when it is folded', async () => {
  await page.viewport(400, 600)
  await show(
    // Some browsers don't keep the place by themselves.
    <div style={{ overflowAnchor: 'none' }}>
      <ExpandableDescription text={chapters.repeat(20)} />
      <div style={{ height: 5000 }} />
    </div>,
  )
  await page.getByRole('button', { name: 'More' }).click()
  const less = page.getByRole('button', { name: 'Less' })
  // Folding takes away hundreds of lines above this button. With 5000 pixels still below, the area
  // could stay scrolled far down, and the row would be out of sight above it.
  less.element().scrollIntoView({ block: 'center' })
  await less.click()
  await expect.element(page.getByRole('button', { name: 'More' })).toBeInViewport()
})
