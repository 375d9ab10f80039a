/*
 * Tries rows, pagers, marks and section frames in a real browser, with real layout, scrolling and
 * focus. Each test renders small pages through renderPages, acts with mouse, keys, finger or
 * scrollLeft, and waits for what the reader would then find. The expected pixels and card counts
 * hold for the screen 400 wide that is set before each test. Where a backend answer is needed,
 * Bloc.mainDataManager is replaced by a stub after the page has rendered.
 */
import { locator } from 'material_app/start/locator.ts'
import { centreOf, finger } from 'material_app/testing/finger.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { currentScreen } from 'material_app/utils/responsive.ts'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Profiler } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { SelectionRow } from '../../pages/Home/SelectionRow.tsx'
import { MediaActions } from './MediaActions.tsx'
import { MediaCard } from './MediaCard.tsx'
import { MediaRow } from './MediaRow.tsx'
import { Pager } from './Pager.tsx'
import { SectionFrame } from './SectionFrame.tsx'

/**
 * Id, index and title agree, so films[1] is "Film 1" at /home/movies/1.
 */
const films = Array.from({ length: 30 }, (_, id) => Movie.create({ id, title: `Film ${id}`, duration: 100 }))
const film = films[1] as Movie

// The texts come before any page, because the tests find buttons by their English names.
beforeEach(async () => {
  installTestBlocs()
  await loadTexts('en')
  await page.viewport(400, 600)
  // The page hears of it a frame later, and renders again.
  await vi.waitFor(() => expect(currentScreen().width).toBe(400))
})

// Both rows show the same films, so one mark concerns two cards out of all that are drawn.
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
  // Forgets the first rendering, so that only what the mark causes is counted.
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
  // Exact, as "Film 1" is also part of "Film 10" to "Film 19".
  const link = page.getByRole('link', { name: 'Film 1', exact: true })
  await expect.element(link).toBeVisible()
  const row = link.element().closest('ul') as HTMLElement
  const mouse = (type: string, clientX: number) => {
    // 1 while the button is held, 0 for the release and the click. In dragScroll a move without a
    // pressed button ends the pull.
    const buttons = Number(/down|move/.test(type))
    const how = { clientX, clientY: 100, buttons, bubbles: true, cancelable: true, pointerType: 'mouse' }
    link.element().dispatchEvent(new PointerEvent(type, how))
  }
  mouse('pointerdown', 300)
  // The first move goes 10 pixels, past the 5 from which dragScroll takes it for a pull.
  for (const x of [290, 200, 60]) mouse('pointermove', x)
  mouse('pointerup', 60)
  // Sent in the same task as the release: dragScroll forgets the pull in a timeout, and a later
  // click would open the film.
  mouse('click', 60)
  // From 300 to 60 makes 240. The stop at two cards, 251, is only 11 away, so the row glides on to
  // it rather than back to the first card.
  expect(row.scrollLeft).toBe(240)
  expect(stack.top.address).toBe('/home')

  // It ends at a card: each takes 117 pixels and a gap.
  await vi.waitFor(() => expect(Math.round(row.scrollLeft)).toBe(251))
  await page.getByRole('link', { name: 'Film 3' }).click()
  await expect.element(page.getByText('About the film')).toBeVisible()
  await stack.back()
  // Only its presence is asked for, since at 251 the row has moved past Film 1.
  await expect.element(link).toBeInTheDocument()
  expect(Math.round(row.scrollLeft)).toBe(251)
})

it('draws further cards of a long row as the reader comes near them, and all that there is room for', async () => {
  const many = Array.from({ length: 200 }, (_, id) => Movie.create({ id, title: `Film ${id}` }))
  await renderPages({
    '/home': () => (
      <MediaRow title="Playlist" items={many}>
        {film => <MediaCard media={film} width={40} />}
      </MediaRow>
    ),
  })
  const row = page.getByRole('list')
  const count = () => row.getByRole('listitem').elements().length
  // The row is 400 wide, and as much again lies ready.
  await vi.waitFor(() => expect(count()).toBe(18))
  // Set up once the first 18 cards are laid out, so that only later growth moves the row.
  movesAsItGrows(row.element())
  row.element().scrollLeft = 480
  await vi.waitFor(() => expect(count()).toBe(30))
  // Further cards must not carry the reader away: a row that doesn't put its place back after
  // growing fails here.
  expect(row.element().scrollLeft).toBe(480)
})

