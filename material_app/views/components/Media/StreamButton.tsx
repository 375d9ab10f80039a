import type { IconName } from 'material_app/assets/icons.ts'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'

interface Props {
  label: string
  onTap: () => void
  isLoading?: boolean
  isEnabled?: boolean
  postfixIcon?: IconName
  width?: number
}

/** Adds the first word, category or box where there is none yet. It keeps its size while it waits. */
export const StreamButton = ({ label, onTap, isLoading, isEnabled, postfixIcon, width }: Props) => (
  <FilledButtonTavikComponent
    label={label}
    onPressed={onTap}
    isLoading={isLoading}
    enabled={isEnabled}
    trailing={postfixIcon && <CustomAssetPicture asset={postfixIcon} size={16} />}
    width={width}
    size="small"
  />
)
