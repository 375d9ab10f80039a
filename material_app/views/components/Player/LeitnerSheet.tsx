/*
 * Lets the user pick one of their word boxes, or make a new one, from within the player. Both
 * sheets get the list of boxes through the same hook and key, so a box that the second sheet puts
 * first is there to choose in the first. A tap on a box hands it to putWordIntoBox, while the
 * shared lookup state tells when a word is being added.
 */
import { NameAndCoverBloc } from 'material_app/blocs/learning/NameAndCoverBloc.ts'
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { FloatingButton } from '../Buttons/AppFloatingActionButton.tsx'
import { boxToName } from '../Leitner/editLeitner.ts'
import { LeitnerItem } from '../Leitner/LeitnerItem.tsx'
import { NameAndCoverSheet } from '../Leitner/NameAndCoverSheet.tsx'
import { useLearningChange } from '../Leitner/useLearningChange.ts'
import { PagedPart } from '../Lists/PagedPart.tsx'
import { useReadAgain } from '../Lists/useReadAgain.ts'
import { ScrollArea } from '../Pages/ScrollArea.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { putWordIntoBox } from '../Translate/putWordIntoBox.ts'
import styles from './LeitnerSheet.module.css'
import { usePlayer } from './PlayerContext.ts'

const useOwnBoxes = () => usePageBloc(() => locator().boxes.listOf('user'), 'own boxes')

/** The user chooses the box that the tapped word goes to. */
export function LeitnerSheet() {
  const text = useText()
  const player = usePlayer()
  const boxes = useOwnBoxes()
  const isDrawer = useBloc(player.actions, ({ layout }) => hasDrawer(layout))
  // This comes from the lookup state and not from the sheet, so it also holds while an addition
  // that began elsewhere is under way.
  const isAdding = useBloc(locator().lookedUp, ({ isAddingWord }) => isAddingWord)
  // Never cleared after an addition: it only counts together with isAdding, to show the loading
  // mark on the right row.
  const [chosen, setChosen] = useState<Leitner>()
  useReadAgain(boxes, () => boxes.refresh())
  useLearningChange(() => void boxes.refresh())
  const choose = (box: Leitner) => {
    // Further taps are ignored while a word is being added. Otherwise the loading mark would move
    // to a box that the running addition isn't for.
    if (isAdding) return
    setChosen(box)
    void putWordIntoBox(player, box)
  }
  return (
    <div className={styles.sheet} data-drawer={isDrawer || undefined}>
      <SheetToolbar title={text('choose_leitner')} onClose={() => player.actions.closeMediaSheet()} />
      <ScrollArea>
        <PagedPart list={boxes} empty={text('not_found_leitner_txt')}>
          {items => (
            <ul className={styles.boxes}>
              {items.map(box => (
                <li key={box.id}>
                  <LeitnerItem leitner={box} onTap={() => choose(box)} isLoading={isAdding && box.id === chosen?.id} />
                </li>
              ))}
            </ul>
          )}
        </PagedPart>
      </ScrollArea>
      <span className={styles.add}>
        <FloatingButton onTap={() => void player.actions.openMediaSheet('createLeitner')} color="var(--primary)" />
      </span>
    </div>
  )
}

/** The new box is the first to choose from. */
export function CreateLeitnerSheet() {
  const { actions } = usePlayer()
  const boxes = useOwnBoxes()
  // The setter is left out on purpose of the hook: the id stays that of the first render, for take
  // to compare with the sheet that is open by then.
  const [sheetId] = useState(actions.mediaSheetId)
  // Called without a box, it changes nothing in the list and only closes the sheet.
  const take = (box?: Leitner) => {
    if (box) boxes.putFirst(box)
    // The viewer may have gone on to another sheet.
    if (actions.mediaSheetId === sheetId) actions.closeMediaSheet()
  }
  // With the sheet's id in the key, a sheet opened later asks for a form under another key and
  // doesn't meet the earlier input.
  const bloc = usePageBloc(() => new NameAndCoverBloc(boxToName(), take), `new box ${sheetId}`)
  return <NameAndCoverSheet bloc={bloc} onClose={() => actions.closeMediaSheet()} />
}
