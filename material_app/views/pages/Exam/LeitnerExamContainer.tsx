/*
 * Holds an exam from its first question to its result within one page. The bloc is made here and
 * handed to the views, which follow it by themselves; this component follows just enough to choose
 * between them. A result replaces the whole page, while an empty session keeps the header but
 * drops the timer and shows a way to retry.
 */
import { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { ExamResultData } from 'shared/models/ExamResult.ts'
import { ExamResultPage } from './ExamResultPage.tsx'
import { ExamTimerState } from './ExamTimerState.tsx'
import { ExamWithoutWords } from './ExamWithoutWords.tsx'
import { LearningHeader } from './LearningHeader.tsx'
import styles from './LeitnerExamContainer.module.css'
import { LeitnerQuestionSection } from './LeitnerQuestionSection.tsx'

interface Props {
  args: { start: StartExamArguments; result: ExamResultData | undefined }
}

/** The page of an exam, and of its result. */
export default function LeitnerExamContainer({ args: { start, result } }: Props) {
  const { id } = usePage()
  // The bloc gets the id of the page it belongs to, and a result where the page was opened with
  // one.
  const exam = usePageBloc(() => new ExamBloc(id, start, result))
  const isOver = useBloc(exam, ({ result }) => result !== undefined)
  const isEmpty = useBloc(exam, ({ session }) => session.stage === 'empty')
  useEffect(() => {
    const { root } = locator()
    root.setExamResultRoute(isOver)
    // Without this the root would still believe that a result is shown after the page is gone.
    return () => root.setExamResultRoute(false)
  }, [isOver])

  // Stands after the hooks, which must run on each render whichever view is chosen.
  if (isOver) return <ExamResultPage exam={exam} />
  return (
    <main className={styles.page}>
      <div className={styles.top}>
        <LearningHeader onClose={() => exam.leave()} />
        {!isEmpty && <ExamTimerState exam={exam} />}
      </div>
      {isEmpty ? <ExamWithoutWords exam={exam} /> : <LeitnerQuestionSection exam={exam} />}
    </main>
  )
}
