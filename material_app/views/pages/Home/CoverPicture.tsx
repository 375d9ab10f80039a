import { nameInitials } from 'material_app/utils/nameInitials.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import type { ReactNode } from 'react'
import { type Photo, photoUrlForRatio, type RatioType } from 'shared/models/Photo.ts'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import { MediaLevelBadge } from '../../components/Pictures/MediaLevelBadge.tsx'
import styles from './CoverPicture.module.css'

interface Props {
  photos: readonly Photo[] | undefined
  ratio: RatioType
  title: string
  level?: string
  /** In place of a picture that is missing. */
  placeholder?: ReactNode
  /** For fingers and mouse: what a press on the picture does that the caption offers to everybody. */
  onPress?: () => void
  /** Lies over its lower edge. */
  children: ReactNode
}

/** A picture that carries its own caption. */
export function CoverPicture({ photos, ratio, title, level, placeholder, onPress, children }: Props) {
  const { kind } = useScreen()
  return (
    <span className={styles.cover}>
      <CustomNetworkImage
        url={photoUrlForRatio(photos, ratio, kind)}
        ratioType={ratio}
        borderRadius={0}
        placeholderText={nameInitials(title)}
        placeholderChild={placeholder}
      />
      <span className={styles.level}>
        <MediaLevelBadge level={level} />
      </span>
      {onPress && <button type="button" tabIndex={-1} aria-hidden onClick={onPress} className={styles.picture} />}
      <span className={styles.caption}>{children}</span>
    </span>
  )
}
