import { pageStack } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import type { Leitner, LeitnerType } from 'shared/models/Leitner.ts'
import type { Word } from 'shared/models/Word.ts'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { BoxForWord } from './BoxForWord.tsx'
import { LeitnersTab } from './LeitnersTab.tsx'

interface Args {
  /** The boxes that show first. */
  readonly leitnerType: LeitnerType
  readonly ordering: string | undefined
  /** A box that the user has just taken over. */
  readonly made: Leitner | undefined
  /** It is looking for a box. */
  readonly word: Word | undefined
}

export default function LeitnersPage({ args }: { args: Args }) {
  const { word, ordering } = args
  return word ? <BoxForWord word={word} ordering={ordering} /> : <AllBoxes {...args} />
}

/** Ready-made boxes, the user's own, and those of others. */
function AllBoxes({ leitnerType, ordering, ...args }: Args) {
  const text = useText()
  const { id } = usePage()
  const [made, setMade] = useState(args.made)
  useEffect(() => {
    // A reload would show the new box again, which may be deleted by then.
    if (args.made) void pageStack().keepExtra(id, { leitnerType, ordering })
  }, [args.made, id, leitnerType, ordering])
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
