import { useText } from '../utils/texts.ts'
import { OutlineButtonTavikComponent } from '../views/components/Buttons/OutlineButtonTavikComponent.tsx'
import styles from './PageHost.module.css'

/** Stands in for a page that broke, or whose files could not be fetched. */
export function BrokenPage() {
  const text = useText()
  return (
    <main className={styles.broken}>
      <p>{text('unknown_error_text')}</p>
      {/* The same pages open again, perhaps in a newer release. */}
      <OutlineButtonTavikComponent label={text('try_again')} onPressed={() => location.reload()} />
    </main>
  )
}
