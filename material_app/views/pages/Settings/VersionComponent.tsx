/*
 * Draws a footer with the icon, the release in the digits of the current language, and the line on
 * who is behind it.
 */
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { AppVersionResolver } from 'shared/platform/AppVersionResolver.ts'
import styles from './VersionComponent.module.css'

/** Which release this is. */
export function VersionComponent() {
  const text = useText()
  const language = useLanguage()
  // Drops what follows a plus sign: 1.4.2+57 becomes 1.4.2. An empty name leaves the line out.
  const [version = ''] = AppVersionResolver.current().versionName.split('+')
  return (
    <footer className={styles.footer}>
      <img src="/icon.svg" alt="Tavik" height={32} />
      {version && <p>{text('app_version', { version: digits(version, language) })}</p>}
      <p className={styles.makers}>{text('powered_by')}</p>
    </footer>
  )
}
