/*
 * Shows the boxes that have words at one step of the review schedule, under the title of that
 * step. The bloc from `atStep` fills the page and is read again whenever useLearningChange reports
 * something. Each box is drawn by BoxInStep, which packs box and step into the address of the word
 * list.
 */
import { LeitnerWordListPageArguments } from 'material_app/models/Arguments/LeitnerWordListPageArguments.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useCallback } from 'react'
import type { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { useLearningChange } from '../../components/Leitner/useLearningChange.ts'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import styles from './ReviewStateStepLeitnersList.module.css'
import { titleOfStep } from './reviewSteps.ts'

/** The boxes that hold words of one step. Each leads to these words. */
export default function ReviewStateStepLeitnersList({ args: { step } }: { args: { step: number } }) {
  const text = useText()
  const boxes = usePageBloc(() => locator().boxes.atStep(step))
  useLearningChange(() => void boxes.refresh())
  // Stays the same function until the step changes, so WindowedList gets no new one at each
  // rendering.
  const draw = useCallback((box: Leitner) => <BoxInStep box={box} step={step} />, [step])
  return (
    <ListPage
      title={text('review_state')}
      list={boxes}
      above={<h2 className={styles.title}>{titleOfStep(step, text)}</h2>}
      empty={<NoContentCtaComponent description={text('no_leitner_in_step')} />}
    >
      {items => (
        <div className={styles.boxes}>
          <WindowedList items={items} itemKey={boxes.keyOf} gap={24}>
            {draw}
          </WindowedList>
        </div>
      )}
    </ListPage>
  )
}

/**
 * One box as a row: it links to its words at this step and tells how many there are and whether
 * they are in review.
 */
function BoxInStep({ box, step }: { box: Leitner; step: number }) {
  const text = useText()
  const { id, name, review_status, knowledge_box } = box
  const isInReview = review_status === 'in_review'
  // The arguments travel as one string within the address. The step goes in twice, as
  // `learning_level` and as `level`.
  const words = LeitnerWordListPageArguments.toBase64String({
    leitner_id: id,
    learning_level: step,
    level: step,
    leitner_name: name,
    is_review_state: true,
  })
  // Without a knowledge_box both counts are undefined and the row shows no number. A total of 0 is
  // still shown.
  const { vocab_count: total, in_review_count: inReviewCount } = knowledge_box ?? {}
  // With 20 words of which 5 are in review, a box 'in_review' tells both numbers. In any other
  // state, or if the second count is lacking, it tells just the 20. Each status other than
  // 'in_review' reads as reviewed, and an empty one shows no label.
  return (
    <LeitnerItem
      leitner={box}
      href={`/leitnerRoot/leitnerWordList/${words}`}
      facts={
        <>
          {total !== undefined &&
            (isInReview && inReviewCount !== undefined
              ? text('words_for_review', { inReviewCount, total, count: total })
              : text('words_done', { total, count: total }))}
          {review_status && (
            <span className={styles.status} data-waiting={isInReview || undefined}>
              {text(isInReview ? 'in_review' : 'reviewed')}
            </span>
          )}
        </>
      }
      counts={knowledge_box}
      hasProgress
    />
  )
}
