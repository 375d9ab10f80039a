import { nameInitials } from 'material_app/utils/nameInitials.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { CustomNetworkImage } from 'material_app/views/components/Pictures/CustomNetworkImage.tsx'
import { type Photo, photoUrl } from 'shared/models/Photo.ts'
import styles from './QuestionPicture.module.css'

interface Props {
  photos: readonly Photo[] | undefined
  /** Its first letters stand there until the picture has come. */
  name?: string
}

/** The wide one, or else any other in its own shape. Nothing where there is none. */
export function QuestionPicture({ photos, name }: Props) {
  const { kind } = useScreen()
  const photo = photos?.find(({ ratio }) => ratio === 'horizontal') ?? photos?.find(({ url }) => url)
  const url = photo && photoUrl(photo, kind)
  const { ratio = 'horizontal' } = photo ?? {}
  return (
    url && (
      <div className={styles.picture} data-ratio={ratio}>
        <CustomNetworkImage url={url} ratioType={ratio} borderRadius={8} placeholderText={nameInitials(name)} />
      </div>
    )
  )
}
