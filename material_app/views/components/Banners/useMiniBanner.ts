import { useCallback, useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { pageStack } from '../../../router/navigation.ts'
import { locator } from '../../../utils/locator.ts'

/** The mini banner, which goes after its own time. The browser's back button takes it away too, and still goes back. */
export function useMiniBanner() {
  const { settings } = locator()
  const banner = useBloc(settings, ({ miniBanner }) => miniBanner)
  const dismiss = useCallback(() => settings.hideMiniBanner(), [settings])

  useEffect(() => {
    if (!banner) return
    const stack = pageStack()
    const { browserMoves } = stack
    const timer = setTimeout(dismiss, banner.duration ?? 3000)
    const unsubscribe = stack.subscribe(() => {
      if (stack.browserMoves !== browserMoves) dismiss()
    })
    return () => {
      clearTimeout(timer)
      unsubscribe()
    }
  }, [banner, dismiss])

  return { banner, dismiss }
}
