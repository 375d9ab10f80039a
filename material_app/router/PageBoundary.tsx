import { Component, type ReactNode } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { useText } from '../utils/texts.ts'
import { OutlineButtonTavikComponent } from '../views/components/Buttons/OutlineButtonTavikComponent.tsx'
import styles from './PageHost.module.css'

/** Without it a page that breaks, or whose files can't be fetched, would take the whole app with it. */
export class PageBoundary extends Component<{ children: ReactNode }> {
  override state = { isBroken: false }

  static getDerivedStateFromError() {
    return { isBroken: true }
  }

  override componentDidCatch(error: unknown): void {
    Bloc.reportException(error)
  }

  override render(): ReactNode {
    return this.state.isBroken ? <BrokenPage /> : this.props.children
  }
}

function BrokenPage() {
  const text = useText()
  return (
    <main className={styles.broken}>
      <p>{text('unknown_error_text')}</p>
      {/* The same pages open again, perhaps in a newer release. */}
      <OutlineButtonTavikComponent label={text('try_again')} onPressed={() => location.reload()} />
    </main>
  )
}
