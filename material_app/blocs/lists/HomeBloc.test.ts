/*
 * Drives a real HomeBloc against a small paged backend and checks which calls it makes and what it
 * then shows. Sections are titled with the number of the call that brought them, so "genres 3"
 * means that genres came with the third answer. A test usually ends the boot and reads some pages
 * with `open`, begins to follow changes with `show`, then marks sections as stale and waits for
 * the new titles. The feed, the counter and the settings are shared by the tests and set again
 * before each one.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Section, type SectionType } from 'shared/models/Section.ts'
import { Series } from 'shared/models/Series.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { HomeBloc } from './HomeBloc.ts'

vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

/** The backend's page, two sections at a time: each section is titled with the number of the answer. */
let feed: readonly SectionType[]
let answers: number
const getHomeSections = vi.fn((page: number, types?: readonly SectionType[]) => {
  // Counts when the call is made, not when its answer arrives, so the titles tell the order of
  // asking even while two calls are on their way.
  answers++
  // The types are filtered before the pages are cut: a section asked for alone is on page 1,
  // wherever it stands in the feed.
  const shown = feed.filter(type => !types || types.includes(type))
  const result = shown
    .slice(page * 2 - 2, page * 2)
    .map(type => Section.fromJson({ type, title: String(answers), items: [] }))
  // Five sections make three pages, the last with one section. Result and meta are both taken from
  // the feed at the call, so a later change to the feed does not reach an answer already on its
  // way.
  const meta = { current_page: page, last_page: Math.ceil(shown.length / 2), per_page: 2 }
  return asCall(Promise.resolve({ status: true, data: { result, meta } }))
})
const toggleSeriesSubscription = vi.fn(async () => ({ status: true, data: { subscribe: true } }))
/**
 * The next call fails without running the backend above: the mock counts it as a call, but
 * `answers` stays as it was.
 */
const lose = () => getHomeSections.mockReturnValueOnce(asCall(Promise.reject(new CallFailure('timeout', ''))))

let endBoot: () => void
const settings = { locale: 'en' }
let home: HomeBloc
let hide = () => {}
const show = () => {
  // Ends the earlier subscription first. With two of them, one stale section could be read twice
  // and the numbers in the titles would shift.
  hide()
  hide = home.show()
}
const shown = () => home.items.map(({ type, title }) => `${type} ${title}`)

beforeEach(() => {
  answers = 0
  feed = ['genres', 'last_activity', 'moods', 'subscribed_content', 'top_rated']
  // Stays pending until a test calls `endBoot`, which holds back the first page.
  const boot = new Promise<void>(resolve => (endBoot = resolve))
  getHomeSections.mockClear()
  Bloc.mainDataManager = { getHomeSections, toggleSeriesSubscription } as never
  settings.locale = 'en'
  const connection = { waitForFirstBoot: () => boot }
  // Must come before the bloc is made, as its constructor reads the locale and clears the stale
  // sections. The token matters too: without one, subscriptions are not asked for.
  installTestBlocs({ settings, connection, user: { token: 'one' } })
  home = new HomeBloc()
})
afterEach(() => {
  hide()
  home.dispose()
})

async function open(pages: number): Promise<void> {
  endBoot()
  await vi.waitFor(() => expect(home.items).not.toEqual([]))
  // The first page comes by itself after the boot, so `open(2)` calls `loadNext` once.
  for (let page = 1; page < pages; page++) await home.loadNext()
}

it('waits for the boot answer before it asks for anything', async () => {
  await home.loadNext()
  expect(getHomeSections).not.toHaveBeenCalled()
  await open(1)
  expect(shown()).toEqual(['genres 1', 'last_activity 1'])
})

it('reads anew only what has changed elsewhere, and tries again at the next showing what did not come', async () => {
  await open(2)
  show()
  await locator().marks.toggle(Series.create({ id: 4 }), 'is_subscribed')
  await vi.waitFor(() => expect(shown()).toEqual(['genres 1', 'last_activity 1', 'moods 2', 'subscribed_content 3']))

  // The fourth call is lost and the section is kept as outdated. Nothing asks again until `show`
  // hands it back to the stale sections. That fifth call is titled 4, since the lost one was not
  // counted in `answers`.
  lose()
  locator().staleSections.add('last_activity')
  await vi.waitFor(() => expect(getHomeSections).toHaveBeenCalledTimes(4))
  await new Promise(resolve => setTimeout(resolve))
  expect(getHomeSections).toHaveBeenCalledTimes(4)
  show()
  await vi.waitFor(() => expect(shown()[1]).toBe('last_activity 4'))
})

it('keeps a section that came anew while the next page was on its way', async () => {
  await open(1)
  show()
  // Page 2 is asked for as call 2 and genres alone as call 3. The page must be added to the list
  // as it stands when it arrives, or genres would fall back to 1.
  const next = home.loadNext()
  locator().staleSections.add('genres')
  await next
  await vi.waitFor(() => expect(shown()).toEqual(['genres 3', 'last_activity 1', 'moods 2', 'subscribed_content 2']))
})

