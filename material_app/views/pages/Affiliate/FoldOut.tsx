import type { ReactNode } from 'react'
import { Button, Disclosure, DisclosurePanel, Heading } from 'react-aria-components'
import styles from './FoldOut.module.css'

interface Props {
  /** What is always seen, and opens the rest. Its `[aria-expanded]` tells the style sheet which of both it is. */
  head: (isExpanded: boolean) => ReactNode
  /** The style of the head. */
  className?: string
  children: ReactNode
}

/** Something that opens in its place, such as the answer to a question. */
export const FoldOut = ({ head, className = '', children }: Props) => (
  <Disclosure>
    {({ isExpanded }) => (
      <>
        <Heading className={styles.heading}>
          <Button slot="trigger" className={`${styles.head} ${className}`}>
            {head(isExpanded)}
          </Button>
        </Heading>
        <DisclosurePanel className={styles.panel}>{children}</DisclosurePanel>
      </>
    )}
  </Disclosure>
)
