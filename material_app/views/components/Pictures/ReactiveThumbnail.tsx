import { useScreen } from 'material_app/utils/responsive.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { CustomNetworkImage } from './CustomNetworkImage.tsx'

/** The player's thumbnail: a wide picture for a wide video, an upright one for all others. */
export function ReactiveThumbnail({ media }: { media: Media | undefined }) {
  const { kind } = useScreen()
  const { ratio = 16 / 9, photos } = media ? mediaInfo(media) : {}
  const ratioType = ratio > 1 ? 'horizontal' : 'vertical'
  return (
    <CustomNetworkImage url={photoUrlForRatio(photos, ratioType, kind)} ratioType={ratioType} showPlaceholder={false} />
  )
}
