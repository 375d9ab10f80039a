import type { ReactNode } from 'react'
import styles from './EmptyList.module.css'

/** Says in the place of a list that nothing is in it. */
export const EmptyList = ({ children }: { children: ReactNode }) => <p className={styles.empty}>{children}</p>
