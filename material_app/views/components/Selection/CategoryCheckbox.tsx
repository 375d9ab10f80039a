import { cutText } from 'material_app/utils/textDirection.ts'
import styles from './CategoryCheckbox.module.css'
import { type CheckProps, CheckRow } from './CheckRow.tsx'

interface Props extends CheckProps {
  children: string | undefined
}

/** The row of a category, with its check box at the end. */
export function CategoryCheckbox({ fillColor = 'var(--secondary)', children, className = '', ...row }: Props) {
  return (
    <CheckRow {...row} className={`${styles.row} ${className}`}>
      <span {...cutText(children)} className={styles.name} data-private>
        {children}
      </span>
      <span className={styles.box}>
        <span className={styles.fill} style={{ backgroundColor: fillColor }} />
      </span>
    </CheckRow>
  )
}

/** Its place while the categories load. */
export const CategoryCheckboxShimmer = () => (
  <div className={styles.loading} aria-hidden="true">
    <span />
    <span />
  </div>
)
