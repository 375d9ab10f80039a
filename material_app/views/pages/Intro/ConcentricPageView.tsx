import { type MotionStyle, type MotionValue, motion, useReducedMotion, useTransform } from 'motion/react'
import type { ReactNode } from 'react'
import styles from './ConcentricPageView.module.css'
import { concentricCircle } from './concentricCircle.ts'
import type { PageController } from './usePageController.ts'

interface Props {
  controller: PageController
  pages: readonly ReactNode[]
  /** One colour for each page. */
  colors: readonly string[]
  /** The content of the round button from which the next page's colour grows. */
  button: ReactNode
  /** Lies beside the button over all pages. */
  overlay: ReactNode
}

/**
 * Pages of which the next always comes from the right, whatever the language. The style sheet of the caller says where
 * the button is: `--button-x`, `--button-y` and `--button-size`; `--page-shrink` is what a page loses of its size while
 * it leaves.
 */
export function ConcentricPageView({ controller, pages, colors, button, overlay }: Props) {
  const { position, currentPage, pagesProps } = controller
  const buttonOpacity = useTransform(position, page => (page % 1 > 0.01 ? 0 : 1))
  return (
    <div className={styles.view} dir="ltr">
      <Background position={position} colors={colors} />
      <motion.div className={styles.pages} tabIndex={-1} aria-live="polite" {...pagesProps}>
        {pages.map((page, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
          <Page key={index} index={index} position={position} isHidden={index !== currentPage}>
            {page}
          </Page>
        ))}
      </motion.div>
      {overlay}
      <motion.div className={styles.button} style={{ opacity: buttonOpacity }}>
        {button}
      </motion.div>
    </div>
  )
}

function Background({ position, colors }: { position: MotionValue<number>; colors: readonly string[] }) {
  const isCalm = useReducedMotion()
  const shown = useTransform(position, page => (isCalm ? Math.round(page) : page))
  const colorAt = (page: number) => colors[Math.floor(page) % colors.length]
  const circle = useTransform(shown, page => concentricCircle(page % 1))
  const showsNext = useTransform(circle, ({ showsNext }) => showsNext)
  const inside = useTransform(() => colorAt(shown.get() + (showsNext.get() ? 1 : 0)))
  const outside = useTransform(() => colorAt(shown.get() + (showsNext.get() ? 0 : 1)))
  const clipPath = useTransform(
    circle,
    ({ radius, offset }) => `circle(${radius}px at calc(var(--button-x) + ${offset}px) var(--button-y))`,
  )
  return (
    <motion.div className={styles.background} style={{ backgroundColor: outside }}>
      <motion.div className={styles.background} style={{ backgroundColor: inside, clipPath }} />
    </motion.div>
  )
}

interface PageProps {
  index: number
  position: MotionValue<number>
  isHidden: boolean
  children: ReactNode
}

function Page({ index, position, isHidden, children }: PageProps) {
  const distance = useTransform(position, page => Math.abs(page - index))
  return (
    <div className={styles.page} aria-hidden={isHidden}>
      <motion.div className={styles.shrinking} style={{ '--distance': distance } as MotionStyle}>
        {children}
      </motion.div>
    </div>
  )
}
