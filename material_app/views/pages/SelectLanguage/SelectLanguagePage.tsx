import flagEn from 'material_app/assets/Images/ic_flag_en.svg'
import flagIr from 'material_app/assets/Images/ic_flag_ir.svg'
import picture from 'material_app/assets/Images/img_select_language.svg'
import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { type Language, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { showErrorDialog } from '../../components/Dialogs/showErrorDialog.tsx'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import { LanguageButton } from './LanguageButton.tsx'
import styles from './SelectLanguagePage.module.css'

/** The first page of all. It keeps its left and right in both languages, so that nothing jumps under the finger. */
export default function SelectLanguagePage() {
  const text = useText()
  const { settings } = locator()
  // The page itself follows once the texts are there, which may be after the next tap.
  const [language, setLanguage] = useState(useLanguage())

  const choose = (locale: Language) => {
    setLanguage(locale)
    settings.changeLocale(locale)
  }
  const [isConfirming, setConfirming] = useState(false)
  const confirm = async () => {
    setConfirming(true)
    try {
      await settings.changeLocale(language)
    } catch {
      // The texts of the other language could not be fetched.
      return showErrorDialog(text('internet_connection_error'))
    } finally {
      setConfirming(false)
    }
    await pageStack().restart('/intro')
  }

  return (
    <main className={styles.page} dir="ltr">
      <h1 className={styles.title}>{text('choose_language')}</h1>
      <RadioTileGroup<Language>
        label={text('choose_language')}
        groupValue={language}
        onChanged={choose}
        className={styles.languages}
      >
        <LanguageButton value="en" flagAsset={flagEn} label={text('english')} />
        <LanguageButton value="fa" flagAsset={flagIr} label={text('persian')} />
      </RadioTileGroup>
      <TapTavikComponent
        onTap={confirm}
        isLoading={isConfirming}
        backgroundColor="var(--secondary)"
        borderRadius={12}
        className={styles.confirm}
      >
        {text('continue')}
      </TapTavikComponent>
      <img src={picture} alt="" className={styles.picture} />
    </main>
  )
}
