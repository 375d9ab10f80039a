import type { IconName } from 'material_app/assets/icons.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { ProgressRing } from './ProgressRing.tsx'

interface Props {
  asset: IconName
  /** In pixels, with the ring as without it. */
  size?: number
  /** How far it has come, from 0 to 1, while it goes on. */
  progress?: number
  className?: string
}

/** An icon, which shrinks into a ring while something goes on. */
export const ProgressIcon = ({ asset, size = 24, progress, className }: Props) =>
  progress === undefined ? (
    <CustomAssetPicture asset={asset} size={size} className={className} />
  ) : (
    <ProgressRing value={progress} size={size}>
      <CustomAssetPicture asset={asset} size={size / 2} />
    </ProgressRing>
  )
