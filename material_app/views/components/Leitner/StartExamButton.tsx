import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { features } from 'material_app/start/features.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'

interface Props {
  /** The words to be asked. */
  start: StartExamArguments
  /** What the statistics call this button. */
  from: string
  label?: string
  /** Shows the ready-made boxes to those who have no words, where their page is open already. */
  showAdminLeitner?: () => void
}

/** Leads from words to an exam about them. */
export function StartExamButton({ start, from, label, showAdminLeitner }: Props) {
  const text = useText()
  const [isStarting, setStarting] = useState(false)
  const begin = async () => {
    setStarting(true)
    try {
      await features.startExam(start, from, showAdminLeitner)
    } finally {
      setStarting(false)
    }
  }
  return (
    <ElevatedButtonTavikComponent
      label={label || text('test_yourself')}
      size="tall"
      isLoading={isStarting}
      onPressed={begin}
    />
  )
}
