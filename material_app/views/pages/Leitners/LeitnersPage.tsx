import type { PageProps } from 'material_app/router/PageRoute.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { LeitnerType } from 'shared/models/Leitner.ts'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { LeitnersTab } from './LeitnersTab.tsx'

interface Args {
  /** The boxes that show first. */
  readonly leitnerType: LeitnerType
  readonly ordering: string | undefined
}

/** All word boxes: ready-made ones, the user's own, and those of others. */
export default function LeitnersPage({ args: { leitnerType, ordering } }: PageProps<Args>) {
  const text = useText()
  return (
    <TabbedPage
      title={text('leitner_bank')}
      first={leitnerType}
      tabs={{
        admin: { label: text('tavik_words'), content: <LeitnersTab type="admin" ordering={ordering} /> },
        user: { label: text('my_words'), content: <LeitnersTab type="user" ordering={ordering} /> },
        shared: { label: text('shared_words'), content: <LeitnersTab type="shared" ordering={ordering} /> },
      }}
    />
  )
}
