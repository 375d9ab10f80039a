import { BrokenPage } from 'material_app/router/BrokenPage.tsx'
import { HeldPage, type PageHolder, usePage } from 'material_app/router/PageHost.tsx'
import { useState } from 'react'
import { BreakBoundary } from './BreakBoundary.tsx'
import styles from './PageInFront.module.css'

/** A page in a dialog over the one from which it was opened. */
export function PageInFront({ page }: { page: Omit<PageHolder, 'routes'> }) {
  const { routes } = usePage()
  const [holder] = useState({ ...page, routes })
  return (
    <div className={styles.page}>
      <BreakBoundary fallback={<BrokenPage />}>
        <HeldPage holder={holder} />
      </BreakBoundary>
    </div>
  )
}
