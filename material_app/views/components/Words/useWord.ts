import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Word } from 'shared/models/Word.ts'

/** The word as it stands by now, on whatever page it was changed; nothing once it is deleted. */
export const useWord = (word: Word): Word | undefined => useBloc(locator().words, words => words.of(word))
