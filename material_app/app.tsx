/*
 * Builds the root of the interface. The locale of the settings reaches the app's texts through
 * `LanguageContext` and react-aria through `I18nProvider`, so both change together. Pressed links
 * go through `RouterProvider` to `follow`, which selects a tab or pushes a route.
 */
import { I18nProvider, RouterProvider } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { type Tab, tabRoots } from './router/entries.ts'
import { pushRoute } from './router/navigation.ts'
import type { PageStack } from './router/PageStack.ts'
import { locator } from './start/locator.ts'
import { LanguageContext } from './utils/texts.ts'
import { Notices } from './views/components/Banners/Notices.tsx'
import { RootPage } from './views/pages/Root/RootPage.tsx'

/** Where the press of a link leads inside the app. */
function follow(address: string, options?: { extra?: unknown }): void {
  const tab = tabRoots.indexOf(address)
  // `indexOf` gives -1 for an address that is no tab root; 0 is the first tab.
  if (tab >= 0) locator().root.selectTab(tab as Tab)
  else pushRoute(address, options?.extra)
}

export function App({ stack }: { stack: PageStack }) {
  const language = useBloc(locator().settings, ({ locale }) => locale)
  return (
    <LanguageContext value={language}>
      <I18nProvider locale={language === 'fa' ? 'fa-IR' : 'en-US'}>
        <RouterProvider navigate={follow}>
          <RootPage stack={stack} />
          <Notices />
        </RouterProvider>
      </I18nProvider>
    </LanguageContext>
  )
}
