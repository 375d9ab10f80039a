import { type PointerEvent, type RefObject, useLayoutEffect } from 'react'
import type { SubtitleData } from '../domain/captions/SubtitleData.ts'
import type { TouchedWord } from '../domain/captions/wordSelection.ts'
import type { WordPiece } from './lineSegments.ts'
import { nearestWord, type WordBox, wordBoxes } from './nearestWord.ts'

/** What lines that are drawn anew in the same place leave to the next one. */
export interface LineMemory {
  lastTap?: { readonly at: number; readonly x: number; readonly y: number; readonly word: number | undefined }
  left?: {
    readonly at: number
    readonly line: SubtitleData
    readonly words: readonly WordPiece[]
    readonly boxes: readonly WordBox[]
  }
}

/** In milliseconds. A finger that comes down sooner was on its way before the line changed. */
const reactionTime = 300

/** Finds the word that a finger meant which has come just too late for its line. A mouse rests on a word before it presses. */
export function useLineBefore(
  memory: RefObject<LineMemory> | undefined,
  box: RefObject<HTMLElement | null>,
  line: SubtitleData,
  words: readonly WordPiece[],
) {
  useLayoutEffect(() => {
    const { current } = box
    return () => {
      if (memory && current) memory.current.left = { at: performance.now(), line, words, boxes: wordBoxes(current) }
    }
  }, [memory, box, line, words])

  return ({ pointerType, timeStamp, clientX, clientY }: PointerEvent): TouchedWord | undefined => {
    const left = memory?.current.left
    // Whoever has gone back a line wants the one that is there now.
    if (pointerType !== 'touch' || left?.line.index !== line.index - 1) return undefined
    if (timeStamp - left.at > reactionTime) return undefined
    const word = left.words[nearestWord(left.boxes, clientX, clientY) ?? -1]
    return word && { line: left.line, from: word.from, to: word.to, at: word.at }
  }
}
