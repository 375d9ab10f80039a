import { useState } from 'react'
import { useText } from '../utils/texts.ts'
import { ElevatedButtonTavikComponent } from '../views/components/Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../views/components/Buttons/OutlineButtonTavikComponent.tsx'
import { back } from './entries.ts'
import { pageStack } from './navigation.ts'
import styles from './PageHost.module.css'

/** Stands in for a page that broke, or whose files could not be fetched. */
export function BrokenPage() {
  const text = useText()
  const [hasWayBack] = useState(() => {
    const { entry } = pageStack()
    return entry.tab === undefined || back(entry).length > 0
  })
  return (
    <main className={styles.broken}>
      <p>{text('unknown_error_text')}</p>
      {/* The same pages open again, perhaps in a newer release. */}
      <ElevatedButtonTavikComponent label={text('try_again')} onPressed={() => location.reload()} />
      {hasWayBack && <OutlineButtonTavikComponent label={text('back')} onPressed={() => void pageStack().back()} />}
    </main>
  )
}
