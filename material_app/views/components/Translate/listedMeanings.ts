import { withinSentence } from 'material_app/utils/textDirection.ts'
import { listed } from 'shared/utils/texts.ts'

/** Persian meanings in one line. Some are English names, or end in an English word. */
export const listedMeanings = (meanings: readonly string[]): string =>
  listed(
    meanings.map(meaning => withinSentence(meaning, 'fa')),
    'fa',
  )
