import type { CSSProperties, ReactNode } from 'react'
import type { RatioType } from 'shared/models/Photo.ts'
import { CustomPlaceHolder } from '../PlaceHolder/CustomPlaceHolder.tsx'
import { LinearProgressComponent } from '../Progress/LinearProgressComponent.tsx'
import styles from './CustomNetworkImage.module.css'
import { isValidHttpUrl } from './isValidHttpUrl.ts'
import { MediaLevelBadge } from './MediaLevelBadge.tsx'
import { NetworkPicture } from './NetworkPicture.tsx'

interface Props {
  url: string | undefined
  /** Keeps the picture's place when no size is given, or only one side. */
  ratioType: RatioType
  width?: CSSProperties['width']
  /** In pixels. */
  height?: number
  fit?: CSSProperties['objectFit']
  borderRadius?: number
  /** Whether the placeholder stands there while the picture loads, and when it can't. Without an address it always does. */
  showPlaceholder?: boolean
  placeholderText?: string
  placeholderChild?: ReactNode
  /** Takes the place of a picture that can't be loaded. */
  substitute?: ReactNode
  /** The share that has been watched, from 0 to 1. */
  progress?: number
  /** The level of its English, such as B1. */
  mediaLevel?: string
  /** Two more cards look out behind the picture. */
  isStacked?: boolean
  /** Whether these tuck away under the mouse. */
  enableHover?: boolean
}

const ratios: Readonly<Record<RatioType, number>> = { horizontal: 16 / 9, vertical: 3 / 4, square: 1 }

/** The one way to show a picture of the backend. Its place is there before the picture is. */
export function CustomNetworkImage(props: Props) {
  const { url, ratioType, width, height, borderRadius = 4, progress = 0, isStacked, enableHover = true } = props
  const { fit = 'cover', showPlaceholder = true, mediaLevel } = props
  const ratio = ratios[ratioType]
  const placeholder = (showPlaceholder || !isValidHttpUrl(url)) && (
    <CustomPlaceHolder placeholder={props.placeholderChild} text={props.placeholderText} />
  )
  // The cards behind the picture look out above it.
  const stackHeight = isStacked ? 8 : 0
  const size = {
    width: width ?? (height === undefined ? '100%' : (height - stackHeight) * ratio),
    height,
    aspectRatio: height === undefined ? ratio : undefined,
  }
  return (
    <div
      className={styles.place}
      data-stacked={isStacked || undefined}
      data-tucks={enableHover || undefined}
      style={{ ...size, '--corner': `${borderRadius}px` } as CSSProperties}
    >
      <div className={styles.picture}>
        <NetworkPicture key={url} url={url} fit={fit} placeholder={placeholder} substitute={props.substitute} />
      </div>
      <div className={styles.edge}>
        {progress > 0 && (
          <span className={styles.progress}>
            <LinearProgressComponent value={progress} height={4} />
          </span>
        )}
        <MediaLevelBadge level={mediaLevel} />
      </div>
    </div>
  )
}
