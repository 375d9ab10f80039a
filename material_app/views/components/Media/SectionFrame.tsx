import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { createContext, type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { onSeen } from './onSeen.ts'
import styles from './SectionFrame.module.css'

interface Props {
  title?: string
  isLoading?: boolean
  /** Heard once, when the reader has come to the section. */
  onSeen?: () => void
  /** Its rows, one below the other. */
  children: ReactNode
}

/** Whether the headings inside stand below that of a section. */
export const InSectionContext = createContext(false)

/** A part of a root page: a heading over its rows, with the room around them. */
export function SectionFrame({ title, isLoading, children, ...props }: Props) {
  const section = useRef<HTMLElement>(null)
  const wasSeen = useRef(false)
  const see = useEffectEvent(({ intersectionRatio, intersectionRect, rootBounds }: IntersectionObserverEntry) => {
    // A section of many rows is never half on the screen, but fills it.
    const isFilling = rootBounds !== null && intersectionRect.height >= rootBounds.height / 2
    if (wasSeen.current || (intersectionRatio < 0.5 && !isFilling)) return
    wasSeen.current = true
    props.onSeen?.()
  })
  useEffect(
    () => (section.current ? onSeen(section.current, see, { threshold: [0, 0.1, 0.2, 0.3, 0.4, 0.5] }) : undefined),
    [],
  )
  return (
    <section ref={section} className={styles.section} aria-busy={isLoading}>
      {isLoading && <span className={styles.bar} />}
      {!isLoading && title && (
        <h2 dir={textDirectionOfText(title)} className={styles.title}>
          {title}
        </h2>
      )}
      <InSectionContext value={Boolean(title)}>{children}</InSectionContext>
    </section>
  )
}
