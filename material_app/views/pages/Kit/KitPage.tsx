import { ButtonsSection } from './ButtonsSection.tsx'
import { FieldsSection } from './FieldsSection.tsx'
import styles from './KitPage.module.css'
import { MenusSection } from './MenusSection.tsx'
import { PagesSection } from './PagesSection.tsx'
import { PicturesSection } from './PicturesSection.tsx'
import { SheetsSection } from './SheetsSection.tsx'
import { TilesSection } from './TilesSection.tsx'
import { WaitingSection } from './WaitingSection.tsx'

const KitPage = () => (
  <main className={styles.page}>
    <ButtonsSection />
    <FieldsSection />
    <PagesSection />
    <SheetsSection />
    <MenusSection />
    <PicturesSection />
    <TilesSection />
    <WaitingSection />
  </main>
)
export default KitPage
