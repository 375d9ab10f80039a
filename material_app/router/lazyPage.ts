import { lazy } from 'react'
import { longWait } from 'shared/utils/lateFiles.ts'
import { pause } from 'shared/utils/pause.ts'

const fetches = new Map<unknown, () => Promise<unknown>>()
const fetched = new Map<unknown, unknown>()

const sources = new Set<string>()

/**
 * A page whose code comes after the first screen, or when it opens if that is earlier. Called once for each, where its
 * module begins: routes are looked up again and again, and each call would make another page.
 */
export const lazyPage: typeof lazy = load => {
  if (import.meta.env.DEV) {
    if (sources.has(String(load))) throw new Error(`lazyPage is called twice for ${load}`)
    sources.add(String(load))
  }
  const fetch = async () => {
    try {
      const module = await load()
      fetched.set(page, module.default)
      return module
    } catch (error) {
      // React never asks again for one that has failed: whoever opens the page next gets a new one.
      fetched.set(page, lazy(fetch))
      throw error
    }
  }
  const page = lazy(fetch)
  fetches.set(page, fetch)
  return page
}

/** What can't be had now is asked for again when its page opens. */
export const fetchPage = (page: unknown): Promise<unknown> =>
  Promise.resolve(fetches.get(page)?.()).catch(() => undefined)

/**
 * One after the other, these first: whatever the user asks for meanwhile shares the line with one page alone. One that
 * stands still holds up the others only for a while.
 */
export async function fetchAllPages(first: readonly unknown[] = []): Promise<void> {
  for (const page of new Set([...first, ...fetches.keys()])) await Promise.race([fetchPage(page), pause(longWait)])
}

/** React leaves the screen empty for 300 ms whenever it waits for a lazy page, even for one that has been fetched. */
export const readyPage = <Page>(page: Page): Page => (fetched.get(page) as Page | undefined) ?? page
