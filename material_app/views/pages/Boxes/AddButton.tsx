import { FloatingButton } from '../../components/Buttons/AppFloatingActionButton.tsx'
import styles from './AddButton.module.css'

/** Floats over the list that it adds to. */
export const AddButton = ({ onTap }: { onTap: () => void }) => (
  <div className={styles.place} data-floats>
    <FloatingButton onTap={onTap} color="var(--primary)" />
  </div>
)
