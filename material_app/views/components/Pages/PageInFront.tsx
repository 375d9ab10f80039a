import { BrokenPage } from 'material_app/router/BrokenPage.tsx'
import { matchAddress } from 'material_app/router/matchAddress.ts'
import { HeldPage, type PageHolder, usePage } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { Heading } from 'react-aria-components'
import { BreakBoundary } from './BreakBoundary.tsx'
import styles from './PageInFront.module.css'
import { PageNameContext } from './PageName.ts'

const ignore = () => undefined

/** A page in a dialog over the one from which it was opened. */
export function PageInFront({ page }: { page: Omit<PageHolder, 'routes'> }) {
  const text = useText()
  const { routes } = usePage()
  const [holder] = useState({ ...page, routes })
  const title = matchAddress(routes, page.address).at(-1)?.route.title
  return (
    <div className={styles.page}>
      {/* The name of the dialog. The page shows its own. */}
      <Heading slot="title" hidden>
        {title && text(title)}
      </Heading>
      <BreakBoundary fallback={<BrokenPage />}>
        {/* The browser's tab keeps the name of the page behind. */}
        <PageNameContext value={ignore}>
          <HeldPage holder={holder} />
        </PageNameContext>
      </BreakBoundary>
    </div>
  )
}
