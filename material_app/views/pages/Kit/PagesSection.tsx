/*
 * Links to the pieces that need a whole page to themselves, and shows below them the headers and
 * the divider that fit into a section.
 */
import { SimpleHeader } from '../../components/AppBars/SimpleHeader.tsx'
import { TextButtonTavikComponent } from '../../components/Buttons/TextButtonTavikComponent.tsx'
import { TextDivider } from '../Authentication/TextDivider.tsx'
import { KitSection, Piece } from './KitSection.tsx'

/**
 * The last two links ask for the same 2,000 rows and differ only in the plain flag, so the list
 * can be compared with and without windowing. The headers get a wrapper of full width, one with a
 * short title and one too long for a phone.
 */
export const PagesSection = () => (
  <>
    <KitSection title="Pages of their own">
      <Piece name="SliverHeader, PinnedTabBar" use="the root of a tab">
        <TextButtonTavikComponent label="A page with tabs" href="/kit/root" />
      </Piece>
      <Piece name="SliverPage, AppSearchBar, WindowedList">
        <TextButtonTavikComponent label="A list that loads further rows" href="/kit/list" />
        <TextButtonTavikComponent label="A list of 2,000 rows" href="/kit/list?count=2000" />
        <TextButtonTavikComponent label="The same rows without windowing" href="/kit/list?count=2000&plain" />
      </Piece>
    </KitSection>
    <KitSection title="SimpleHeader">
      <div style={{ width: '100%' }}>
        <SimpleHeader title="تنظیمات" isInnerPage />
        <SimpleHeader title="A title that is much too long for a phone, and so passes by once" isInnerPage />
      </div>
    </KitSection>
    <KitSection title="TextDivider">
      <TextDivider text="یا" />
    </KitSection>
  </>
)
