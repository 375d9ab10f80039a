/*
 * Runs looping animations in step over a line of words: `mark` colours the further words while
 * `move` carries a dot along the same path. An effect measures the words and starts them; the
 * timer or a touch on the line cancels them and calls `onShown`. Unmounting or a change of the
 * selected word cancels them without that call.
 */
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { hintPlace, type Rectangle } from './hintPlace.ts'
import styles from './SelectionHint.module.css'

interface Props {
  line: RefObject<HTMLElement | null>
  /** The selected word. */
  from: number
  onShown?: () => void
}

const oneWay = 1200
const hintTime = 8000
const mostWords = 4

/** Shows that several words can be selected: the mark grows over the next words and back, with a dot beside it. */
export function SelectionHint({ line, from, onShown }: Props) {
  const dot = useRef<SVGSVGElement>(null)
  // Sees the newest `onShown` without being a dependency of the effect, so a new callback does not
  // start the animation over.
  const shown = useEffectEvent(() => onShown?.())
  useEffect(() => {
    const box = line.current
    if (!box || !dot.current || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    const words = [...box.querySelectorAll<HTMLElement>('[data-at]')]
    // Forward over up to four words, or backwards where none follows: of ten words, 9 leads over 8
    // and 7 to 6.
    const path = from < words.length - 1 ? words.slice(from, from + mostWords) : words.slice(-mostWords).reverse()
    if (path.length < 2) return
    // The dot reaches the words at even parts of the way, and each colour changes half a step
    // earlier: with four words at 1/6, 3/6 and 5/6.
    const animations = [...path.slice(1).map((word, index) => mark(word, (index + 0.5) / (path.length - 1)))]
    animations.push(move(dot.current, path, words, box))
    const end = () => {
      for (const animation of animations) animation.cancel()
      shown()
    }
    const timer = setTimeout(end, hintTime)
    box.addEventListener('pointerdown', end)
    return () => {
      clearTimeout(timer)
      box.removeEventListener('pointerdown', end)
      for (const animation of animations) animation.cancel()
    }
  }, [line, from])
  return (
    <svg ref={dot} className={styles.dot} width="44" height="14" viewBox="-7 -7 44 14" aria-hidden="true">
      <path d="M11 0h16m-6 -4l6 4l-6 4" className={styles.arrowEdge} />
      <path d="M11 0h16m-6 -4l6 4l-6 4" className={styles.arrow} />
      <circle r="6" className={styles.disc} />
      <circle r="2" fill="#fff" />
    </svg>
  )
}

const timing: KeyframeAnimationOptions = {
  duration: oneWay,
  direction: 'alternate',
  iterations: Number.POSITIVE_INFINITY,
  easing: 'ease-in-out',
}

/**
 * Two keyframes at the same offset make the colour jump instead of fade.
 */
const mark = (word: HTMLElement, at: number) =>
  word.animate(
    [
      { background: 'rgb(0 0 0 / 60%)', offset: 0 },
      { background: 'rgb(0 0 0 / 60%)', offset: at },
      { background: '#3156c0', offset: at },
      { background: '#3156c0', offset: 1 },
    ],
    timing,
  )

/**
 * Places are counted from the corner of the line, not of the window, as the dot is moved within
 * the line.
 */
function move(dot: SVGSVGElement, path: readonly HTMLElement[], words: readonly HTMLElement[], line: HTMLElement) {
  const area = line.getBoundingClientRect()
  const boxOf = (word: HTMLElement): Rectangle => {
    const { left, top, right, bottom } = word.getBoundingClientRect()
    return { left: left - area.left, top: top - area.top, right: right - area.left, bottom: bottom - area.top }
  }
  const obstacles = words.map(boxOf)
  const boxes = path.map(boxOf)
  const keyframes = boxes.map((box, index) => {
    // The last word has no next one and takes its direction from the word before.
    const [here, next] = index < boxes.length - 1 ? [box, boxes[index + 1] ?? box] : [boxes[index - 1] ?? box, box]
    const ahead = { x: next.left + next.right - here.left - here.right, y: next.top - here.top }
    const { x, y } = hintPlace(box, ahead, obstacles, { width: area.width, height: area.height + 24 })
    return { transform: `translate(${x}px, ${y}px) rotate(${Math.atan2(ahead.y, ahead.x)}rad)`, opacity: 1 }
  })
  return dot.animate(keyframes, timing)
}
