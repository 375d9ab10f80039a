import type { CSSProperties } from 'react'
import styles from './ShimmerWidget.module.css'

interface Props {
  baseColor: string
  highlightColor: string
  /** One sweep, in milliseconds. */
  duration?: number
  /** A text that shimmers in its letters. Without one it is a box. */
  children?: string
  width?: number
  height?: number
  borderRadius?: number
}

/** A light runs over it from left to right, in every language. For a few small things at a time. */
export const ShimmerWidget = ({ baseColor, highlightColor, duration = 1500, children, ...box }: Props) => (
  <span
    className={`${styles.shimmer} ${children ? styles.text : ''}`}
    style={
      { ...box, '--base': baseColor, '--highlight': highlightColor, '--duration': `${duration}ms` } as CSSProperties
    }
  >
    {children}
  </span>
)
