import type { LearningChanges } from 'material_app/blocs/learning/LearningChanges.ts'
import { locator } from 'material_app/start/locator.ts'
import { useChangeOf, useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/**
 * Hears that something has been learned, added or taken away, or the language changed: what was read is outdated.
 * `count` gives the changes that matter, if not all do.
 */
export function useLearningChange(
  changed: () => void,
  count: (changes: LearningChanges) => number = ({ taken }) => taken,
): void {
  useChangeOf(useBloc(locator().learningChanges, count), changed)
  useLanguageChange(changed)
}
