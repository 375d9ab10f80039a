/*
 * Drives the date picker in a browser page, through the same call that an app makes, and checks
 * the text of the date it resolves with. Each case that opens a picker does so with `open`, works
 * it by scrolling, keys or clicks, and ends with `confirm`, which presses Set and hands back the
 * answer. Wheels are read by their spoken value, the month by its marked day.
 */
import { I18nProvider } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Datewell } from './Datewell.tsx'

interface Options {
  readonly initialDate?: string
  readonly isPersian?: boolean
  readonly isMobile?: boolean
  readonly lastDate?: string
}

/** Opens a picker and gives what it is closed with. */
async function open({
  initialDate = '2025-03-20',
  isPersian = true,
  isMobile = true,
  lastDate = '2026-06-30',
}: Options) {
  // Hears the answer of the picker. A call with undefined means that it was closed without a date,
  // which is not the same as no call yet.
  const closed = vi.fn()
  let screen: Awaited<ReturnType<typeof render>> | undefined
  document.documentElement.dir = isPersian ? 'rtl' : 'ltr'
  Datewell.pickDate({
    initialDate,
    firstDate: '1940-01-01',
    lastDate,
    isPersian,
    isMobile,
    confirmText: 'Set',
    cancelText: 'Cancel',
    // The promise stays open until the picker calls its close function, so `pickDate` is not
    // awaited here: the test has to work the picker first.
    show: picker =>
      new Promise(resolve => {
        // The page around the picker is in English even for the Persian cases, so the picker has
        // to bring its own locale.
        void render(<I18nProvider locale="en-US">{picker(resolve)}</I18nProvider>).then(shown => {
          screen = shown
        })
      }),
  }).then(closed)
  await expect.element(page.getByRole('button', { name: 'Set' })).toBeVisible()
  const confirm = async () => {
    await page.getByRole('button', { name: 'Set' }).click()
    await vi.waitFor(() => expect(closed).toHaveBeenCalled())
    await screen?.unmount()
    return closed.mock.lastCall?.[0]
  }
  return { closed, confirm }
}

/**
 * A wheel is found by its label. Its value is the text of the item in the middle, not the index
 * that `aria-valuenow` holds.
 */
const wheel = (name: string) => page.getByRole('spinbutton', { name })
const value = (name: string) => wheel(name).element().getAttribute('aria-valuetext')

async function turn(name: string, key: string): Promise<void> {
  // Focused by script, since a click would land on an item and turn the wheel to it.
  wheel(name).element().focus()
  await userEvent.keyboard(key)
}

it('turns 30 Esfand of a leap year into the 29th of the next one', async () => {
  const { confirm } = await open({ initialDate: '2025-03-20' })
  expect(['سال', 'ماه', 'روز'].map(value)).toEqual(['1403', 'اسفند', '30'])
  // The wheel still wants day 30, but Esfand 1404 has 29 days, so the date shown is 29 Esfand,
  // which is 2026-03-20.
  await turn('سال', '{ArrowUp}')
  expect(['سال', 'ماه', 'روز'].map(value)).toEqual(['1404', 'اسفند', '29'])
  expect(await confirm()).toBe('2026-03-20')
})

it('gives what the wheels show, also while one still turns, and nothing after the last date', async () => {
  const { confirm } = await open({ initialDate: '2025-01-31', isPersian: false, lastDate: '2025-04-10' })
  // Scrolled directly, as a finger would do it: 44 pixels are one item, so 44 is February and 44 *
  // 11 is December.
  const months = wheel('Month').element()
  // Turned on in the moment in which it would come to rest.
  const turnOn = () => setTimeout(() => (months.scrollTop = 44 * 11), 120)
  // Capturing puts this listener ahead of the wheel's own, so its timer of 120 ms is set before
  // the wheel's equally long one. The wheel then finds itself elsewhere when it wants to rest, and
  // has to go on turning instead of jumping back.
  months.addEventListener('scroll', turnOn, { capture: true, once: true })
  months.scrollTop = 44
  await expect.poll(() => value('Month')).toBe('February')
  expect(value('Day')).toBe('28')
  // December 31 lies after the last date, so April 10 shows. Only at rest does the wheel itself
  // move back to April, at 44 * 3.
  await expect.poll(() => value('Month')).toBe('April')
  await expect.poll(() => months.scrollTop).toBe(44 * 3)
  // End asks for April 30, which the range cuts to the 10th again.
  await turn('Day', '{End}')
  expect(value('Day')).toBe('10')
  expect(await confirm()).toBe('2025-04-10')
})

