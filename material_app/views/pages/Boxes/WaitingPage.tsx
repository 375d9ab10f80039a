import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'

/** Shows until a page has what it is about, or says why that does not come. */
export const WaitingPage = <T,>({ title, answer }: { title: string; answer: Answer<T> }) => (
  <SliverPage title={title}>
    <AnswerPart answer={answer}>{() => <LoadingWidget fullHeight />}</AnswerPart>
  </SliverPage>
)
