import { locator } from 'material_app/utils/locator.ts'
import { currentScreen } from 'material_app/utils/responsive.ts'
import { translate } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { showAdaptiveDialog, showScrollableSheet } from '../Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import { WordBox } from '../WordBox/WordBox.tsx'

/** Looks up a word that belongs to another one, and shows what the dictionary says. */
export async function showWordTranslation(word: string, contextText: string): Promise<void> {
  const bloc = locator().translate
  void bloc.translate({ word, contextText, isFromDialog: true })
  if (currentScreen().kind === 'mobile') await showScrollableSheet(() => <Translation />, [0.9, 1])
  else await showAdaptiveDialog(() => <Translation />)
  bloc.cancel()
}

function Translation() {
  const [isExpanded, setExpanded] = useState(true)
  return (
    <TitledSheet title={translate('translate')}>
      <WordBox isExpanded={isExpanded} onExpandedChanged={setExpanded} />
    </TitledSheet>
  )
}
