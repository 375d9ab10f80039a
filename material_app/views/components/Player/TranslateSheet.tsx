/*
 * Shows the translation of a tapped word in a drawer or a sheet, and the caption line above the
 * sheet. Both parts share one height controller: the content asks it to expand or to rise, and the
 * line disappears once the sheet counts as whole.
 */
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { secondTapTime } from 'playdeck/domain/captions/wordSelection.ts'
import { useLayoutEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { freeScreen } from '../Menus/freeScreen.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { useJustShown } from '../Transitions/useJustShown.ts'
import { AddToLeitnerButton } from '../Translate/AddToLeitnerButton.tsx'
import { addWordToLeitner } from '../Translate/addWordToLeitner.tsx'
import { WordTranslateContent } from '../Translate/WordTranslateContent.tsx'
import { CurrentSubtitleText } from './CurrentSubtitleText.tsx'
import { usePlayer } from './PlayerContext.ts'
import { fitLetters } from './PlayerLines.tsx'
import styles from './TranslateSheet.module.css'
import type { TranslateSheetController } from './TranslateSheetController.ts'

/** The tapped word beside or below its film. The height of the sheet decides how much it tells. */
export function TranslateSheet({ height }: { height: TranslateSheetController }) {
  const text = useText()
  const player = usePlayer()
  const { actions } = player
  const isDrawer = useBloc(actions, ({ layout }) => hasDrawer(layout))
  const isExpanded = useBloc(height, ({ isWhole }) => isWhole)
  const expand = (isWanted: boolean) => {
    // Counts a wish to read more, so neither collapsing nor a drawer is recorded. The automatic
    // rise below doesn't pass through here and isn't counted either.
    if (isWanted && !isDrawer) locator().lookedUp.recordReadMore()
    height.expand(isWanted)
  }
  const rise = (hidden: readonly number[]) => {
    const room = innerHeight - freeScreen().top
    // Pixels become shares of the free height, the unit of the controller. With 750 free, 150
    // hidden pixels are 0.2: from 0.7 the sheet rises to about 0.9. With 300 it would need 1.1, so
    // it opens whole. The first share that fits wins, so the order matters.
    height.rise(hidden.map(pixels => pixels / room))
  }
  return (
    <div className={styles.sheet}>
      <div className={styles.toolbar}>
        <SheetToolbar title={text('translate')} onClose={() => actions.closeMediaSheet()} />
      </div>
      <WordTranslateContent
        isExpanded={isExpanded}
        onExpandedChanged={expand}
        onTooLow={isDrawer ? undefined : rise}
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
export function LineAboveSheet({ height }: { height: TranslateSheetController }) {
  const hasRoom = useBloc(height, ({ isWhole }) => !isWhole)
  // The empty element takes the line's place with the same class. Since SettlingLine is unmounted
  // then, it settles and fits its letters anew when it returns.
  return hasRoom ? <SettlingLine /> : <div className={styles.line} />
}

/** It stands elsewhere than on the page: a second tap on the word would open another one. */
function SettlingLine() {
  const isSettling = useJustShown(secondTapTime)
  const place = useRef<HTMLDivElement>(null)
  // A layout effect runs before the browser paints, so the line isn't seen first at the wrong
  // size.
  useLayoutEffect(() => {
    if (place.current) fitLetters(place.current)
  }, [])
  return (
    <div ref={place} inert={isSettling} className={styles.line}>
      <CurrentSubtitleText />
    </div>
  )
}
