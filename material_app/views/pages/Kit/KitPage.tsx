/*
 * Puts all sections of the kit below one another on a single page. They get no properties and hand
 * nothing to each other, so one can be moved, added or left out without touching the rest.
 */
import { ButtonsSection } from './ButtonsSection.tsx'
import { CodeSection } from './CodeSection.tsx'
import { FeaturesSection } from './FeaturesSection.tsx'
import { FieldsSection } from './FieldsSection.tsx'
import { IconsSection } from './IconsSection.tsx'
import styles from './KitPage.module.css'
import { MediaSection } from './MediaSection.tsx'
import { MenusSection } from './MenusSection.tsx'
import { PagesSection } from './PagesSection.tsx'
import { PicturesSection } from './PicturesSection.tsx'
import { PlayerSection } from './PlayerSection.tsx'
import { QuestionsSection } from './QuestionsSection.tsx'
import { SheetsSection } from './SheetsSection.tsx'
import { TextsSection } from './TextsSection.tsx'
import { TilesSection } from './TilesSection.tsx'
import { WaitingSection } from './WaitingSection.tsx'

/**
 * The order here is the order on the page. The stylesheet is also used by KitSection, so its
 * classes cannot be renamed for this page alone.
 */
const KitPage = () => (
  <main className={styles.page}>
    <h1 className={styles.heading}>The pieces that all pages are made of</h1>
    <ButtonsSection />
    <FieldsSection />
    <TextsSection />
    <CodeSection />
    <PagesSection />
    <SheetsSection />
    <MenusSection />
    <PicturesSection />
    <MediaSection />
    <TilesSection />
    <PlayerSection />
    <QuestionsSection />
    <WaitingSection />
    <FeaturesSection />
    <IconsSection />
  </main>
)
export default KitPage
