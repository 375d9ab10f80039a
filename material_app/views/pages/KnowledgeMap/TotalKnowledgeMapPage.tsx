/*
 * Shows the progress over all of the user's words, followed by a list of boxes with the progress
 * of each. Two sources feed it: the list, which ListPage draws, and the total, which has an
 * AnswerPart of its own above the boxes, inside the content of the list. While the list is on its
 * way, BoxPlaces holds the room with seven skeleton rows.
 */
import { totalKnowledge } from 'material_app/blocs/learning/learningAnswers.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { Vocab } from 'shared/models/Vocab.ts'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { useLearningAnswer } from '../../components/Leitner/useLearningAnswer.ts'
import { useLearningChange } from '../../components/Leitner/useLearningChange.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { RainbowProgressIndicator } from '../../components/Progress/RainbowProgressIndicator.tsx'
import { BoxPlaces } from './BoxPlaces.tsx'
import styles from './KnowledgeMap.module.css'

/**
 * Stands outside the component, so WindowedList gets the same function in each render.
 */
const draw = (box: Leitner) => <LeitnerItem leitner={box} hasLink hasProgress />

/** How much the user knows of all their words, and of those of each box. */
export default function TotalKnowledgeMapPage() {
  const text = useText()
  const boxes = usePageBloc(() => locator().boxes.listAllLearned(), 'boxes')
  const total = useLearningAnswer(totalKnowledge)
  // Refreshes the list alone; the total comes by way of useLearningAnswer.
  useLearningChange(() => void boxes.refresh())
  // Missing counts are replaced by a Vocab without values, so the bar and its legend can be drawn
  // before the counts are there.
  return (
    <ListPage
      title={text('total_learning_progress')}
      list={boxes}
      waiting={<BoxPlaces />}
      empty={text('empty_knowledge_map_err_txt')}
    >
      {items => (
        <div className={styles.boxes}>
          <AnswerPart answer={total} isPartOfList>
            {counts => (
              <div className={styles.total}>
                <RainbowProgressIndicator vocab={counts ?? Vocab.create()} showLegend />
              </div>
            )}
          </AnswerPart>
          <WindowedList items={items} itemKey={boxes.keyOf} gap={24}>
            {draw}
          </WindowedList>
        </div>
      )}
    </ListPage>
  )
}
