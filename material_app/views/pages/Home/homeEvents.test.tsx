/*
 * Renders several home sections in a real browser, presses their items and compares everything the
 * analytics received with one ordered list. The sections share one `events` object, and a spy
 * takes the place of the analytics client. The order of the presses matters, since the final
 * comparison covers names, ids, types, titles and sequence together.
 */
import { productAnalytics } from 'material_app/repositories/productAnalytics.ts'
import { features } from 'material_app/start/features.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { LastActivityItem } from 'shared/models/LastActivityItem.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode, Series } from 'shared/models/Series.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { WatchItYetSlider } from '../../components/VideoSections/WatchItYetSlider.tsx'
import { AddLeitnerToPlayerSlider } from './AddLeitnerToPlayerSlider.tsx'
import { LastActivityCard } from './LastActivityCard.tsx'
import { SubscribedContentSlider } from './SubscribedContentSlider.tsx'
import { sectionEvents } from './sectionEvents.ts'

const box = Leitner.create({ id: 6, type: 'user', name: 'Kitchen', added_to_player: true })
/**
 * The ids differ so that the result shows which one was sent: the poster has to report episode 9,
 * not series 3, while the title remains that of the series.
 */
const series = Series.create({
  id: 3,
  title: 'Harbour',
  featured_episode: Episode.create({ id: 9, series_id: 3, season_id: 4 }),
})
const events = sectionEvents({ type: 'none', title: 'Section' }, 1)

const Home = () => (
  <>
    <LastActivityCard item={LastActivityItem.create({ id: 5, type: 'leitner', name: 'Sea words' })} events={events} />
    <AddLeitnerToPlayerSlider title="Boxes" data={[box]} events={events} />
    <SubscribedContentSlider
      title="New"
      data={[{ name: 'series', title: 'Series', items: [series] }]}
      events={events}
    />
    <WatchItYetSlider title="Seen these?" data={[Movie.create({ id: 8, title: 'Lights' })]} />
  </>
)

it('tells the statistics what was pressed, by the name of what opens', async () => {
  // The buttons are looked up by their English names, so the texts have to be there before the
  // page is drawn.
  await loadTexts('en')
  const capture = vi.fn()
  vi.spyOn(productAnalytics, 'isOn').mockReturnValue(true)
  // The callback runs at once with an object that has nothing but `capture`, so every event ends
  // up in the spy.
  vi.spyOn(productAnalytics, 'use').mockImplementation(use => use({ capture } as never))
  Bloc.mainDataManager = { removeLeitnerFromPlayer: async () => ({ status: false }) } as never
  installTestBlocs({ user: { user: undefined } })
  Object.assign(features, { startExam: async () => undefined })
  await renderPages({ '/home': Home })
  // Boils each call down to four values. An event with an `action` is listed by it, as in `play`;
  // one without is listed by its own name, as in `LastActivityItemPressed`.
  const told = () =>
    capture.mock.calls.map(([name, about]) => [about.action ?? name, about.item_id, about.item_type, about.item_title])

  await page.getByRole('button', { name: 'Continue' }).click()
  // Where nothing else lies over the picture.
  const cover = document.querySelector('button[aria-hidden]')?.getBoundingClientRect() ?? new DOMRect()
  // The point lies in the middle of the cover's width, 20 pixels below its upper edge.
  // `elementFromPoint` gives the topmost element there, as a real press would meet it.
  const picture = document.elementFromPoint(cover.x + cover.width / 2, cover.y + 20)
  // React listens at the root of the page, so the event has to bubble to be noticed.
  picture?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
  await page
    .getByRole('button', { name: /remove from/i })
    .first()
    .click()
  // It has no mood.
  const suggested = page.getByRole('link', { name: 'Lights' })
  // Keeps the browser from following the link, as the series is still to be pressed on this page.
  // `once` takes the listener away after that click.
  suggested.element().addEventListener('click', event => event.preventDefault(), { once: true })
  await suggested.click()
  await page.getByRole('link', { name: /Harbour/ }).click()
  // Repeats the comparison until it holds or time runs out, as events may arrive after the click
  // has returned. The first four lines are two presses with two events each. The film with id 8 is
  // missing from the list, so its press must report nothing.
  await vi.waitFor(() =>
    expect(told()).toEqual([
      ['LastActivityItemPressed', '5', 'leitner', undefined],
      ['play', '5', 'leitner', 'Sea words'],
      ['LastActivityItemPressed', '5', 'leitner', undefined],
      ['open_cover', '5', 'leitner', 'Sea words'],
      ['remove_from_player', '6', undefined, 'Kitchen'],
      ['TopRatedSliderItemV2Pressed', '9', 'episode', undefined],
      ['open', '9', 'episode', 'Harbour'],
    ]),
  )
})
