/*
 * Picks one horizontal picture URL from a category's images to suit the current screen kind and
 * passes it to the network image, together with a bundled placeholder whose empty alt text keeps
 * it silent for screen readers.
 */
import placeholder from 'material_app/assets/Images/img_category_placeholder.svg'
import { useScreen } from 'material_app/utils/responsive.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import styles from './CategoryItem.module.css'

/** The picture of a category, or the one that all without a picture share. */
export function CategoryCover({ images }: Pick<LeitnerCategory, 'images'>) {
  const { kind } = useScreen()
  return (
    <CustomNetworkImage
      url={photoUrlForRatio(images, 'horizontal', kind)}
      ratioType="horizontal"
      placeholderChild={<img src={placeholder} alt="" className={styles.placeholder} />}
    />
  )
}
