/*
 * Draws a text with an outline of the given width and colour through the WebKit text stroke, in a
 * bdi element whose direction is worked out from the text itself.
 */
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import styles from './StrokeText.module.css'

interface Props {
  text: string
  strokeColor: string
  /** In pixels. */
  strokeWidth: number
  className?: string
}

/** An outlined text, for use on pictures. */
export function StrokeText({ text, strokeColor, strokeWidth, className = '' }: Props) {
  return (
    <bdi
      dir={textDirectionOfText(text)}
      className={`${styles.text} ${className}`}
      style={{ WebkitTextStroke: `${strokeWidth}px ${strokeColor}` }}
    >
      {text}
    </bdi>
  )
}
