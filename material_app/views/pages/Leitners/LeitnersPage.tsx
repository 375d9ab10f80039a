import type { PageProps } from 'material_app/router/PageRoute.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import type { Leitner, LeitnerType } from 'shared/models/Leitner.ts'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { LeitnersTab } from './LeitnersTab.tsx'

interface Args {
  /** The boxes that show first. */
  readonly leitnerType: LeitnerType
  readonly ordering: string | undefined
  /** A box that the user has just taken over. */
  readonly made: Leitner | undefined
}

/** All word boxes: ready-made ones, the user's own, and those of others. */
export default function LeitnersPage({ args }: PageProps<Args>) {
  const text = useText()
  const { leitnerType, ordering } = args
  const [made, setMade] = useState(args.made)
  const tab = (type: LeitnerType, label: TextKey) => ({
    label: text(label),
    content: (
      <LeitnersTab type={type} ordering={ordering} made={made?.type === type ? made : undefined} onMade={setMade} />
    ),
  })
  return (
    <TabbedPage
      title={text('leitner_bank')}
      first={leitnerType}
      tabs={{
        admin: tab('admin', 'tavik_words'),
        user: tab('user', 'my_words'),
        shared: tab('shared', 'shared_words'),
      }}
    />
  )
}
