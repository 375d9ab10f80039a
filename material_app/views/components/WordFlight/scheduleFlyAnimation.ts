import { pause } from 'shared/utils/pause.ts'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'
import styles from './scheduleFlyAnimation.module.css'
import { WordBoxAnimationTarget } from './WordBoxAnimationTarget.ts'

interface Flight {
  readonly word: string
  /** Where it starts; otherwise at the button that added it. */
  readonly from?: DOMRect
}

/** In milliseconds. */
const flightTime = 1200
/** The sheet in which the word was added leaves first. */
const delay = 170

/** Lets a copy of a word fly into its box. Resolves when it has landed: until then the box counts without it. */
export async function scheduleFlyAnimation({ word, from }: Flight): Promise<void> {
  const start = from ?? WordBoxAnimationTarget.resolveSourceRect()
  await pause(delay)
  if (!prefersReducedMotion()) await fly(word, start)
  WordBoxAnimationTarget.land()
}

async function fly(word: string, start: DOMRect | undefined): Promise<void> {
  const from = start ? centreOf(start) : { x: innerWidth / 2, y: innerHeight * 0.85 }
  const chip = document.createElement('bdi')
  chip.className = styles.chip ?? ''
  chip.textContent = word
  chip.ariaHidden = 'true'
  // Above everything, also above a player that fills the screen.
  chip.popover = 'manual'
  document.body.append(chip)
  chip.showPopover()

  const begin = performance.now()
  const draw = () => {
    if (!chip.isConnected) return
    const part = easeInOut(Math.min(1, (performance.now() - begin) / flightTime))
    // Asked for in each frame: the page may scroll or turn meanwhile.
    const target = WordBoxAnimationTarget.resolveTargetRect()
    const to = target ? centreOf(target) : { x: innerWidth - 70, y: 50 }
    const [x, y] = [from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part]
    chip.style.translate = `calc(${x}px - 50%) calc(${y}px - 50%)`
    chip.style.scale = String(1 - 0.4 * part)
    chip.style.opacity = String(1 - 0.5 * part)
    requestAnimationFrame(draw)
  }
  draw()
  // A timer ends the flight, not its last frame: a hidden tab draws none.
  await pause(flightTime)
  chip.remove()
}

const centreOf = ({ x, y, width, height }: DOMRect) => ({ x: x + width / 2, y: y + height / 2 })

const easeInOut = (part: number): number => (part < 0.5 ? 4 * part ** 3 : 1 - (2 - 2 * part) ** 3 / 2)
