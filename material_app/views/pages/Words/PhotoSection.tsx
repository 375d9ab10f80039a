import type { NewWordBloc } from 'material_app/blocs/learning/NewWordBloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { cropPicture } from '../../components/Pictures/cropPicture.ts'
import { PhotoField } from '../../components/Pictures/PhotoField.tsx'
import styles from './LeitnerAddWordPage.module.css'

/** The picture that goes with the new word. */
export function PhotoSection({ bloc }: { bloc: NewWordBloc }) {
  const photo = useBloc(bloc, ({ photo }) => photo)
  const pick = async (file: File) => {
    const photo = await cropPicture(file, { aspect: 16 / 9 })
    if (photo) bloc.change({ photo })
  }
  return (
    <section className={styles.section}>
      <PhotoField photo={photo} onPicked={pick} onRemoved={() => bloc.change({ photo: undefined })} />
    </section>
  )
}