/** As in Safari, which moves a row that snaps when it lays out what has come. */
function movesAsItGrows(row: Element): void {
  let width = row.scrollWidth
  // The browser's own accessor, kept because the property defined on this row hides it.
  const place = Object.getOwnPropertyDescriptor(Element.prototype, 'scrollLeft')
  Object.defineProperty(row, 'scrollLeft', {
    get() {
      // The shift comes with the first reading after the growth, by as many pixels as the row has
      // gained, before the value is returned.
      if (row.scrollWidth > width) row.scrollBy({ left: row.scrollWidth - width })
      width = row.scrollWidth
      return place?.get?.call(row)
    },
    // Without a setter, assigning scrollLeft in a module would throw.
    set: left => place?.set?.call(row, left),
  })
}

it('keeps a mark that was set in the moment in which its page was left', async () => {
  const { stack } = await renderPages({
    '/home': () => <MediaActions media={film} look="buttons" />,
    '/home/movies/1': () => <MediaActions media={film} look="tiles" />,
  })
  // Replaced by the promise's own resolve when the bookmark is toggled, so the test decides when
  // the backend answers.
  let arrive = (_answer: object) => {}
  const toggleBookmark = vi.fn(() => new Promise(resolve => (arrive = resolve)))
  Bloc.mainDataManager = { toggleBookmark } as never
  // markCommands names a mark the same whether it is set or not, so one locator serves both
  // states.
  const saved = page.getByRole('button', { name: 'Save for later' })
  await expect.element(saved).toHaveAttribute('aria-pressed', 'false')
  void stack.open('/home/movies/1')
  await page.getByText('Save', { exact: true }).click()
  // Leaves while the answer is still open; the first page must show the mark already.
  await stack.back()
  await expect.element(saved).toHaveAttribute('aria-pressed', 'true')
  arrive({ status: true })
  await vi.waitFor(() => expect(locator().marks.isToggling(film)).toBe(false))
  // Neither leaving the page nor coming back may send the request again.
  expect(toggleBookmark).toHaveBeenCalledExactlyOnceWith('movie', 1)
  await expect.element(saved).toHaveAttribute('aria-pressed', 'true')
})

it('shows the next one as soon as the reader wants it, and moves on alone only while nobody looks closer', async () => {
  await renderPages({
    '/home': () => (
      <>
        <Pager items={films.slice(0, 3)} label="For you" isRing share={0.5} hasDots hasArrows movesOnAfter={0.4}>
          {film => <MediaCard media={film} width="100%" />}
        </Pager>
        <p>Something else</p>
      </>
    ),
  })
  // The mouse has to be off the pager, which stands still under it.
  await page.getByText('Something else').hover()
  // The dot of the current slide. The dots are named in Persian digits, ۱ to ۳ for the three
  // films.
  const current = () => page.getByRole('region', { name: 'For you' }).element().querySelector('[aria-current]')
  const isAt = (place: string) => vi.waitFor(() => expect(current()?.getAttribute('aria-label')).toBe(place))
  await isAt('۲')
  await page.getByRole('button', { name: 'Previous' }).hover()
  const held = current()
  // Long enough for further turns, had the mouse not held it.
  await new Promise(resolve => setTimeout(resolve, 900))
  expect(current()).toBe(held)
  await page.getByRole('button', { name: '۳', exact: true }).click()
  await isAt('۳')
  // Being a ring, it goes from the third to the first, and with the left arrow back again.
  await userEvent.keyboard('{ArrowRight}')
  await isAt('۱')
  await userEvent.keyboard('{ArrowLeft}')
  await isAt('۳')
  // However long the page was busy since the key was pressed.
  const neighbours = page.getByRole('link', { name: 'Film 1' }).elements() as HTMLElement[]
  // A ring may hold the same film more than once; only a visible link can take the focus, which
  // then brings its slide forward.
  neighbours.find(link => link.checkVisibility({ visibilityProperty: true }))?.focus()
  await isAt('۲')
  await userEvent.keyboard('{ArrowRight}')
  await isAt('۳')
  expect(document.activeElement).toHaveAccessibleName(/Film 2/)
  ;(document.activeElement as HTMLElement).blur()
  // Focus and mouse must both be gone before it moves on alone, here from the third around to the
  // first.
  await page.getByText('Something else').hover()
  await isAt('۱')
  const slides = page.getByRole('region', { name: 'For you' }).element()
  // A resting finger holds it as the mouse did.
  await finger.hold({ ...centreOf(slides), y: slides.getBoundingClientRect().y + 20 }, async () => {
    const held = current()
    await new Promise(resolve => setTimeout(resolve, 900))
    expect(current()).toBe(held)
  })
})

