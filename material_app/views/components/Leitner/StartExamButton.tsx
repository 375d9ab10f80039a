import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { features } from 'material_app/utils/features.ts'
import { useState } from 'react'
import { ElevatedButtonTavikCompoent } from '../Buttons/ElevatedButtonTavikCompoent.tsx'
import type { SolidButtonProps } from '../Buttons/SolidButton.tsx'

interface Props extends Omit<SolidButtonProps, 'onPressed' | 'href'> {
  start: StartExamArguments
  /** Names the control in the statistics. */
  from: string
  /** The user has come back from the exam. */
  onReturn?: () => void
}

/** Begins an exam. It waits while the backend is asked whether there are words. */
export function StartExamButton({ start, from, onReturn, ...button }: Props) {
  const [isStarting, setStarting] = useState(false)
  const begin = async () => {
    setStarting(true)
    await features.startExam?.(start, from)
    setStarting(false)
    onReturn?.()
  }
  return (
    features.startExam && (
      <ElevatedButtonTavikCompoent
        {...button}
        isLoading={isStarting || button.isLoading}
        onPressed={() => void begin()}
      />
    )
  )
}
