import { features } from 'material_app/start/features.ts'
import { useState } from 'react'

/** Starts an exam, once: it is on its way until it is over, or until the user knows why there is none. */
export function useStartExam() {
  const [isStarting, setStarting] = useState(false)
  const startExam = async (...about: Parameters<typeof features.startExam>) => {
    if (isStarting) return
    setStarting(true)
    await features.startExam(...about).finally(() => setStarting(false))
  }
  return { isStarting, startExam }
}
