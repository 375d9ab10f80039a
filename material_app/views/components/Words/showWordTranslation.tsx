import { locator } from 'material_app/start/locator.ts'
import { currentScreen } from 'material_app/utils/responsive.ts'
import { translate } from 'material_app/utils/texts.ts'
import { type ReactNode, useState } from 'react'
import type { Close } from '../Sheets/overlays.ts'
import { showAdaptiveDialog, showScrollableSheet } from '../Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import { WordTranslateContent } from '../Translate/WordTranslateContent.tsx'

/** Looks up a word, and shows what the dictionary says. What is given to add it may close it with a result. */
export async function showWordTranslation<T = void>(
  word: string,
  contextText: string,
  addButton?: (close: Close<T>) => ReactNode,
): Promise<T | undefined> {
  const bloc = locator().lookedUp
  const isPhone = currentScreen().kind === 'mobile'
  const inLanguage = addButton ? undefined : 'farsi'
  void bloc.translate({ word, contextText, isFromDialog: isPhone && !!addButton, inLanguage })
  // On a phone the button shows at once, and the details only when they are asked for.
  const content = (close: Close<T>) => <Translation addButton={addButton?.(close)} isBrief={!!addButton && isPhone} />
  const result = await (isPhone ? showScrollableSheet(content, [0.9, 1]) : showAdaptiveDialog(content))
  bloc.cancel()
  return result
}

function Translation({ addButton, isBrief }: { addButton: ReactNode; isBrief: boolean }) {
  const [isExpanded, setExpanded] = useState(!isBrief)
  const expand = (isWanted: boolean) => {
    if (isWanted && addButton) locator().lookedUp.recordReadMore()
    setExpanded(isWanted)
  }
  return (
    <TitledSheet title={translate('translate')}>
      <WordTranslateContent isExpanded={isExpanded} onExpandedChanged={expand} addButton={addButton} />
    </TitledSheet>
  )
}
