import { GridListTogglerComponent } from './GridListTogglerComponent.tsx'
import styles from './LeitnerViewToggler.module.css'

/** The heading of a list that shows as a grid or as rows. */
export const LeitnerViewToggler = ({ title }: { title: string }) => (
  <div className={styles.line}>
    <h2 className={styles.title}>{title}</h2>
    <GridListTogglerComponent />
  </div>
)
