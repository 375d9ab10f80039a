import { ButtonsSection } from './ButtonsSection.tsx'
import styles from './KitPage.module.css'
import { MenusSection } from './MenusSection.tsx'
import { PagesSection } from './PagesSection.tsx'
import { PicturesSection } from './PicturesSection.tsx'
import { SheetsSection } from './SheetsSection.tsx'
import { WaitingSection } from './WaitingSection.tsx'

const KitPage = () => (
  <main className={styles.page}>
    <ButtonsSection />
    <PagesSection />
    <SheetsSection />
    <MenusSection />
    <PicturesSection />
    <WaitingSection />
  </main>
)
export default KitPage
