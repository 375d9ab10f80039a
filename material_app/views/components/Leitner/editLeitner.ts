import type { NameAndCover } from 'material_app/blocs/learning/NameAndCoverBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { showNameAndCoverSheet } from './NameAndCoverSheet.tsx'

/** What the sheet asks for a new box, or for another name and cover of this one. */
export const boxToName = (leitner?: Leitner): NameAndCover<Leitner> => ({
  title: leitner ? 'edit_leitner' : 'add_new_leitner',
  label: 'leitner_name',
  leastLength: 3,
  name: leitner?.name,
  pictures: leitner?.image,
  getCovers: () => locator().boxes.getCovers(),
  save: (name, imageUrl) =>
    leitner ? locator().boxes.update(leitner, name, imageUrl) : locator().boxes.create(name, imageUrl),
})

/** Resolves with the saved box, or with nothing when the user turned away. */
export const editLeitner = (leitner?: Leitner): Promise<Leitner | undefined> =>
  showNameAndCoverSheet(boxToName(leitner))
