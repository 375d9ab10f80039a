/*
 * Lists the boxes of recent learning as tiles, with the day of the last activity and the progress
 * on each, below a legend for the colours. The outer component waits for the answer and shows a
 * loading sign until there are boxes. The inner one passes them through useBoxes and draws what
 * comes back.
 */
import { recentBoxes } from 'material_app/blocs/learning/learningAnswers.ts'
import { useResponsiveValue } from 'material_app/utils/responsive.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { dayText } from 'shared/models/timeTexts.ts'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { useBoxes } from '../../components/Leitner/useBoxes.ts'
import { useLearningAnswer } from '../../components/Leitner/useLearningAnswer.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { RainbowLegend } from '../../components/Progress/RainbowProgressIndicator.tsx'
import styles from './KnowledgeMap.module.css'

/** The boxes that the user has learned with lately. */
export default function RecentlyKnowledgeMapPage() {
  const text = useText()
  const recent = useLearningAnswer(recentBoxes)
  return (
    <SliverPage title={text('total_knowledge_map')}>
      <AnswerPart answer={recent}>
        {boxes => (boxes ? <Boxes boxes={boxes} /> : <LoadingWidget fullHeight />)}
      </AnswerPart>
    </SliverPage>
  )
}

function Boxes({ boxes: read }: { boxes: readonly Leitner[] }) {
  const text = useText()
  const language = useLanguage()
  // Two tiles side by side on a phone, three on a tablet or desktop. Like the other hooks it
  // stands above the early return, because React needs the same hooks in each render.
  const columns = useResponsiveValue({ mobile: 2, tablet: 3, desktop: 3 })
  const boxes = useBoxes(read)
  // Looks at what useBoxes gives back and not at the answer, so the text also appears when boxes
  // were read but none is left.
  if (!boxes.length) return <NoContentCtaComponent description={text('empty_knowledge_map_err_txt')} />
  return (
    <div className={styles.boxes}>
      <div className={styles.total}>
        <RainbowLegend />
      </div>
      <h2 className={styles.heading}>{text('discover_your_progress')}</h2>
      <WindowedList items={boxes} itemKey={({ id = 0 }) => id} columns={columns} gap={24}>
        {box => (
          <LeitnerItem
            leitner={box}
            look="tile"
            hasLink
            facts={dayText(box.last_activity, language)}
            hasWideCover
            hasProgress
          />
        )}
      </WindowedList>
    </div>
  )
}
