import { mediaOf, type ShownMedia } from 'material_app/models/ShownMedia.ts'
import { nameInitials } from 'material_app/utils/nameInitials.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import type { ReactNode } from 'react'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { photoUrlForRatio, type RatioType } from 'shared/models/Photo.ts'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import styles from './MediaPicture.module.css'
import { photosOf, titleOf, watchedShare } from './mediaLook.ts'

export type PictureLook = 'tall' | 'wide' | 'square' | 'round'

interface Props {
  /** Absent: a grey place. */
  media: ShownMedia | undefined
  look: PictureLook
  /** What it goes by here, if not by its own title: its letters stand for a missing picture. */
  name?: string
  /** Over its upper corner. */
  badge?: ReactNode
  /** By default only films show how much of them has been watched: a series has more than this episode. */
  showsProgress?: boolean
  /** An episode among others of its series looks like itself, if it has a picture. Elsewhere it looks like the series. */
  isAmongParts?: boolean
}

const ratios: { readonly [look in PictureLook]: RatioType } = {
  tall: 'vertical',
  wide: 'horizontal',
  square: 'square',
  round: 'square',
}

/** The picture of a media, as wide as its place: with its level, and with others behind it if it is not alone. */
export function MediaPicture({ media: shown, look, name, badge, showsProgress, isAmongParts }: Props) {
  const { kind: screen } = useScreen()
  if (!shown) return <span className={styles.waiting} data-look={look} />
  const media = mediaOf(shown)
  const isFilm = media.kind === 'movie'
  const ratio = ratios[look]
  const { photos, mediaTitle, level } = mediaInfo(media)
  const own = isAmongParts ? photoUrlForRatio(photos, ratio, screen) : undefined
  return (
    <span className={styles.picture} data-look={look}>
      <CustomNetworkImage
        url={own ?? photoUrlForRatio(photosOf(media), ratio, screen)}
        ratioType={ratio}
        borderRadius={look === 'round' ? 999 : 8}
        placeholderText={nameInitials(isAmongParts ? mediaTitle : name || titleOf(media))}
        mediaLevel={look === 'round' ? undefined : level}
        progress={(showsProgress ?? isFilm) ? watchedShare(media) : 0}
        isStacked={!isFilm && look !== 'round'}
      />
      {badge && <span className={styles.badge}>{badge}</span>}
    </span>
  )
}
