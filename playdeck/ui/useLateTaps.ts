import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import type { PlayerCaptions } from '../domain/captions/PlayerCaptions.ts'
import type { SubtitleData } from '../domain/captions/SubtitleData.ts'
import { dragDistance, type WordSelection } from '../domain/captions/wordSelection.ts'
import type { WordPiece } from './lineSegments.ts'
import { nearestWord, type WordBox, wordBoxes } from './nearestWord.ts'

/** What lines that are drawn anew in the same place leave behind. */
export interface LineMemory {
  lastTap?: { readonly time: number; readonly x: number; readonly y: number; readonly word: number | undefined }
  left?: {
    readonly time: number
    readonly line: SubtitleData
    readonly words: readonly WordPiece[]
    readonly boxes: readonly WordBox[]
  }
}

/** In milliseconds. A finger that comes down sooner was on its way before the line changed. */
const reactionTime = 300

/** The line tells where its words were when it left. */
export function useLeftWords(
  memory: RefObject<LineMemory> | undefined,
  box: RefObject<HTMLElement | null>,
  line: SubtitleData,
  words: readonly WordPiece[],
) {
  useLayoutEffect(() => {
    const { current } = box
    return () => {
      if (memory && current) memory.current.left = { time: performance.now(), line, words, boxes: wordBoxes(current) }
    }
  }, [memory, box, line, words])
}

interface LateTap extends WordSelection {
  /** Its place in the line. */
  readonly word: number
  readonly x: number
  readonly y: number
  isOver?: boolean
}

/**
 * A finger that comes just too late for a line selects the word there that it meant, whatever lies in its place now. A
 * mouse rests on a word before it presses.
 */
export function useLateTaps(
  captions: Pick<PlayerCaptions, 'previousCaptionData' | 'hold' | 'letGo'>,
  onSelected: (selection: WordSelection) => void,
) {
  const memory = useRef<LineMemory>({})
  const select = useEffectEvent(onSelected)
  useEffect(() => {
    let tap: LateTap | undefined
    const press = ({ isPrimary, pointerType, timeStamp, target, clientX: x, clientY: y }: PointerEvent) => {
      tap = undefined
      const { left } = memory.current
      // Whoever has gone back a line wants the one that is there now.
      if (!isPrimary || pointerType !== 'touch' || !left || left.line !== captions.previousCaptionData) return
      if (timeStamp - left.time > reactionTime) return
      if ((target as Element).closest('a, button, [role=slider], [role=dialog]')) return
      const word = left.words[nearestWord(left.boxes, x, y) ?? -1]
      if (!word) return
      tap = { line: left.line, from: word.from, to: word.to, word: word.at, x, y }
      captions.hold()
    }
    const release = (event: PointerEvent) => {
      const { isPrimary, timeStamp: time, clientX: x, clientY: y } = event
      if (!tap || !isPrimary || Math.hypot(x - tap.x, y - tap.y) > dragDistance) return
      tap.isOver = true
      memory.current.lastTap = { time, x, y, word: tap.word }
      // For what lies there now the press ends without a tap.
      event.stopPropagation()
      event.target?.dispatchEvent(new PointerEvent('pointercancel', event))
    }
    const lift = (event: TouchEvent) => {
      if (!tap) return
      const { line, from, to, isOver } = tap
      tap = undefined
      if (!isOver) return captions.letGo()
      // Nor does a click follow. Its line comes back only now: what goes for it could no longer prevent that.
      event.preventDefault()
      select({ line, from, to })
    }
    const listening = new AbortController()
    const options = { capture: true, signal: listening.signal }
    addEventListener('pointerdown', press, options)
    addEventListener('pointerup', release, options)
    addEventListener('touchend', lift, { ...options, passive: false })
    addEventListener('touchcancel', lift, options)
    return () => listening.abort()
  }, [captions])
  return memory
}
