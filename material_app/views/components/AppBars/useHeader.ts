/*
 * Derives from the address of the current page where a header stands, and gives the header a log
 * function that already knows this place and the header's type.
 */
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { HeaderType } from './headerProps.ts'
import { isRootTabLocation, normaliseLocation } from './pageTitle.ts'

/** Where a header stands, which decides what it shows. */
export function useHeader(type: HeaderType, isInnerPage = false) {
  const location = normaliseLocation(usePage().address)
  // An inner page at /videoRoot is no branch root, although the address is that of a tab.
  return {
    location,
    isBranchRoot: !isInnerPage && isRootTabLocation(location),
    log: (action: string) =>
      PostHogAnalyticsEventRepository.logEvent('HeaderActionClicked', { action, header_type: type, location }),
  }
}

export type Header = ReturnType<typeof useHeader>
