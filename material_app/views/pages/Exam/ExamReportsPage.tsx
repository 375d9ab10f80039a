import { pageStack } from 'material_app/router/navigation.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { SimpleHeader } from '../../components/AppBars/SimpleHeader.tsx'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './ExamReportsPage.module.css'

/** The frame around the result of an exam. */
export function ExamReportsPage({ children }: { children: ReactNode }) {
  const text = useText()
  const finish = (
    <TapTavikComponent onTap={() => void pageStack().back()} className={styles.finish}>
      {text('finish_test')}
    </TapTavikComponent>
  )
  return (
    <main className={styles.page}>
      <SimpleHeader title={text('learning')} isInnerPage actions={[finish]} />
      <div className={styles.result}>{children}</div>
    </main>
  )
}
