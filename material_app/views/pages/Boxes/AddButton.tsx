import { FloatingButton } from '../../components/Buttons/AppFloatingActionButton.tsx'
import { floatingButton } from '../../components/Pages/ScrollArea.tsx'
import styles from './AddButton.module.css'

/** Floats over the list that it adds to. */
export const AddButton = ({ onTap }: { onTap: () => void }) => (
  <div ref={floatingButton} className={styles.place}>
    <FloatingButton onTap={onTap} color="var(--primary)" />
  </div>
)
