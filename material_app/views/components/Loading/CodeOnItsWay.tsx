import { type ComponentProps, useEffect } from 'react'
import { longWait, tellOfLateFile } from 'shared/utils/lateFiles.ts'
import { LoadingWidget } from './LoadingWidget.tsx'

/** Stands for a view whose code has not come yet. */
export function CodeOnItsWay(props: ComponentProps<typeof LoadingWidget>) {
  useEffect(() => {
    const timer = setTimeout(tellOfLateFile, longWait)
    return () => clearTimeout(timer)
  }, [])
  return <LoadingWidget {...props} />
}