it('keeps the day that a month on the way lacks, until another wheel is turned', async () => {
  const { confirm } = await open({ initialDate: '2024-12-31', isPersian: false, lastDate: '2026-03-10' })
  const shown = () => ['Year', 'Month', 'Day'].map(value)
  const months = wheel('Month').element()
  months.scrollTop = 44
  await expect.poll(shown).toEqual(['2024', 'February', '29'])
  months.scrollTop = 0
  await expect.poll(shown).toEqual(['2024', 'January', '31'])
  // Its own way back to the middle turns no wheel.
  await turn('Month', '{End}')
  // December 31 of 2026 is wanted and March 10 shows. One year back the wanted day fits again,
  // because the same wheel is still being turned.
  await turn('Year', '{End}')
  expect(shown()).toEqual(['2026', 'March', '10'])
  await turn('Year', '{ArrowDown}')
  expect(shown()).toEqual(['2025', 'December', '31'])
  await turn('Year', '{End}')
  // Another wheel starts from what shows, March 10, so January gets the 10th and not the 31st.
  await turn('Month', '{Home}')
  // Longer than the 120 ms after which a wheel rests, so that a late scroll event would have done
  // its harm by now.
  await new Promise(resolve => setTimeout(resolve, 300))
  expect(shown()).toEqual(['2026', 'January', '10'])
  expect(await confirm()).toBe('2026-01-10')
})

const day = (name: string) => page.getByRole('button', { name, exact: true })
const chosen = () => document.querySelector('[data-chosen]')?.textContent

it('shows a Persian month from Saturday on, and drops the day with the month', async () => {
  const { confirm } = await open({ initialDate: '2024-03-20', isMobile: false })
  const header = [...document.querySelectorAll('th')].map(cell => cell.textContent)
  expect([header[0], header[6]]).toEqual(['شنبه', 'جمعه'])
  expect(document.querySelector('[data-chosen]')?.getAttribute('aria-label')).toMatch(/1403.*انتخاب‌شده/)
  // 2024-03-20 is 1 Farvardin 1403, the first month of its year, and the arrows don't lead out of
  // a year.
  await expect.element(day('ماه قبل')).toBeDisabled()
  await day('ماه بعد').click()
  expect(chosen()).toBeUndefined()
  await page.getByRole('button', { name: 'دوشنبه 31 اردیبهشت 1403' }).click()
  expect(chosen()).toBe('31')
  expect(await confirm()).toBe('2024-05-20')
})

it('keeps to the calendar when the year changes, and gives nothing without a day', async () => {
  const { confirm } = await open({ initialDate: '2025-03-20', isMobile: false })
  // 30 Esfand 1403 becomes a day in Esfand 1380. The month stays the twelfth, but it is another
  // month, so no day is chosen any more.
  await page.getByRole('combobox', { name: 'سال' }).selectOptions('1380')
  await expect.element(page.getByRole('combobox', { name: 'ماه' })).toHaveValue('12')
  expect(await confirm()).toBeUndefined()
})

it('is worked by keys', async () => {
  const { confirm } = await open({ initialDate: '2024-02-28', isPersian: false, isMobile: false })
  // The keys go to whatever has the focus, so the calendar must have taken it first.
  await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('28'))
  await userEvent.keyboard('{ArrowRight}{Enter}')
  expect(chosen()).toBe('29')
  expect(await confirm()).toBe('2024-02-29')
})

it('refuses a range that ends before it begins', async () => {
  const show = vi.fn()
  const texts = { confirmText: '', cancelText: '', isPersian: false, isMobile: false }
  const dates = { initialDate: '2024-01-01', firstDate: '2024-01-02', lastDate: '2024-01-01' }
  // The check runs inside an async function, so it comes as a rejection and not as a throw, and
  // before anything is shown.
  await expect(Datewell.pickDate({ ...texts, ...dates, show })).rejects.toThrow('firstDate is after lastDate')
  expect(show).not.toHaveBeenCalled()
})
