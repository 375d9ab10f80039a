import { locator } from 'material_app/start/locator.ts'
import { useChangeOf, useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** Hears that something has been learned, added or taken away, or the language changed: what was read is outdated. */
export function useLearningChange(changed: () => void, kind: 'taken' | 'takenOfMany' = 'taken'): void {
  useChangeOf(
    useBloc(locator().learningChanges, changes => changes[kind]),
    changed,
  )
  useLanguageChange(changed)
}
