/*
 * Visits the pages of films, series and channels, and checks that they keep what a viewer chose or
 * reached: a season, a share watched, a rating, a place in a list. `visit` signs in with the
 * sample number and opens an address. What the pages show is compared with the catalogue of the
 * sandbox, from which the tests also take their ids. Failing and late answers are arranged with
 * `order` and `holdBack` before the step that asks for them.
 */
import type { Page } from 'playwright'
import { channels, series } from 'sandbox/world/catalogue.ts'
import { expect, it } from 'vitest'
import { button, holdBack, order, press, sampleNumber, useApp } from './app.ts'
import { given } from './backend.ts'
import { openPlayer } from './watch.ts'

const app = useApp()

const visit = (address: string) => openPlayer(app, { address, number: sampleNumber })

const heading = (page: Page, name: string) => page.getByRole('heading', { level: 2, name }).waitFor()
/**
 * The button bears the name of the present choice, so `from` must be what is shown now. A wrong
 * one would find no button.
 */
const choose = async (page: Page, from: string, to: string) => {
  await press(button(page, from))
  await press(page.getByRole('menuitemradio', { name: to }))
}

it('opens a link at its season and episode, and shows the season that was chosen last', async () => {
  const show = given(series[1])
  const [first, second] = [given(show.seasons[0]), given(show.seasons[1])]
  const page = await visit(`/home/series/${show.id}/seasons/${second.id}/episodes/${second.episodes[0]?.id}`)
  await page.getByRole('link', { name: 'Play S02E01' }).waitFor()
  const episode = (name: string) => page.getByRole('listitem').filter({ hasText: name })
  await episode('S02E01').waitFor()

  // The answer for the first season is held until the second is shown again. Arriving late, it
  // must not replace the list of the season that was chosen after it.
  const letFirstCome = await holdBack(page, `**/seasons/${first.id}/episodes*`)
  await choose(page, 'Season 2', 'Season 1')
  await choose(page, 'Season 1', 'Season 2')
  await episode('S02E01').waitFor()
  await letFirstCome()
  expect(await episode('S02E01').count()).toBe(1)
  expect(await episode('S01E01').count()).toBe(0)
})

it('shows how far an episode was watched, here and among what was watched last', async () => {
  const show = given(series[1])
  const page = await visit(`/home/series/${show.id}?seasonId=${show.seasons[1]?.id}`)
  // Reads the label of the first entry's picture that has a percent sign in its name. `parseInt`
  // below takes the number it begins with, 30 from '30%'. Without a label it gets NaN, which is
  // not above 25, so the poll goes on.
  const share = () => page.getByRole('listitem').first().getByRole('img', { name: '%' }).getAttribute('aria-label')
  await press(page.getByRole('link', { name: 'Watch', exact: true }).first())
  await page.waitForURL('**/videoPlayer/*')
  // The arrow keys move the place in the film, so it must be running first.
  await page.waitForFunction(() => {
    const video = document.querySelector<HTMLVideoElement>('main[data-layout] video')
    return (video?.currentTime ?? 0) > 0.5
  })
  for (let second = 0; second < 20; second++) await page.getByRole('slider').press('ArrowRight')
  await press(button(page, 'Back'))
  await heading(page, 'Everyday Laughs')
  // A reload asks the backend which episode comes next.
  expect(page.url()).toMatch(new RegExp(`/series/${show.id}$`))
  await expect.poll(async () => Number.parseInt((await share()) ?? '', 10)).toBeGreaterThan(25)
  const here = await share()
  // The season that was open stays, though the link has done its work.
  await page.reload()
  await button(page, 'Season 2').waitFor()
  await page.goto('/home/recentlyPlayed')
  // The whole label is compared, so both pages must give the same share.
  expect(await share()).toBe(here)
})

it('says that a title is gone, and shows one that comes after all', async () => {
  const page = await visit('/home/movies/9999')
  await page.getByRole('alert').waitFor()
  // The alert stands in place of the page: neither tabs nor a dialog may come with it.
  expect(await page.getByRole('tab').count()).toBe(0)
  expect(await page.getByRole('dialog').count()).toBe(0)

  await order(page, '**/video-box/movies/101', 'status=500')
  await page.goto('/home/movies/101')
  await page.getByRole('alert').waitFor()
  await order(page, '**/video-box/movies/101', '')
  await press(button(page, 'Try again'))
  await heading(page, 'The Night Train')
})

it('shows the stars that a viewer has given in place of the average', async () => {
  const page = await visit('/home/movies/101')
  await press(button(page, /^Rate this film: /))
  // Only the beginning is compared, as the name of the button may go on after the number.
  await press(page.getByRole('dialog').getByRole('button', { name: /^2/ }))
  await button(page, 'Rate this film: 2').waitFor()
})

it('keeps the place in each tab, and asks before it subscribes', async () => {
  const channel = given(channels[1])
  const page = await visit(`/home/channels/${channel.id}`)
  const video = page.getByRole('listitem').first()
  await press(video.getByRole('link', { name: 'Watch', exact: true }))
  await page.waitForURL('**/videoPlayer/*')
  await page.goBack()
  // The one that was watched stands above the list too.
  const rows = page.getByRole('listitem')
  await expect
    .poll(async () => (await page.getByRole('link', { name: 'Watch', exact: true }).count()) - (await rows.count()))
    .toBe(1)

  // What scrolls is the parent of the marked element, so the place is read and set there.
  const box = page.locator('[data-scroll-content]').locator('..')
  const scrollBoxTo = (place: number) => box.evaluate((box, place) => box.scrollTo(0, place), place)
  await scrollBoxTo(500)
  // `click` would scroll first, as if the bar were not on the screen. The bar follows in its own time.
  const placeIn = async (tab: string) => {
    const { x, y } = given(await page.getByRole('tab', { name: tab }).boundingBox())
    await page.mouse.click(x + 20, y + 10)
    return box.evaluate(({ scrollTop }) => scrollTop)
  }
  await expect.poll(() => placeIn('Information')).toBeLessThan(400)
  // Exactly 500, the place that was left, while the other tab had to show a place of its own.
  await expect.poll(() => placeIn('All videos')).toBe(500)

  await scrollBoxTo(0)
  // The channel starts out subscribed, so this first gives the subscription up. Only then is there
  // something to ask about.
  await press(button(page, 'Subscribed'))
  await press(button(page, 'Subscribe'))
  await press(button(page, 'No, thanks'))
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0)
  // That this button is still there shows that the refusal did not subscribe. The second time the
  // offer is accepted.
  await press(button(page, 'Subscribe'))
  await press(button(page, 'Notify me'))
  await button(page, 'Subscribed').waitFor()
})
