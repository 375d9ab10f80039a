import { Profiler } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { renderPages } from '../../../testing/renderPages.tsx'
import { forgetUserRecords, locator } from '../../../utils/locator.ts'
import { loadTexts } from '../../../utils/texts.ts'
import { MediaCard } from './MediaCard.tsx'
import { MediaRow } from './MediaRow.tsx'

const films = Array.from({ length: 30 }, (_, id) => Movie.create({ id, title: `Film ${id}`, duration: 100 }))
const film = films[1] as Movie

beforeEach(async () => {
  forgetUserRecords()
  await loadTexts('en')
  await page.viewport(400, 600)
})

it('renders only the cards of the media that was marked, in every row', async () => {
  const rendered: string[] = []
  await renderPages({
    '/home': () =>
      ['new', 'best'].map(row => (
        <MediaRow key={row} title={row} items={films}>
          {film => (
            <Profiler id={`${row} ${film?.id}`} onRender={id => rendered.push(id)}>
              <MediaCard media={film} />
            </Profiler>
          )}
        </MediaRow>
      )),
  })
  await expect.element(page.getByText('Film 2').first()).toBeVisible()
  rendered.length = 0
  Bloc.mainDataManager = { toggleMovieWatched: async () => ({ status: true }) } as never
  await locator().marks.toggle(film, 'is_watched')
  await vi.waitFor(() => expect(rendered.toSorted()).toEqual(['best 1', 'new 1']))
})

it('follows the mouse without opening what lies under it, and stands there again after another page', async () => {
  const { stack } = await renderPages({
    '/home': () => (
      <MediaRow title="New" items={films}>
        {film => <MediaCard media={film} />}
      </MediaRow>
    ),
    '/home/movies/3': () => <p>About the film</p>,
  })
  const link = page.getByRole('link', { name: 'Film 1', exact: true })
  await expect.element(link).toBeVisible()
  const row = link.element().closest('ul') as HTMLElement
  const mouse = (type: string, clientX: number) =>
    link
      .element()
      .dispatchEvent(
        new PointerEvent(type, { clientX, clientY: 100, bubbles: true, cancelable: true, pointerType: 'mouse' }),
      )
  mouse('pointerdown', 300)
  for (const x of [290, 200, 60]) mouse('pointermove', x)
  mouse('pointerup', 60)
  mouse('click', 60)
  expect(row.scrollLeft).toBe(240)
  expect(stack.top.address).toBe('/home')

  // It ends at a card: each takes 117 pixels and a gap.
  await vi.waitFor(() => expect(Math.round(row.scrollLeft)).toBe(251))
  await page.getByRole('link', { name: 'Film 3' }).click()
  await expect.element(page.getByText('About the film')).toBeVisible()
  await stack.back()
  await expect.element(link).toBeInTheDocument()
  expect(Math.round(row.scrollLeft)).toBe(251)
})
