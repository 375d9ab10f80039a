import type { IconName } from 'material_app/assets/icons.ts'
import type { ReactNode, RefObject } from 'react'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './ScrollbarWithButtons.module.css'
import { useIsLong } from './useIsLong.ts'

const step = 100

interface Props {
  /** The area that scrolls, which is the first child. */
  area: RefObject<HTMLElement | null>
  /** Otherwise the browser's own bar stands there. */
  isShown: boolean
  children: ReactNode
}

/** The scroll bar of wide screens, with an arrow at each end. */
export function ScrollbarWithButtons({ area: areaRef, isShown, children }: Props) {
  const isLong = useIsLong(areaRef)
  const scrollBy = (top: number) => () => areaRef.current?.scrollBy({ top, behavior: 'smooth' })
  return (
    <div className={`${styles.area} ${isShown ? styles.branded : ''}`}>
      {children}
      {isShown && isLong && (
        <>
          <ScrollButton icon="ic_scroll_up" onTap={scrollBy(-step)} className={styles.up} />
          <ScrollButton icon="ic_scroll_down" onTap={scrollBy(step)} className={styles.down} />
        </>
      )}
    </div>
  )
}

interface ButtonProps {
  icon: IconName
  onTap: () => void
  className?: string
}

/** For the mouse alone, as the scroll bar itself: the keyboard has keys for it, and keeps its place. */
const ScrollButton = ({ icon, onTap, className }: ButtonProps) => (
  <button
    type="button"
    aria-hidden
    tabIndex={-1}
    className={`${styles.button} ${className}`}
    onMouseDown={event => event.preventDefault()}
    onClick={onTap}
  >
    <CustomAssetPicture asset={icon} size={14} />
  </button>
)
