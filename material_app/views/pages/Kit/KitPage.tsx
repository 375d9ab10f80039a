import type { CounterBloc } from '../../../blocs/CounterBloc.ts'
import type { PageProps } from '../../../router/PageRoute.ts'
import { ButtonsSection } from './ButtonsSection.tsx'
import { CodeSection } from './CodeSection.tsx'
import { FeaturesSection } from './FeaturesSection.tsx'
import { FieldsSection } from './FieldsSection.tsx'
import styles from './KitPage.module.css'
import { MenusSection } from './MenusSection.tsx'
import { PagesSection } from './PagesSection.tsx'
import { PicturesSection } from './PicturesSection.tsx'
import { SheetsSection } from './SheetsSection.tsx'
import { TilesSection } from './TilesSection.tsx'
import { WaitingSection } from './WaitingSection.tsx'

const KitPage = ({ blocs: { counter } }: PageProps<undefined, { counter: CounterBloc }>) => (
  <main className={styles.page}>
    <ButtonsSection />
    <FieldsSection />
    <CodeSection counter={counter} />
    <PagesSection />
    <SheetsSection />
    <MenusSection />
    <PicturesSection />
    <TilesSection />
    <WaitingSection />
    <FeaturesSection />
  </main>
)
export default KitPage
