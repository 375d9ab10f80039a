/*
 * Frames the result of an exam as a page of its own, with a header to close it or to report a
 * problem. The result is followed in the exam's bloc, and the arguments for another round come
 * from the same bloc. Going on calls `exam.start()` on that bloc, so the next exam runs in the
 * page that is open already.
 */
import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { useFocusOnArrival } from 'material_app/router/useArrival.ts'
import { features } from 'material_app/start/features.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { ExamResult } from './ExamResult.tsx'
import styles from './ExamResultPage.module.css'

/** What the page of an exam shows once it is over. */
export function ExamResultPage({ exam }: { exam: ExamBloc }) {
  const text = useText()
  // Following the bloc, and not reading it once, lets the page notice when the result is set or
  // taken away.
  const result = useBloc(exam, ({ result }) => result)
  const page = useRef<HTMLElement>(null)
  // It takes the place of the last question.
  useFocusOnArrival(page)
  // This has to stay below the hooks, since React needs them to run in the same order on each
  // render, with a result or without.
  if (!result) return null
  return (
    <main ref={page} className={styles.page}>
      <ExamResult result={result} start={exam.startArguments} onContinue={() => exam.start()}>
        {/* From left to right in both languages. */}
        <header dir="ltr" className={styles.header}>
          <AppIconButton
            icon={<CustomAssetPicture asset="ic_clear" size={28} />}
            semanticLabel={text('close')}
            onPressed={() => void pageStack().back()}
          />
          <h1 className={styles.title}>{text('learning')}</h1>
          <AppIconButton
            icon={<CustomAssetPicture asset="ic_report" />}
            semanticLabel={text('report_problem')}
            onPressed={() => void features.report({ type: 'question', id: '' }, 'examResultReport')}
          />
        </header>
      </ExamResult>
    </main>
  )
}
