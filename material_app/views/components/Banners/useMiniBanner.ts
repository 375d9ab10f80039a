import type { MiniBanner } from 'material_app/models/MiniBanner.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { dismissMiniBanner } from './showMiniBanner.tsx'

/** The mini banner, which goes after its own time. The browser's back button takes it away too, and still goes back. */
export function useMiniBanner(): MiniBanner | undefined {
  const banner = useBloc(locator().banners, ({ miniBanner }) => miniBanner)

  useEffect(() => {
    if (!banner) return
    const stack = pageStack()
    const { browserMoves, top } = stack
    const timer = setTimeout(dismissMiniBanner, banner.duration ?? 3000)
    const unsubscribe = stack.subscribe(() => {
      const isElsewhere = banner.isOfPage && stack.top.address !== top.address
      if (isElsewhere || stack.browserMoves !== browserMoves) dismissMiniBanner()
    })
    return () => {
      clearTimeout(timer)
      unsubscribe()
    }
  }, [banner])

  return banner
}
