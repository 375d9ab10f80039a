/*
 * Asks for the review statistics and draws them as a timeline on a titled page. AnswerPart hands
 * the data to the function inside it, which shows a loader of full height as long as there is none
 * and otherwise passes `review_stats` on.
 */
import { reviewStats } from 'material_app/blocs/learning/learningAnswers.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useLearningAnswer } from '../../components/Leitner/useLearningAnswer.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { ReviewStateTimeline } from './ReviewStateTimeline.tsx'

/** Where the user's words stand on the schedule of their reviews. */
export default function ReviewStatePage() {
  const text = useText()
  const stats = useLearningAnswer(reviewStats)
  return (
    <SliverPage title={text('review_state')}>
      <AnswerPart answer={stats}>
        {data => (data ? <ReviewStateTimeline stats={data.review_stats} /> : <LoadingWidget fullHeight />)}
      </AnswerPart>
    </SliverPage>
  )
}
