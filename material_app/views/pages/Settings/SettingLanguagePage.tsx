import { locator } from 'material_app/start/locator.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { ChoicePage } from './ChoicePage.tsx'

/** The language of the app itself. Each is called as its speakers call it. */
export default function SettingLanguagePage() {
  const text = useText()
  const language = useLanguage()
  return (
    <ChoicePage
      title="language"
      value={language}
      choices={{ en: text('english'), fa: text('persian') }}
      onChanged={chosen => void locator().settings.changeLocale(chosen)}
    />
  )
}
