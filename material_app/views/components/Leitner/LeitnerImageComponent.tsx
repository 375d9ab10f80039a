import { useScreen } from 'material_app/utils/responsive.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import { LeitnerPlaceHolder } from '../PlaceHolder/LeitnerPlaceHolder.tsx'
import { DefaultLeitnerBadgeComponent } from './DefaultLeitnerBadgeComponent.tsx'
import styles from './LeitnerImageComponent.module.css'

interface Props {
  leitner: Leitner
  isUpright?: boolean
  /** Of the name, which stands in for a missing picture. */
  fontSize?: number
}

/** The cover of a box, as wide as its place: usually upright for ready-made boxes, wide for all others. */
export function LeitnerImageComponent({ leitner, isUpright = leitner.type === 'admin', fontSize }: Props) {
  const { id = 0, name = '', type, image, is_default } = leitner
  const { kind } = useScreen()
  const ratioType = isUpright ? 'vertical' : 'horizontal'
  return (
    <div className={styles.image}>
      <CustomNetworkImage
        url={photoUrlForRatio(image, ratioType, kind)}
        ratioType={ratioType}
        placeholderChild={
          <LeitnerPlaceHolder colorIndex={id} isUserBox={type === 'user'} title={name} fontSize={fontSize} />
        }
      />
      {is_default && <DefaultLeitnerBadgeComponent />}
    </div>
  )
}
