import type { ReactNode } from 'react'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ListTrouble } from './ListTrouble.tsx'
import { useSecondTry } from './useSecondTry.ts'

interface Props<T> {
  answer: Answer<T>
  /** There is more beside it: a failure takes no more room than its own. */
  isPartOfList?: boolean
  /** Draws what has come, or its place until then. */
  children: (data: T | undefined) => ReactNode
}

/** What a part of a page has read, or why it did not come, with a way to go on. */
export function AnswerPart<T>({ answer, isPartOfList, children }: Props<T>) {
  const { data, trouble } = useBloc(answer, ({ data, trouble }) => ({ data, trouble }))
  useSecondTry(trouble, () => answer.load())
  return trouble ? (
    <ListTrouble trouble={trouble} onRetry={() => answer.load()} isWholeList={!isPartOfList} />
  ) : (
    children(data)
  )
}
