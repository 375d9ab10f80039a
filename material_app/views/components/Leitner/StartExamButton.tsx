import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { useText } from 'material_app/utils/texts.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { useStartExam } from './useStartExam.ts'

interface Props {
  /** The words to be asked. */
  start: StartExamArguments
  /** What the statistics call this button. */
  from: string
  label?: string
  /** The same exam is on its way already. */
  isLoading?: boolean
  /** Shows the ready-made boxes to those who have no words, where their page is open already. */
  showAdminLeitner?: () => void
}

/** Leads from words to an exam about them. */
export function StartExamButton({ start, from, label, isLoading, showAdminLeitner }: Props) {
  const text = useText()
  const { isStarting, startExam } = useStartExam()
  return (
    <ElevatedButtonTavikComponent
      label={label || text('test_yourself')}
      size="tall"
      isLoading={isStarting || isLoading}
      onPressed={() => startExam(start, from, showAdminLeitner)}
    />
  )
}
