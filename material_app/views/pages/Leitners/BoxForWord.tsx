/*
 * Lets the user pick a box for a word and sends the word there. A tap runs choose, which ends in
 * one of three ways: without an outcome the page just stays, a holder opens a dialog, and success
 * sets the result, closes the page and shows a banner.
 */
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { Word } from 'shared/models/Word.ts'
import { showAddedToLeitnerBanner } from '../../components/Banners/showMiniBanner.tsx'
import { showHolder } from '../../components/Leitner/DuplicateWordErrorDialog.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { LeitnersTab } from './LeitnersTab.tsx'

interface Props {
  word: Word
  ordering: string | undefined
}

/** The user chooses which of their boxes gets the word. The page leaves the word behind, in the colour of its box. */
export function BoxForWord({ word, ordering }: Props) {
  const text = useText()
  const { id, setResult, close } = usePage()
  const [made, setMade] = useState<Leitner>()
  // Set only while a request runs; it also goes to the tab as part of choice.
  const [chosen, setChosen] = useState<Leitner>()
  const choose = async (box: Leitner) => {
    // A second tap during the request would otherwise add the word twice.
    if (chosen) return
    setChosen(box)
    const { words, boxes } = locator()
    const outcome = await words.addTo(box, word)
    // Released before the outcome is read, so that every ending allows another try.
    setChosen(undefined)
    if (!outcome) return
    if ('holder' in outcome) return showHolder(outcome.holder, close, id)
    // What boxes holds goes before the tapped box, which only fills in.
    const { color, id: boxId = 0 } = boxes.of(box) ?? box
    const { added } = outcome
    // Without a colour no result is set, though the page still closes.
    if (color !== undefined) setResult({ ...(added ?? word), color })
    close()
    showAddedToLeitnerBanner(added?.id ? { boxId, wordId: added.id } : undefined)
  }
  return (
    <SliverPage title={text('leitners')}>
      <LeitnersTab type="user" ordering={ordering} made={made} onMade={setMade} choice={{ chosen, choose }} />
    </SliverPage>
  )
}
