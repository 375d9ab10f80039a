/*
 * Shows how an exam went, from what the page below it on the stack keeps. Ending closes this page
 * and so uncovers the exam, while going on restarts the stack at the exam's address. Without a
 * result it draws nothing and leads back to where the exam was begun.
 */
import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { locationUpTo, pageStack, pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { cssColor } from 'material_app/styles/colors.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, useEffect, useState } from 'react'
import { type ExamResultData, examResultStatus, examResults } from 'shared/models/ExamResult.ts'
import { SimpleHeader } from '../../components/AppBars/SimpleHeader.tsx'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './ExamReportsPage.module.css'
import { ExamResult } from './ExamResult.tsx'

/** What the page of an exam keeps. */
type KeptExam = StartExamArguments & { readonly result?: ExamResultData }

/** The result of the exam on the page below. */
export default function ExamReportsPage() {
  const text = useText()
  const { id, close } = usePage()
  // Looked up once, on the first render: later changes to the stack don't swap the result under
  // the reader.
  const [below] = useState(() => pageStack().pageBelow(id))
  // The result is split off, so that an exam started anew gets just the arguments of its start.
  // Nothing kept counts as no result.
  const { result, ...start } = (below?.extra ?? {}) as KeptExam
  useEffect(() => {
    // Back to where the exam was begun.
    if (!result) void pageStack().restart(locationUpTo(2))
  }, [result])
  // Stands after the hooks, which must run in each render, and covers the time until the restart
  // has taken effect.
  if (!below || !result) return null
  const finish = (
    <TapTavikComponent onTap={close} className={styles.finish}>
      {text('finish_test')}
    </TapTavikComponent>
  )
  const { color } = examResults[examResultStatus(result)]
  return (
    <main className={styles.page} style={{ '--verdict': cssColor(color) } as CSSProperties}>
      <SimpleHeader title={text('learning')} isInnerPage actions={[finish]} />
      <div className={styles.result}>
        <ExamResult
          result={result}
          start={start}
          onContinue={() => void pageStack().restart(pathOf(below.address), start)}
        />
      </div>
    </main>
  )
}