it('asks for missing subscriptions only after the last page', async () => {
  feed = ['genres', 'last_activity', 'moods']
  await open(1)
  show()
  expect(getHomeSections).toHaveBeenCalledTimes(1)
  // This answer is cut from three sections, before the feed grows, so the last page comes without
  // subscriptions and the bloc asks for them in call 3.
  const last = home.loadNext()
  // Only those who ask for them alone get them.
  feed = [...feed, 'subscribed_content']
  await last
  await vi.waitFor(() => expect(shown().at(-1)).toBe('subscribed_content 3'))
})

it('swaps all pages in one step when everything has changed, such as the language', async () => {
  await open(2)
  settings.locale = 'fa'
  // Each notification adds the list as it then stands, and the set drops repeats. The old list and
  // the new one make two; a half-swapped list would be one more.
  const steps = new Set<string>()
  home.subscribe(() => steps.add(shown().join()))
  show()
  await vi.waitFor(() => expect(steps.size).toBe(2))
  expect(shown()).toEqual(['genres 3', 'last_activity 3', 'moods 4', 'subscribed_content 4'])
})

it('is read anew after a link has laid another home page over it, which took the word of what had changed', async () => {
  await open(1)
  locator().staleSections.add('last_activity')
  // Its constructor clears the stale sections, and with them last_activity; its `dispose` marks
  // everything as stale. It is gone before its wait for the boot ends, so it asks for nothing, and
  // call 2 is the older page's.
  new HomeBloc().dispose()
  show()
  await vi.waitFor(() => expect(shown()).toEqual(['genres 2', 'last_activity 2']))
})

it('ends in the language that was chosen last', async () => {
  await open(1)
  show()
  settings.locale = 'fa'
  const refreshed = home.refreshHomeSections()
  // The refresh under way was begun for "fa". When it ends, the bloc compares that with the locale
  // of now, finds "en" and reads once more: call 3.
  settings.locale = 'en'
  await refreshed
  await vi.waitFor(() => expect(shown()).toEqual(['genres 3', 'last_activity 3']))
})

it('reads a section again that came while all were on their way: they may be older', async () => {
  await open(1)
  show()
  const refreshed = home.refreshHomeSections()
  // Call 2 reads everything and call 3 genres alone. As call 2 may hold older genres, the bloc
  // marks genres as stale again when the refresh ends, which makes call 4.
  locator().staleSections.add('genres')
  await refreshed
  await vi.waitFor(() => expect(shown()).toEqual(['genres 4', 'last_activity 2']))
})

it('adds a section that a newcomer gets only now, and reads on without missing one', async () => {
  feed = ['whats_new', 'trending_now', 'top_rated', 'only_in_tavik']
  await open(1)
  show()
  // Everything moves down by one: page 2 now holds trending_now and top_rated, page 3
  // only_in_tavik. Call 3 thus brings one section already shown, which must not appear twice.
  feed = ['last_activity', ...feed]
  locator().staleSections.add('last_activity')
  await vi.waitFor(() => expect(shown()).toEqual(['whats_new 1', 'trending_now 1', 'last_activity 2']))
  await home.loadNext()
  await home.loadNext()
  expect(shown().slice(3)).toEqual(['top_rated 3', 'only_in_tavik 4'])
})

it('waits with what friends earn until the page comes on which it has its place', async () => {
  feed = ['genres', 'last_activity', 'moods', 'affiliate_marketing', 'top_rated']
  await open(1)
  show()
  locator().staleSections.add('affiliate_marketing')
  // The section has been read alone but is not put at the end, as pages are still to come. It
  // appears with page 2, between moods and top_rated.
  await vi.waitFor(() => expect(getHomeSections).toHaveBeenCalledTimes(2))
  await home.loadNext()
  await home.loadNext()
  expect(home.items.map(({ type }) => type)).toEqual(feed)
})

it('is read once when the boot answer brings another language', async () => {
  settings.locale = 'fa'
  await open(1)
  show()
  // Gives a second read the time to begin, if the bloc still held the locale from before the boot.
  await new Promise(resolve => setTimeout(resolve))
  expect(getHomeSections).toHaveBeenCalledTimes(1)
})

it('has the subscriptions again after it was refreshed, where they come only to those who ask for them', async () => {
  feed = ['genres']
  await open(1)
  const all = getHomeSections.getMockImplementation()
  getHomeSections.mockImplementation((page, types) => {
    // Subscriptions come only to a call that names types. A refresh therefore loses them, and they
    // must be asked for again afterwards: calls 3 and 4.
    feed = types ? ['subscribed_content'] : ['genres']
    return all?.(page, types) as ReturnType<typeof getHomeSections>
  })
  show()
  await vi.waitFor(() => expect(shown()).toEqual(['genres 1', 'subscribed_content 2']))
  await home.refreshHomeSections()
  await vi.waitFor(() => expect(shown()).toEqual(['genres 3', 'subscribed_content 4']))
})

it('reads an empty answer again when the page shows again', async () => {
  const sections = feed
  feed = []
  // The list is still empty and not complete, so this showing neither refreshes nor subscribes.
  show()
  endBoot()
  await vi.waitFor(() => expect(home.isComplete).toBe(true))
  feed = sections
  expect(getHomeSections).toHaveBeenCalledOnce()
  show()
  await vi.waitFor(() => expect(home.items).toHaveLength(2))
})
