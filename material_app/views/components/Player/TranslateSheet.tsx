import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { SheetController } from '../Sheets/SheetController.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { AddToLeitnerButton } from '../Translate/AddToLeitnerButton.tsx'
import { addWordToLeitner } from '../Translate/addWordToLeitner.tsx'
import { WordTranslateContent } from '../Translate/WordTranslateContent.tsx'
import { CurrentSubtitleText } from './CurrentSubtitleText.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './TranslateSheet.module.css'

/** The shares of the window that the sheet takes: with the line above it, or with all that is known of the word. */
export const translateSheetSizes = { withLine: 0.7, whole: 1 }

/** The tapped word beside or below its film. The height of the sheet decides how much it tells. */
export function TranslateSheet({ height }: { height: SheetController }) {
  const text = useText()
  const player = usePlayer()
  const { actions } = player
  const isDrawer = useBloc(actions, ({ layout }) => hasDrawer(layout))
  const isExpanded = useBloc(height, ({ size }) => size >= 0.95)
  const expand = (isWanted: boolean) => {
    if (isWanted && !isDrawer) locator().lookedUp.recordReadMore()
    height.moveTo(isWanted ? translateSheetSizes.whole : translateSheetSizes.withLine)
  }
  return (
    <div className={styles.sheet}>
      <div className={styles.toolbar}>
        <SheetToolbar title={text('translate')} onClose={() => actions.closeMediaSheet()} />
      </div>
      <WordTranslateContent
        isExpanded={isExpanded}
        onExpandedChanged={expand}
        onTooLow={isDrawer ? undefined : () => height.moveTo(translateSheetSizes.whole)}
        addButton={
          <AddToLeitnerButton
            isCollapsed={isExpanded && !isDrawer}
            onTap={() => void addWordToLeitner(player)}
            onChooseBox={() => void actions.openMediaSheet('leitner')}
          />
        }
      />
    </div>
  )
}

/** Above the sheet, as long as it leaves room: another word of the line can be tapped right away. */
export function LineAboveSheet({ height }: { height: SheetController }) {
  const hasRoom = useBloc(height, ({ size }) => size < 0.8)
  return <div className={styles.line}>{hasRoom && <SettlingLine />}</div>
}

/** How long a finger may take to tap a word twice, in milliseconds. */
const settlingTime = 600

/** It stands elsewhere than on the page: a second tap on the word would open another one. */
function SettlingLine() {
  const [isSettling, setSettling] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setSettling(false), settlingTime)
    return () => clearTimeout(timer)
  }, [])
  return (
    <div inert={isSettling}>
      <CurrentSubtitleText />
    </div>
  )
}
