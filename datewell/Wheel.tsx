import { type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import styles from './Wheel.module.css'

interface Props {
  /** What is being chosen, for people who don't see it. */
  label: string
  items: readonly string[]
  /** Which of them stands in the middle. */
  index: number
  onChanged(index: number): void
}

/** In pixels, as in the style sheet. */
const itemHeight = 44
/** A wheel that has not moved for so long, in milliseconds, stands still. */
const rest = 120

const steps: Readonly<Record<string, number>> = { ArrowUp: 1, ArrowDown: -1, PageUp: 10, PageDown: -10 }

/** Values on a wheel that a thumb turns. What stands in the middle is chosen, also while it still turns. */
export function Wheel({ label, items, index, onChanged }: Props) {
  const box = useRef<HTMLDivElement>(null)
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined)
  const placed = useRef(0)
  const choose = (next: number) => {
    const possible = Math.max(0, Math.min(items.length - 1, next))
    if (possible !== index) onChanged(possible)
  }
  const stand = () => {
    clearTimeout(resting.current)
    resting.current = undefined
    if (!box.current) return
    box.current.scrollTop = index * itemHeight
    placed.current = box.current.scrollTop
  }
  const standStill = useEffectEvent(stand)
  // Under a turning finger it stays where it is: what it may not show is taken back when it rests.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a shorter list moves the wheel too
  useLayoutEffect(() => {
    if (resting.current === undefined) standStill()
  }, [index, items.length])
  useEffect(() => () => clearTimeout(resting.current), [])

  const turn = () => {
    const place = box.current?.scrollTop ?? 0
    // It was moved to what is chosen already, by no finger.
    if (resting.current === undefined && place === placed.current) return
    clearTimeout(resting.current)
    resting.current = setTimeout(() => comeToRest(place), rest)
    choose(Math.round(place / itemHeight))
  }
  // The browser tells of scrolling a moment after it, and a busy page later still.
  const comeToRest = useEffectEvent((place: number) => (box.current?.scrollTop === place ? stand() : turn()))
  /** Ends the turning, which would choose again. */
  const jump = (next: number) => {
    stand()
    choose(next)
  }
  const press = (event: KeyboardEvent) => {
    const step = { ...steps, Home: -items.length, End: items.length }[event.key]
    if (step === undefined) return
    event.preventDefault()
    jump(index + step)
  }
  return (
    <div
      ref={box}
      className={styles.wheel}
      role="spinbutton"
      tabIndex={0}
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={items.length - 1}
      aria-valuenow={index}
      aria-valuetext={items[index]}
      onScroll={turn}
      onKeyDown={press}
    >
      {items.map((item, place) => (
        // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the wheel itself hears keys
        <div key={item} className={styles.item} data-chosen={place === index || undefined} onClick={() => jump(place)}>
          {item}
        </div>
      ))}
    </div>
  )
}
