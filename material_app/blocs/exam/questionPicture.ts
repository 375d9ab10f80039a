import type { ExamItem } from 'shared/models/ExamItem.ts'
import { type Photo, photoUrl } from 'shared/models/Photo.ts'
import { currentScreen } from '../../utils/responsive.ts'

/** The wide one, or else any other in its own shape. */
export const questionPhoto = (photos: readonly Photo[] | undefined): Photo | undefined =>
  photos?.find(({ ratio }) => ratio === 'horizontal') ?? photos?.find(({ url }) => url)

/** The addresses of all pictures that are asked about. */
export function questionPictures(items: readonly ExamItem[]): readonly string[] {
  const { kind } = currentScreen()
  return items.flatMap(({ questions }) =>
    questions.flatMap(({ question }) => {
      const photo = question && 'image' in question ? questionPhoto(question.image) : undefined
      return (photo && photoUrl(photo, kind)) || []
    }),
  )
}
