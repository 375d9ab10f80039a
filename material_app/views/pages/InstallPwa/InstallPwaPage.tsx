import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useSyncExternalStore } from 'react'
import { WebappInstaller } from 'shared/platform/WebappInstaller.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import styles from './InstallPwaPage.module.css'
import { InstallSteps } from './InstallSteps.tsx'

/** On into the app. */
const leavePage = () => void pageStack().restart('/')

/** Shown once on each phone and tablet: how the app gets its place among the others. */
export default function InstallPwaPage() {
  const text = useText()
  const isWide = useScreen().kind === 'desktop'
  const canPrompt = useSyncExternalStore(WebappInstaller.follow, WebappInstaller.canPrompt)

  useEffect(() => {
    locator().settings.markInstallPageVisited()
    // With an entry above it, back leads from this page into the app and not out of it.
    pageStack().openOverlay(crypto.randomUUID())
  }, [])
  useEffect(() => {
    if (isWide) leavePage()
  }, [isWide])

  if (isWide) return null
  return (
    <main className={styles.page}>
      <img src="/icon.svg" alt="" width={120} height={120} />
      <h1 className={styles.title}>{text('add_tavik_com')}</h1>
      <p className={styles.description}>{text('add_tavik_com_desc')}</p>
      <div className={styles.card}>
        {canPrompt ? (
          <ElevatedButtonTavikComponent
            label={text('install')}
            onPressed={() => WebappInstaller.prompt().finally(leavePage)}
          />
        ) : (
          <InstallSteps />
        )}
        <div className={styles.leave}>
          <ElevatedButtonTavikComponent
            label={text('got_it')}
            backgroundColor="#000"
            foregroundColor="#fff"
            onPressed={leavePage}
          />
        </div>
      </div>
    </main>
  )
}
