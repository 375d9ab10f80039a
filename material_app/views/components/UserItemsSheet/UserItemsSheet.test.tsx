/*
 * Opens the user menu over a home page, taps an entry and checks the address it leads to. Going
 * back must land on the home page with no sheet left open.
 */
import { matchAddress } from 'material_app/router/matchAddress.ts'
import { routes } from 'material_app/router/routes/routes.ts'
import { features } from 'material_app/start/features.ts'
import { installFeatures } from 'material_app/start/installFeatures.tsx'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { expect, it, vi } from 'vitest'
import { page as browserPage } from 'vitest/browser'

// Has to run before any test, since they open the menu through the features registered here.
installFeatures()

it.each([
  ['recently_played', '/home/recentlyPlayed'],
  ['recent_leitners', '/leitnerRoot/leitnerBank?ordering=last_activity'],
  ['word_lists', '/leitnerRoot/leitnerWordList/ARACBQ'],
  ['settings', '/home/settings'],
])('%s opens %s in the place of the sheet', async (entry, address) => {
  const { stack } = await renderPages({ '/home': () => <p>Home</p> })
  features.openMenu()
  await browserPage.getByText(entry).click()
  await vi.waitFor(() => expect(stack.top.address).toBe(address))
  // Reaching the address is not enough: the app's real routes must know it too.
  expect(matchAddress(routes, address)).not.toHaveLength(0)
  await stack.back()
  expect(stack.top).toMatchObject({ address: '/home', overlays: [] })
})
