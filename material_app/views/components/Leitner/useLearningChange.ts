import { locator } from 'material_app/start/locator.ts'
import { useChangeOf } from 'material_app/utils/useChangeOf.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** Hears that something has been learned, added or taken away, so that what was counted before is outdated. */
export function useLearningChange(changed: () => void, kind: 'taken' | 'takenOfMany' = 'taken'): void {
  useChangeOf(
    useBloc(locator().learningChanges, changes => changes[kind]),
    changed,
  )
}
