/*
 * Offers English and Persian as tabs and passes the chosen one to the caller, who holds the
 * selection.
 */
import type { TranslationLanguage } from 'material_app/blocs/learning/TranslateBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { AdvancedTabBar } from '../Tabs/AdvancedTabBar.tsx'

interface Props {
  selected: TranslationLanguage
  onChanged: (chosen: TranslationLanguage) => void
}

/** Chooses the language in which a word is explained. */
export function LanguageTabs({ selected, onChanged }: Props) {
  const text = useText()
  // A Map keeps the order of its entries. The keys are what the caller receives, the values are
  // the labels: 'farsi' is labelled with the text 'persian'.
  const tabs = new Map<TranslationLanguage, string>([
    ['english', text('english')],
    ['farsi', text('persian')],
  ])
  return (
    <AdvancedTabBar tabs={tabs} selected={selected} onChanged={onChanged} semanticLabel={text('translate')} isPill />
  )
}
