/*
 * Draws a named icon, hidden from screen readers and coloured like the text around it, filled or
 * as an outline as its entry says.
 */
import { drawingOf, type IconName } from 'material_app/assets/icons.ts'
import styles from './CustomAssetPicture.module.css'

interface Props {
  asset: IconName
  /** In pixels. The colour is that of the text around it. */
  size?: number
  className?: string
}

export function CustomAssetPicture({ asset, size = 24, className }: Props) {
  const { icon: Icon, isFilled, isDirectional } = drawingOf(asset)
  // The filter drops false and undefined, which would otherwise end up as class names.
  const classes = [styles.picture, isDirectional && styles.directional, className].filter(Boolean).join(' ')
  return (
    <Icon aria-hidden size={size} className={classes} fill={isFilled ? 'currentColor' : 'none'} strokeWidth={1.75} />
  )
}
