import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, type KeyboardEvent, memo, type ReactNode, useId, useState } from 'react'
import { useLocale } from 'react-aria-components'
import { AppIconButton } from '../Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './Pager.module.css'
import { copiesInRing, nearestCopy, slideOffset } from './slideOffset.ts'
import { usePager } from './usePager.ts'

interface Props<T> {
  /** Absent while they are still to come. */
  items: readonly T[] | undefined
  /** Draws an item, or the place of one that is still to come. */
  children: (item: T | undefined, isCurrent: boolean) => ReactNode
  /** What it holds, for those who can't see it. */
  label: string
  /** The part of the width that one item takes. */
  share?: number
  /** Several stand side by side, as wide as they like and without room at the ends. */
  isRow?: boolean
  /** The first one follows the last. */
  isRing?: boolean
  /** Runs from left to right in every language. */
  isLeftToRight?: boolean
  /** Seconds until it moves on by itself. It rests while it isn't seen, or is read. */
  movesOnAfter?: number
  hasDots?: boolean
  /** Only so many dots have room, nine if nothing else is said: those around the current one. */
  mostDots?: number
  hasArrows?: boolean
  /** Of an arrow, in pixels. */
  arrowSize?: number
  /** Stands beside the dots, and may lead on to the next one. While a finger moves them, it is between two. */
  action?: (position: number, goOn: (() => void) | undefined) => ReactNode
  /** What sets the one in the middle apart. */
  effect?: 'tilt' | 'shrink'
  /** Hears which one is in the middle. */
  onChange?: (index: number) => void
}

const toCome = [undefined, undefined, undefined]

/** Slides that lie so far from the current one are empty: hundreds of them would hold up the whole page. */
const far = 12

type DrawSlide = (item: unknown, isCurrent: boolean) => ReactNode

/** Rests while others move to the middle, and when a hidden page comes back. */
const Slide = memo(function Slide({ item, isCurrent, draw }: { item: unknown; isCurrent: boolean; draw?: DrawSlide }) {
  // The texts read as anywhere, whichever way the slides run.
  const { direction } = useLocale()
  return (
    <div className={styles.slide} data-current={isCurrent || undefined}>
      <div dir={direction} className={styles.item}>
        {draw?.(item, isCurrent)}
      </div>
    </div>
  )
})

/** Shows one item at a time, with its neighbours beside it where they have room. */
export function Pager<T>({ items, children, label, share = 1, isRing = false, effect, onChange, ...props }: Props<T>) {
  const text = useText()
  const language = useLanguage()
  const locale = useLocale()
  const direction = props.isLeftToRight ? 'ltr' : locale.direction
  const shown: readonly (T | undefined)[] = items ?? toCome
  const slides = isRing ? Array.from({ length: copiesInRing(shown.length, share) }, () => shown).flat() : shown
  const [position, setPosition] = useState(0)
  const arrows = useId()
  const { frame, current, step, stepFrom, showSlide } = usePager({
    isRing: isRing && shown.length > 1,
    direction,
    share,
    isRow: props.isRow,
    movesOnAfter: shown.length > 1 ? props.movesOnAfter : undefined,
    hasEffect: effect !== undefined,
    onChange: slide => onChange?.(slide % shown.length),
    onMove: props.action && setPosition,
  })
  if (!shown.length) return null
  const { arrowSize = 48, mostDots = 9 } = props
  const dot = current % shown.length
  const firstDot = Math.max(0, Math.min(dot - Math.floor(mostDots / 2), shown.length - mostDots))
  const isFar = (slide: number) => !props.isRow && Math.abs(slideOffset(slide, slides.length, current, isRing)) >= far
  const turn = ({ key, target }: KeyboardEvent) => {
    if (key !== 'ArrowLeft' && key !== 'ArrowRight') return
    stepFrom(target, (key === 'ArrowRight') === (direction === 'ltr') ? 1 : -1)
  }
  const arrow = (by: 1 | -1) => (
    <span className={styles.arrow} data-next={by > 0 || undefined}>
      <AppIconButton
        icon={<CustomAssetPicture asset={by > 0 ? 'ic_arrow_right2' : 'ic_arrow_left_ios'} size={arrowSize / 2} />}
        semanticLabel={text(by > 0 ? 'next' : 'previous')}
        // At the end the way back takes over the focus.
        name={arrows}
        constraints={{ minWidth: arrowSize, minHeight: arrowSize }}
        padding={0}
        onPressed={() => step(by)}
      />
    </span>
  )
  return (
    <section
      dir={direction}
      aria-label={label}
      aria-roledescription={text('carousel')}
      className={styles.pager}
      onKeyDown={turn}
    >
      <div className={styles.window}>
        <div ref={frame} className={styles.frame} data-effect={effect}>
          <div
            className={styles.slides}
            style={{ '--share': props.isRow ? 'auto' : `${share * 100}%` } as CSSProperties}
          >
            {slides.map((item, slide) => (
              <Slide
                // biome-ignore lint/suspicious/noArrayIndexKey: in a ring an item can stand twice
                key={slide}
                item={item}
                isCurrent={slide === current}
                draw={isFar(slide) ? undefined : (children as DrawSlide)}
              />
            ))}
          </div>
        </div>
        {props.hasArrows && (isRing || current > 0) && arrow(-1)}
        {props.hasArrows && (isRing || current < shown.length - 1) && arrow(1)}
      </div>
      {props.hasDots && shown.length > 1 && (
        <div className={styles.dots}>
          {[...shown.keys()].slice(firstDot, firstDot + mostDots).map(index => (
            <button
              key={index}
              type="button"
              className={styles.dot}
              aria-label={digits(index + 1, language)}
              aria-current={index === dot || undefined}
              onClick={() => showSlide(nearestCopy(index, shown.length, current, slides.length))}
            />
          ))}
        </div>
      )}
      {props.action?.(position, current < shown.length - 1 ? () => step(1) : undefined)}
    </section>
  )
}
