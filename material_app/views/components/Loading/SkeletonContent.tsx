import { type ReactNode, useState } from 'react'
import styles from './SkeletonContent.module.css'

interface Props {
  isLoading: boolean
  children: ReactNode
  /** The size of the grey box, in pixels; without one it takes its place's. */
  width?: number | string
  height?: number | string
  /** The looks of the grey box, when it is not plain. */
  decoration?: string
  /** Stands in for the grey box. */
  skeleton?: ReactNode
}

/** One piece of content that is still to come. What replaces the other fades in; what is there from the start doesn't. */
export function SkeletonContent({ isLoading, children, width, height, decoration, skeleton }: Props) {
  const [shown, setShown] = useState({ isLoading, isFirst: true })
  if (shown.isLoading !== isLoading) setShown({ isLoading, isFirst: false })
  const box = <div className={`${styles.box} ${decoration ?? ''}`} style={{ width, height }} />
  return (
    <div key={String(isLoading)} className={shown.isFirst ? undefined : styles.fresh} aria-busy={isLoading}>
      {isLoading ? (skeleton ?? box) : children}
    </div>
  )
}
