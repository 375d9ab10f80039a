import { locator } from 'material_app/start/locator.ts'
import type { ReactNode } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import styles from './ControlCenter.module.css'

/** Waits until it is known how the account wants to be reminded. */
export function SettingsToCome({ children }: { children: ReactNode }) {
  const isWaiting = useBloc(locator().controlCenter, ({ settings, loading }) => !settings && loading)
  if (!isWaiting) return children
  return (
    <div className={styles.loading}>
      <LoadingWidget />
    </div>
  )
}
