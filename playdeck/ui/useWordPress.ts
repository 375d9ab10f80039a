import { type PointerEvent, type RefObject, type TouchEvent, useRef, useState } from 'react'
import type { SubtitleData } from '../domain/captions/SubtitleData.ts'
import {
  followPointer,
  secondTapTime,
  type TouchedWord,
  type WordPress,
  type WordSelection,
} from '../domain/captions/wordSelection.ts'
import type { WordPiece } from './lineSegments.ts'
import { nearestWord, wordBoxes } from './nearestWord.ts'
import { type LineMemory, useLeftWords } from './useLateTaps.ts'

export interface PressedLine {
  line: SubtitleData
  /** The words that are selected, in whatever line. */
  selection: WordSelection | undefined
  /** A finger or the keyboard is on the line: it must not go away under it. */
  onHold: () => void
  onLetGo: () => void
  onSelected: (selection: WordSelection) => void
  /** A tap near the line that is meant for none of its words. */
  onBeside?: () => void
  /** Of lines that are each drawn anew in the same place. */
  memory?: RefObject<LineMemory>
}

/** A second tap is no further than this from the first one, in pixels. */
const secondTapDistance = 30

/** What pointers do on a line: a tap on a word or a phrase, or a way over several words. */
export function useWordPress(
  { line, selection, onHold, onLetGo, onSelected, onBeside, memory }: PressedLine,
  words: readonly WordPiece[],
  box: RefObject<HTMLElement | null>,
) {
  const pressed = useRef<WordPress>(undefined)
  const isTouched = useRef(false)
  const ownMemory = useRef<LineMemory>({})
  const taps = memory ?? ownMemory
  const isSecondTap = useRef(false)
  const [press, setPress] = useState<WordPress>()
  useLeftWords(memory, box, line, words)

  const touched = ({ clientX, clientY }: PointerEvent): TouchedWord | undefined => {
    const word = box.current && words[nearestWord(wordBoxes(box.current), clientX, clientY) ?? -1]
    return word ? { line, from: word.from, to: word.to, at: word.at } : undefined
  }

  const follow = (step: 'press' | 'move' | 'release' | 'cancel') => (event: PointerEvent<HTMLElement>) => {
    if (!event.isPrimary || (step === 'press' ? event.button : !pressed.current)) return
    const { timeStamp: time, clientX: x, clientY: y } = event
    const word = touched(event)
    if (step === 'press') {
      isTouched.current = true
      const { lastTap: last } = taps.current
      const isNear = !!last && Math.hypot(x - last.x, y - last.y) < secondTapDistance
      isSecondTap.current = selection !== undefined && isNear && time - last.time < secondTapTime
      // What the first one has opened took room from the line: another word may lie there now.
      if (isSecondTap.current && word?.at !== last?.word) return
      event.currentTarget.setPointerCapture(event.pointerId)
      onHold()
    }
    const next = followPointer(pressed.current, { do: step, x, y, word })
    const isOver = step === 'release' || step === 'cancel'
    pressed.current = isOver ? undefined : next
    setPress(pressed.current)
    if (!isOver) return
    if (!next || (isSecondTap.current && !next.isDrag)) return onLetGo()
    if (!next.isDrag) taps.current.lastTap = { time, x, y, word: word?.at }
    if (next.selection) return onSelected(next.selection)
    onLetGo()
    if (!next.isDrag && !next.start.word) onBeside?.()
  }
  // The browser's click comes late, and would fall on what has slid below the finger. That of a screen reader, which only
  // touches, opens the word.
  const lift = (event: TouchEvent) => {
    if (isTouched.current && event.cancelable) event.preventDefault()
    isTouched.current = false
  }
  const handlers = {
    onPointerDown: follow('press'),
    onPointerMove: follow('move'),
    onPointerUp: follow('release'),
    onPointerCancel: follow('cancel'),
    onTouchEnd: lift,
  }
  return { press, handlers }
}
