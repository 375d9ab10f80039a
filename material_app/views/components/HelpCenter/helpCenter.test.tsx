/*
 * Opens the help menu in a browser page and checks when it closes: by the way back, by choosing an
 * entry, and by a turn of the device that takes its button away. Both tables run the same steps
 * for a page header and for a navigation. Besides the dialog itself, the tests look at the page
 * stack, because a menu could be gone from view and still be held there as an overlay.
 */
import { features } from 'material_app/start/features.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { useScreen } from 'material_app/utils/responsive.ts'
import { loadTexts } from 'material_app/utils/texts.ts'
import { beforeEach, expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { SliverPage } from '../Pages/SliverPage.tsx'
import { HelpCenterOverlay } from './HelpCenterOverlay.tsx'
import { openHelpCenter } from './showHelpCenter.tsx'

// Runs as the module loads, so the real function is in place before a test renders a page.
Object.assign(features, { openHelpCenter })

const Home = () => <SliverPage title="Start">The start page</SliverPage>

const help = page.getByRole('button', { name: 'Help' })
const menu = page.getByRole('dialog', { name: 'Help' })

beforeEach(async () => {
  await loadTexts('en')
  await page.viewport(400, 600)
})

it.each([
  ['header', Home],
  ['navigation', HelpCenterOverlay],
])('closes the menu of the %s by the way back, and before it opens a page', async (_, Place) => {
  const { stack } = await renderPages({ '/home': Place, '/home/howAppsWork': () => <h1>How it works</h1> })
  await help.click()
  await expect.element(menu).toBeVisible()
  history.back()
  await expect.element(menu).not.toBeInTheDocument()
  expect(stack.top.address).toBe('/home')

  // Opening it a second time also shows that the way back left nothing behind that would block the
  // button.
  await help.click()
  await page.getByRole('button', { name: 'How Tavik works' }).click()
  await expect.element(page.getByRole('heading', { name: 'How it works' })).toBeVisible()
  await expect.element(menu).not.toBeInTheDocument()
  await stack.back()
  expect(stack.top).toMatchObject({ address: '/home', overlays: [] })
})

/**
 * Turning 1100 by 800 into 800 by 1100 makes the screen mobile, and the overlay with its button
 * gives way to the paragraph.
 */
const Navigation = () => (useScreen().kind === 'mobile' ? <p>At the foot</p> : <HelpCenterOverlay />)

it.each([
  ['header', Home, 400, 900],
  ['navigation', Navigation, 1100, 800],
])('closes when the device is turned and its %s loses the button', async (_, Place, width, height) => {
  installTestBlocs()
  await page.viewport(width, height)
  const { stack } = await renderPages({ '/home': Place })
  await help.click()
  await expect.element(menu).toBeVisible()
  await page.viewport(height, width)
  await expect.element(menu).not.toBeInTheDocument()
  // Polled, since the stack may let go of the overlay a moment after the dialog has left the
  // document.
  await expect.poll(() => stack.top.overlays).toEqual([])
})
