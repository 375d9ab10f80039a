/*
 * Loads the sections of the box tab through one bloc and draws them as a list. Each section passes
 * through sectionsIn together with all the others, and each piece that comes back is drawn on its
 * own. The whole list stands inside TiltOnScroll, so its cards answer the same scroll.
 * Placeholders fill the page while sections are on their way.
 */
import { LeitnerRootBloc } from 'material_app/blocs/learning/LeitnerRootBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { useOffersRewards } from '../../components/Affiliate/useOffersRewards.ts'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { SectionFrame } from '../../components/Media/SectionFrame.tsx'
import { DrawnInTurn } from '../../components/Pages/DrawnInTurn.tsx'
import { LandscapeRowSkeleton } from '../../components/Skeletons/rowSkeletons.tsx'
import { LeitnerSliderSectionComponent, sectionsIn } from './LeitnerSliderSectionComponent.tsx'
import { StartCardToCome } from './LeitnerStartLearningCardComponent.tsx'
import styles from './sections.module.css'
import { TiltOnScroll } from './tilt.tsx'

/** The start of the box tab: what to learn now, how far one has come, and all ways to the boxes. */
export default function LeitnersRootPage() {
  const text = useText()
  const language = useLanguage()
  const root = usePageBloc(() => new LeitnerRootBloc())
  // Its value is not shown anywhere. A change of it only makes the effect below run again and
  // update the sections, as a change of language does.
  const taken = useBloc(locator().learningChanges, changes => changes.taken)

  // biome-ignore lint/correctness/useExhaustiveDependencies: both outdate the sections
  useEffect(() => void root.update(), [root, language, taken])

  // The key of a piece joins the key of its loaded section with its own, so that two pieces of one
  // section stay apart.
  return (
    <ListPage
      title={text('leitner_root')}
      isMainPage
      showAffiliateGift={useOffersRewards()}
      list={root}
      onRefresh={() => root.refresh({ quiet: false })}
      waiting={<StartToCome />}
      waitingForMore={<SectionsToCome />}
      empty={text('not_found_leitner_txt')}
    >
      {sections => (
        <TiltOnScroll>
          <DrawnInTurn>
            {sections.flatMap(section =>
              sectionsIn(section, sections).map(shown => (
                <LeitnerSliderSectionComponent key={`${root.keyOf(section)} ${root.keyOf(shown)}`} section={shown} />
              )),
            )}
          </DrawnInTurn>
        </TiltOnScroll>
      )}
    </ListPage>
  )
}

/**
 * For the first load, with the start card on top. SectionsToCome, for what follows, has only rows.
 */
const StartToCome = () => (
  <>
    <SectionFrame isLoading>
      <StartCardToCome />
    </SectionFrame>
    <RowToCome />
  </>
)

const SectionsToCome = () => (
  <>
    <RowToCome />
    <RowToCome />
  </>
)

const RowToCome = () => (
  <SectionFrame isLoading>
    <div className={styles.inset}>
      <LandscapeRowSkeleton />
    </div>
  </SectionFrame>
)
