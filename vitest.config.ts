import react from '@vitejs/plugin-react'
import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { findChromium } from './scripts/tools.mjs'

const browserTests = ['**/*.test.tsx', '**/*.browser.test.ts']
const downloads = ['material_app/blocs/downloads/*.browser.test.ts']
const left = ['**/node_modules/**', '**/dist/**']

// The journeys look for it there.
process.env.CHROMIUM = findChromium() ?? ''

// `npm test` has ten minutes. The journeys that don't fit in are run by `npm run test:long`.
const long = 'e2e/long/**'
const isLong = process.env.TAVIK_LONG_TESTS === 'true'

/** The app takes its time where other programs keep the machine busy. */
const expectations = { poll: { timeout: 60_000 } }

const inBrowser = (test: { name: string; include: string[]; exclude: string[]; fileParallelism?: boolean }) => ({
  plugins: [react()],
  test: {
    ...test,
    setupFiles: 'testSetup.ts',
    testTimeout: 120_000,
    // What a real browser does in rare moments stops no release: only who fails twice does. At home each failure counts.
    retry: process.env.CI ? 1 : 0,
    expect: expectations,
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      provider: playwright({
        launchOptions: { executablePath: process.env.CHROMIUM },
        contextOptions: { locale: 'en-US' },
      }),
      instances: [{ browser: 'chromium' as const }],
    },
  },
})

// Three kinds, told apart by their names and places: fast ones in Node, those that need a real browser, and journeys
// through the built app.
export default defineConfig({
  test: {
    // A browser and the films in it keep more than one core busy: with a worker for each core all take longer.
    maxWorkers: '75%',
    projects: [
      {
        test: {
          name: 'fast',
          include: ['**/*.test.ts'],
          setupFiles: 'testSetup.ts',
          exclude: [...left, ...browserTests, 'e2e/**'],
          // A machine that is busy elsewhere takes ten times as long.
          testTimeout: 30_000,
        },
      },
      inBrowser({ name: 'browser', include: browserTests, exclude: [...left, ...downloads] }),
      // Their queue, its lock and its messages are those of all open tabs: they have a browser for themselves.
      inBrowser({ name: 'downloads', include: downloads, exclude: left, fileParallelism: false }),
      {
        test: {
          name: 'journeys',
          include: [isLong ? `${long}/*.test.ts` : 'e2e/**/*.test.ts'],
          exclude: isLong ? left : [...left, long],
          globalSetup: 'e2e/setUp.ts',
          testTimeout: 180_000,
          hookTimeout: 180_000,
          expect: expectations,
        },
      },
    ],
  },
})
