import type { ReactNode } from 'react'

/** What both headers take. */
export interface HeaderProps {
  title: string
  /** The user has given it: recordings leave it out. */
  isPrivateTitle?: boolean
  showTitle?: boolean
  /** The root of a tab: the user's picture takes the place of the way back. */
  isMainPage?: boolean
  showAffiliateGift?: boolean
  /** Opened inside a tab's root, but not the root itself. */
  isInnerPage?: boolean
  /** What the way back is called; without it, by the address. */
  previousPageTitle?: string
  onBack?: () => void
  /** In place of the question what the user thinks. */
  onFeedback?: () => unknown
  /** Take the place of the usual actions. An empty list: none at all. */
  actions?: readonly ReactNode[]
  /** The ids that the elements of these actions get, for hints that point at them: notifications, help, menu. */
  headerKeys?: readonly [string, string, string]
}

export type HeaderType = 'sliver_header' | 'simple_header'