it('takes the keyboard along however fast the arrow keys come, and draws what they reach', async () => {
  await renderPages({
    '/home': () => (
      <Pager items={films.slice(0, 25)} label="For you">
        {film => <MediaCard media={film} width="100%" />}
      </Pager>
    ),
  })
  // Slides out of view may be hidden from screen readers, and would not be found without
  // includeHidden.
  const link = (film: number) => page.getByRole('link', { name: `Film ${film}`, includeHidden: true })
  await expect.element(link(0)).toBeInViewport()
  link(0).element().focus()
  // Not made yet, so the keys themselves must bring it about.
  expect(link(20).query()).toBeNull()
  // Twenty presses without a pause lead from film 0 to film 20; none may be lost while a slide is
  // still moving.
  await userEvent.keyboard('{ArrowRight}'.repeat(20))
  await expect.element(link(20)).toBeInViewport()
  await expect.element(link(20)).toHaveFocus()
})

it('widens the item to which the reader scrolls, and makes further ones in time', async () => {
  await renderPages({
    '/home': () => (
      <SelectionRow items={films.slice(0, 25)}>
        {(film, isSelected) => <p>{isSelected ? `${film?.title} is new` : film?.title}</p>}
      </SelectionRow>
    ),
  })
  await expect.element(page.getByText('Film 0 is new')).toBeVisible()
  const row = page.getByText('Film 0 is new').element().closest('[class*=row]') as HTMLElement
  const made = () => page.getByText(/^Film/).all().length
  expect(made()).toBe(10)
  // 610, which is 30 short of where item 5 begins at 640, yet nearer to it than to item 4 at 512.
  row.scrollLeft = 5 * 128 - 30
  await expect.element(page.getByText('Film 5 is new')).toBeVisible()
  expect(made()).toBe(20)
  row.scrollLeft = 1_000_000
  await expect.element(page.getByText('Film 24 is new')).toBeVisible()
  // The browser cuts the huge value down to the end of the row, which is just where the last item
  // begins: 24 × 128 = 3072.
  expect([made(), row.scrollLeft]).toEqual([25, 24 * 128])
})

it('tells once that a section was seen, also one that is longer than the screen', async () => {
  const seen: string[] = []
  await renderPages({
    '/home': () => (
      <div data-testid="page" style={{ height: 600, overflow: 'auto' }}>
        {['Stories', 'Genres', 'Moods'].map((title, index) => (
          <SectionFrame key={title} title={title} onSeen={() => seen.push(title)}>
            <div style={{ height: index === 1 ? 3000 : 400 }} />
          </SectionFrame>
        ))}
      </div>
    ),
  })
  await vi.waitFor(() => expect(seen).toEqual(['Stories']))
  const box = page.getByTestId('page').element()
  // 1500 lies inside the section of 3000, with neither of its ends on the screen of 600. The
  // second visits to Stories and Genres must add nothing.
  for (const [place, title] of [
    [1500, 'Genres'],
    [0, 'Stories'],
    [1500, 'Genres'],
    [9999, 'Moods'],
  ] as const) {
    box.scrollTop = place
    await vi.waitFor(() => expect(seen).toContain(title))
    // For a section seen before, the wait above passes at once; this leaves time for a wrong
    // second report to show.
    await new Promise(resolve => setTimeout(resolve, 100))
  }
  expect(seen).toEqual(['Stories', 'Genres', 'Moods'])
})
