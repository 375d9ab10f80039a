import styles from './CategoryCheckbox.module.css'
import { type CheckProps, CheckRow } from './CheckRow.tsx'

/** The row of a category, with its check box at the end. */
export function CategoryCheckbox({ fillColor = 'var(--secondary)', children, className = '', ...row }: CheckProps) {
  return (
    <CheckRow {...row} className={`${styles.row} ${className}`}>
      <span dir="auto" className={styles.name}>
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
