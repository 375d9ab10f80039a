import type { ReactNode } from 'react'
import { PinnedBar } from './PinnedBar.tsx'
import styles from './PinnedTabBar.module.css'

/** Tabs in the middle of a page, which stay under its header. */
export const PinnedTabBar = ({ children }: { children: ReactNode }) => (
  <PinnedBar>
    <div className={styles.bar}>{children}</div>
  </PinnedBar>
)
