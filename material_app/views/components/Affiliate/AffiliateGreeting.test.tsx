/*
 * Renders the greeting in a real browser, as a dialog over a small set of pages, and checks which
 * reward it names and where its buttons lead. `greet` loads the texts, renders the pages and opens
 * the dialog, so a test sets its data manager, account and viewport before calling it. What the
 * greeting hands to the dashboard is read from the top of the page stack.
 */
import { pageStack } from 'material_app/router/navigation.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { type Language, LanguageContext, loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { NotificationDataModel } from 'shared/models/Notification.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import AffiliateGreeting from './AffiliateGreeting.tsx'

installTestBlocs({ user: { getUser: async () => undefined } })

/**
 * The language is given twice: `translate` goes by the loaded texts, `useLanguage` by the context,
 * whose default is 'fa'. The returned function opens the greeting again without rendering the
 * pages anew.
 */
async function greet(notice: object, language: Language = 'en'): Promise<() => void> {
  await loadTexts(language)
  await renderPages({ '/home': () => 'Home', '/home/affiliateDashboardPage': () => 'Dashboard' })
  const data = NotificationDataModel.fromJson(notice)
  const show = () =>
    void showAdaptiveDialog(() => (
      <LanguageContext value={language}>
        <AffiliateGreeting data={data} />
      </LanguageContext>
    ))
  show()
  return show
}

/**
 * Not sorted by count. With 12 active friends silver (10) is reached and gold (20) is not, so the
 * reward is 600,000.
 */
const chests = [
  { type: 'gold', qualification_count: 20, reward: 1_500_000 },
  { type: 'bronze', qualification_count: 3, reward: 150_000 },
  { type: 'silver', qualification_count: 10, reward: 600_000 },
]
const tracker = AffiliateStageTracker.fromJson({ active_friends_count: 12, chests })

it.each([
  ['that of the reached chest', async () => ({ status: true, data: tracker }), '600,000'],
  ['the usual one when nobody can tell', async () => ({ status: false }), '100,000'],
])('names the reward: %s', async (_, getStageTracker, amount) => {
  // Set before `greet`, as the greeting may ask for the tracker as soon as it shows.
  Bloc.mainDataManager = { getStageTracker } as never
  await greet({ action: 'affiliate_user_stage_up', title: 'You have reached a chest' })
  await expect.element(page.getByText(amount)).toBeVisible()
})

it('names the reward of today when it greets again on the same page', async () => {
  const getStageTracker = vi.fn(async () => ({ status: true, data: tracker }))
  Bloc.mainDataManager = { getStageTracker } as never
  const show = await greet({ action: 'affiliate_user_stage_up', title: 'You have reached a chest' })
  await expect.element(page.getByText('600,000')).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  // The first greeting must be gone, or its text could be taken for that of the second.
  await expect.element(page.getByText('600,000')).not.toBeInTheDocument()
  // Exactly 20 friends are enough for gold: its count is the first that reaches it.
  getStageTracker.mockResolvedValueOnce({ status: true, data: { ...tracker, active_friends_count: 20 } })
  show()
  await expect.element(page.getByText('1,500,000')).toBeVisible()
})

it('names no reward once the money is taken', async () => {
  // Two friends are fewer than the 3 of the lowest chest, so no chest is reached.
  const getStageTracker = vi.fn(async () => ({ status: true, data: { ...tracker, active_friends_count: 2 } }))
  Bloc.mainDataManager = { getStageTracker } as never
  await greet({ action: 'affiliate_user_stage_up', title: 'You have reached a chest' })
  await expect.element(page.getByRole('heading', { name: 'You have reached a chest' })).toBeVisible()
  // Before the answer has come there is no amount either, and the check below would pass for the
  // wrong reason. The two frames after it leave time to render.
  await expect.poll(() => getStageTracker.mock.settledResults.length).toBe(1)
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame)
  expect(page.getByText(/toman/).elements()).toEqual([])
})

// The number is the tab of the dashboard: 0 for the chests, 2 for the bank card.
it.each([
  ['the chests where a card is known, though not yet on this device', { iban: '820540102680020817909002' }, 0],
  ['the bank card where none is', undefined, 2],
])('leads to %s', async (_, bank_info, tab) => {
  Bloc.mainDataManager = { getStageTracker: async () => ({ status: true, data: tracker }) } as never
  // The user starts without a card and gets one when `getUser` is called. The first case therefore
  // passes only if the greeting asks for the user itself, before the button is pressed.
  const account = { user: {}, getUser: async () => void Object.assign(account, { user: { bank_info } }) }
  installTestBlocs({ user: account })
  await greet({ action: 'affiliate_user_stage_up', title: 'You have reached a chest' })
  await page.getByRole('button', { name: 'Get money' }).click()
  await expect.element(page.getByText('Dashboard')).toBeVisible()
  expect(pageStack().top.extra).toBe(tab)
})

// The notice has an English title alone, which is shown although the buttons are Persian. Its
// first way doesn't close the greeting, so going back finds it again.
it('leads to the bank card and is there again on the way back, in English where there is no Persian', async () => {
  await greet({ action: 'affiliate_friend_active', title: 'Sara learns with you' }, 'fa')
  await expect.element(page.getByRole('heading', { name: 'Sara learns with you' })).toBeVisible()
  await page.getByRole('button', { name: 'افزودن کارت بانکی' }).click()
  await expect.element(page.getByText('Dashboard')).toBeVisible()
  expect(pageStack().top).toMatchObject({ address: '/home/affiliateDashboardPage', extra: 2 })
  await pageStack().back()
  await expect.element(page.getByRole('heading', { name: 'Sara learns with you' })).toBeVisible()
})

it('shows its buttons at once on a phone on its side', async () => {
  // Set before the greeting opens, so that it is laid out for this low screen from the start.
  await page.viewport(568, 320)
  Bloc.mainDataManager = { getStageTracker: async () => ({ status: true, data: tracker }) } as never
  await greet({
    action: 'affiliate_user_stage_up',
    title: 'You have reached a chest',
    body: 'Your friends learn well.',
  })
  // A ratio of 1 asks for the whole button in view, without scrolling.
  await expect.element(page.getByRole('button', { name: 'Get money' })).toBeInViewport({ ratio: 1 })
})
