import { followAppLifecycle } from 'material_app/utils/appLifecycle.ts'
import { useEffect, useEffectEvent } from 'react'

/** Acts when the view has been on the screen for so long, in milliseconds. The app in the background does not count. */
export function useSeenFor(time: number, act: () => void, isOn = true): void {
  const end = useEffectEvent(act)
  useEffect(() => {
    if (!isOn) return
    let left = time
    let since = 0
    let timer: ReturnType<typeof setTimeout> | undefined
    const rest = () => {
      if (timer === undefined) return
      clearTimeout(timer)
      timer = undefined
      left -= performance.now() - since
    }
    const run = () => {
      since = performance.now()
      timer = setTimeout(() => end(), left)
    }
    if (!document.hidden) run()
    const unfollow = followAppLifecycle({ paused: rest, resumed: run })
    return () => {
      rest()
      unfollow()
    }
  }, [time, isOn])
}
