import { createContext, use, useEffect } from 'react'

/** Takes what the page on the screen is called, in place of what its route says. */
export const PageNameContext = createContext<(name: string | undefined) => void>(() => undefined)

/** Names the browser's tab, and with it the phone's notice of a film, as long as the page is seen. */
export function usePageName(name: string | undefined): void {
  const tell = use(PageNameContext)
  useEffect(() => {
    tell(name)
    return () => tell(undefined)
  }, [tell, name])
}
