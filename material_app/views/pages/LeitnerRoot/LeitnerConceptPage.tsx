/*
 * Loads the slides of the concept and pages through them, with a ring that shows the progress and
 * leads on when tapped. The concepts in the arguments go into ConceptSlides, AnswerPart follows
 * that bloc, and Slides is drawn once it has slides. After the last slide the ring leaves this
 * page and opens the list of ready-made boxes.
 */
import { ConceptSlides } from 'material_app/blocs/learning/ConceptSlides.ts'
import { pageStack, pathOf, pushRoute } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { useScreen } from 'material_app/utils/responsive.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { ConceptItem } from 'shared/models/LeitnerRootSection.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { Pager } from '../../components/Media/Pager.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { AnimatedCircularProgressBar } from '../../components/Progress/AnimatedCircularProgressBar.tsx'
import styles from './LeitnerConceptPage.module.css'

/** Explains how the boxes work, a slide at a time. The last one leads on to the ready-made boxes. */
export default function LeitnerConceptPage({ args }: { args: { concepts?: readonly ConceptItem[] } }) {
  const text = useText()
  // The slides are read from the bloc within the function given to AnswerPart, so at the time it
  // draws. Missing slides mean loading, while an empty list goes on to Slides.
  const answer = usePageBloc(() => new ConceptSlides(args.concepts))
  return (
    <SliverPage title={text('leitner_concept')}>
      <AnswerPart answer={answer}>
        {() => (answer.slides ? <Slides concepts={answer.slides} /> : <LoadingWidget fullHeight />)}
      </AnswerPart>
    </SliverPage>
  )
}

function Slides({ concepts }: { concepts: readonly ConceptItem[] }) {
  const text = useText()
  const { address } = usePage()
  const { kind } = useScreen()
  // Comes after the hooks, which have to run in the same order at each render, and before the
  // division by the number of slides.
  if (!concepts.length) return <NoContentCtaComponent description={text('no_results')} />
  const openBank = async () => {
    // Goes back first and waits for it, so that the new page opens on the one below. Otherwise the
    // way back from the boxes would lead through the slides again.
    await pageStack().back()
    // The address is still that of this page, though it has been left, so its ending is cut off:
    // /leitnerRoot/concept becomes /leitnerRoot/leitnerBank.
    await pushRoute(`${pathOf(address).replace(/\/concept$/, '')}/leitnerBank`, { leitnerType: 'admin' })
  }
  // Where Pager hands its action no goOn, the default opens the bank instead. Positions count from
  // 0, hence the 1 added: of four slides the first fills a quarter of the ring and the last all of
  // it.
  return (
    <div className={styles.slides}>
      <Pager
        items={concepts}
        label={text('leitner_concept')}
        hasDots
        action={(position, goOn = () => void openBank()) => (
          <AnimatedCircularProgressBar value={(position + 1) / concepts.length} onTap={goOn} />
        )}
      >
        {concept => (
          <div className={styles.slide}>
            <CustomNetworkImage
              url={photoUrlForRatio(concept?.photos, 'horizontal', kind)}
              ratioType="horizontal"
              borderRadius={16}
            />
            <h2 dir={textDirectionOfText(concept?.title)} className={styles.title}>
              {concept?.title}
            </h2>
            <p dir={textDirectionOfText(concept?.description)} className={styles.description}>
              {concept?.description}
            </p>
          </div>
        )}
      </Pager>
    </div>
  )
}
