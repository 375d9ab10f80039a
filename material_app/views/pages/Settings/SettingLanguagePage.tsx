import { locator } from 'material_app/start/locator.ts'
import { type Language, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { Choices } from './Choices.tsx'
import styles from './SettingLanguagePage.module.css'

/** The language of the app itself. Each is called as its speakers call it. */
export default function SettingLanguagePage() {
  const text = useText()
  const language = useLanguage()
  // The app follows once the texts are there, which may be after the next tap, or never.
  const [awaited, setAwaited] = useState<Language>()
  const choose = async (chosen: Language) => {
    setAwaited(chosen)
    try {
      await locator().settings.changeLocale(chosen)
    } finally {
      setAwaited(awaited => (awaited === chosen ? undefined : awaited))
    }
  }
  return (
    <ColumnPage title="language">
      <section className={styles.part}>
        <h2 className={styles.title}>{text('application')}</h2>
        <p>{text('display')}</p>
        <p>{text('language')}</p>
        <Choices
          title="language"
          value={awaited ?? language}
          choices={{ en: text('english'), fa: text('persian') }}
          onChanged={choose}
        />
      </section>
      <section className={styles.part}>
        <h2 className={styles.title}>{text('media_content')}</h2>
        <p>{text('caption')}</p>
        <p>{text('audio')}</p>
      </section>
    </ColumnPage>
  )
}
