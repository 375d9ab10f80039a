/*
 * Draws a text between two lines of equal colour and thickness. Lines and text share one default
 * colour, but each can be changed alone.
 */
import styles from './TextDivider.module.css'

interface Props {
  text: string
  lineColor?: string
  textColor?: string
  /**
   * In pixels, as React adds the unit: 2 becomes `2px`.
   */
  thickness?: number
}

/** A line with a word in its middle. */
export const TextDivider = ({
  text,
  lineColor = 'var(--divider-text)',
  textColor = 'var(--divider-text)',
  thickness = 2,
}: Props) => (
  <div className={styles.divider}>
    <span className={styles.line} style={{ height: thickness, background: lineColor }} />
    <span className={styles.text} style={{ color: textColor }}>
      {text}
    </span>
    <span className={styles.line} style={{ height: thickness, background: lineColor }} />
  </div>
)
