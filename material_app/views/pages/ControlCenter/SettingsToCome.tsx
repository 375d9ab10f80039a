import { locator } from 'material_app/start/locator.ts'
import type { ReactNode } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ListTrouble } from '../../components/Lists/ListTrouble.tsx'
import { useSecondTry } from '../../components/Lists/useSecondTry.ts'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import styles from './ControlCenter.module.css'

/** Waits until it is known how the account wants to be reminded, or says why that could not be read. */
export function SettingsToCome({ children }: { children: ReactNode }) {
  const { controlCenter } = locator()
  const [isKnown, trouble] = useBloc(
    controlCenter,
    ({ settings, loading, trouble }) => [settings !== undefined, loading ? undefined : trouble] as const,
  )
  useSecondTry(trouble, () => controlCenter.showSettings())
  if (isKnown) return children
  if (trouble) return <ListTrouble trouble={trouble} onRetry={() => controlCenter.showSettings()} isWholeList />
  return (
    <div className={styles.loading}>
      <LoadingWidget />
    </div>
  )
}
