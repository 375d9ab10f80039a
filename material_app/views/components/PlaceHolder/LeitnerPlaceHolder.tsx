import { cutText } from 'material_app/utils/textDirection.ts'
import '@fontsource/rufina/latin-700.css'
import picture from 'material_app/assets/Images/img_leitner_placeholder.svg'
import { cssColor } from 'material_app/styles/colors.ts'
import { boxColors } from './coverColors.ts'
import styles from './covers.module.css'

interface Props {
  colorIndex: number
  /** The user's own boxes share one picture. */
  isUserBox: boolean
  title: string
  fontSize?: number
  /** Some cards write the title over it themselves. */
  hasTitle?: boolean
}

/** The cover of a box without a picture. Fills its place. */
export function LeitnerPlaceHolder({ colorIndex, isUserBox, title, fontSize = 16, hasTitle = true }: Props) {
  if (isUserBox) return <img src={picture} alt="" className={styles.picture} />
  const { letters, background } = boxColors(colorIndex, title)
  return (
    <span dir="ltr" className={styles.cover} style={{ color: cssColor(letters), background: cssColor(background) }}>
      <svg className={styles.holder} width="28" height="42" aria-hidden="true">
        <path d="M14 19a9 9 0 0 1 0 18h-24V20z" />
      </svg>
      {hasTitle && (
        <span
          {...cutText(title)}
          className={styles.title}
          style={{ fontSize: `calc(${fontSize}px * var(--text-scale))` }}
          data-private
        >
          {title}
        </span>
      )}
    </span>
  )
}
