import { questionPhoto } from 'material_app/blocs/exam/questionPicture.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { languageOfText } from 'material_app/utils/textDirection.ts'
import { CustomNetworkImage } from 'material_app/views/components/Pictures/CustomNetworkImage.tsx'
import { VisuallyHidden } from 'react-aria-components'
import { type Photo, photoUrl } from 'shared/models/Photo.ts'
import styles from './QuestionPicture.module.css'

interface Props {
  photos: readonly Photo[] | undefined
  /** For those who can't see it, and where it doesn't load, if nothing else tells what is asked. */
  meaning?: string
}

/** Nothing where there is none. No letters stand in for it: they would read like an answer. */
export function QuestionPicture({ photos, meaning }: Props) {
  const { kind } = useScreen()
  const photo = questionPhoto(photos)
  const url = photo && photoUrl(photo, kind)
  const { ratio = 'horizontal' } = photo ?? {}
  const text = meaning && <bdi lang={languageOfText(meaning)}>{meaning}</bdi>
  const substitute = text && (
    <span aria-hidden className={styles.meaning}>
      {text}
    </span>
  )
  return (
    url && (
      <div className={styles.picture} data-ratio={ratio}>
        <CustomNetworkImage url={url} ratioType={ratio} borderRadius={8} substitute={substitute} />
        {text && <VisuallyHidden>{text}</VisuallyHidden>}
      </div>
    )
  )
}
