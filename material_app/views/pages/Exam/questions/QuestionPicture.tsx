import { questionPhoto } from 'material_app/blocs/exam/questionPicture.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { CustomNetworkImage } from 'material_app/views/components/Pictures/CustomNetworkImage.tsx'
import { type Photo, photoUrl } from 'shared/models/Photo.ts'
import styles from './QuestionPicture.module.css'

/** Nothing where there is none. No letters stand in for it: they would read like an answer. */
export function QuestionPicture({ photos }: { photos: readonly Photo[] | undefined }) {
  const { kind } = useScreen()
  const photo = questionPhoto(photos)
  const url = photo && photoUrl(photo, kind)
  const { ratio = 'horizontal' } = photo ?? {}
  return (
    url && (
      <div className={styles.picture} data-ratio={ratio}>
        <CustomNetworkImage url={url} ratioType={ratio} borderRadius={8} />
      </div>
    )
  )
}
