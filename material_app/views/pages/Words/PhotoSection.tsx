/*
 * Shows the photo that a NewWordBloc holds and sends each pick or removal back to it, so the
 * section keeps no state of its own.
 */
import type { NewWordBloc } from 'material_app/blocs/learning/NewWordBloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { cropPicture } from '../../components/Pictures/cropPicture.ts'
import { PhotoField } from '../../components/Pictures/PhotoField.tsx'
import styles from './LeitnerAddWordPage.module.css'

/** The picture that goes with the new word. */
export function PhotoSection({ bloc }: { bloc: NewWordBloc }) {
  // The const assertion keeps the pair a tuple, so each name has its own type and not a union of
  // both.
  const [photo, isTakingPhoto] = useBloc(bloc, ({ photo, isTakingPhoto }) => [photo, isTakingPhoto] as const)
  // At 16 / 9, a crop 1600 wide is 900 high.
  const pick = (file: File) => void bloc.takePhoto(cropPicture(file, { aspect: 16 / 9 }))
  return (
    <section className={styles.section}>
      <PhotoField
        photo={photo}
        onPicked={pick}
        onRemoved={() => bloc.change({ photo: undefined })}
        isBusy={isTakingPhoto}
      />
    </section>
  )
}
