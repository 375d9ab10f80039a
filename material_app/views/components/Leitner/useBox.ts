import { locator } from 'material_app/start/locator.ts'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'

/** The box that a page has asked for, as it stands by now. Until it has come, what is known of it. */
export function useBox(answer: Answer<Leitner>, known?: Leitner): Leitner | undefined {
  const read = useBloc(answer, ({ data }) => data) ?? known
  return useBloc(locator().boxes, boxes => read && (boxes.of(read) ?? read))
}
