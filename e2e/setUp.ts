import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from 'playwright'
import { buildApp } from './app.ts'

/** Runs before the first journey, and not at all where none is asked for. Several runs can go on side by side. */
export default async function setUp(): Promise<() => Promise<void>> {
  const folder = await mkdtemp(join(tmpdir(), 'tavik-'))
  await buildApp(folder, {})
  // The journeys look for both there.
  process.env.TAVIK_DIST = folder
  process.env.CHROMIUM_ARGS = await withoutAddressBar()
  return () => rm(folder, { recursive: true })
}

/**
 * Chromium draws the suggestions of its address bar with pages of its own, which cost each window more than most of
 * ours. Only one list of what is turned off counts: so this adds to Playwright's.
 */
async function withoutAddressBar(): Promise<string> {
  const server = await chromium.launchServer({ executablePath: process.env.CHROMIUM })
  const turnedOff = server.process().spawnargs.find(arg => arg.startsWith('--disable-features='))
  await server.close()
  return [turnedOff, 'WebUIOmniboxPopup', 'WebUIOmniboxFullPopup', 'WebUIOmniboxAimPopup'].join()
}
