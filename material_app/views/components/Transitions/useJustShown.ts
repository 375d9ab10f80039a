import { useEffect, useState } from 'react'

/** Whether the view has come within this time, in milliseconds: a second tap is still meant for what was there before. */
export function useJustShown(time: number): boolean {
  const [isNew, setNew] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setNew(false), time)
    return () => clearTimeout(timer)
  }, [time])
  return isNew
}
