import type { SubtitleData } from './SubtitleData.ts'
import { dictionaryForm, subtitleTokens } from './subtitleTokens.ts'

/** The words that the viewer has chosen in one line, from the first to the last. */
export interface WordSelection {
  readonly line: SubtitleData
  readonly from: number
  readonly to: number
}

/** As it is looked up and kept: one word alone as a dictionary has it, several as they were said. */
export function selectedText({ line: { text }, from, to }: WordSelection): string {
  const tokens = subtitleTokens(text).slice(from, to + 1)
  return tokens.map(token => (tokens.length > 1 ? token.word : dictionaryForm(text, token))).join(' ')
}

/** A word under the pointer, with all that a tap on it selects: the word alone, or the phrase that it stands in. */
export interface TouchedWord extends WordSelection {
  readonly at: number
}

export interface PointerStep {
  readonly do: 'press' | 'move' | 'release' | 'cancel'
  readonly x: number
  readonly y: number
  readonly word: TouchedWord | undefined
}

/** A press on a line. Its selection is to be shown; after the release it counts. */
export interface WordPress {
  readonly start: PointerStep
  readonly isDrag: boolean
  readonly selection: WordSelection | undefined
}

/** A finger that moves less than this has tapped. */
export const dragDistance = 18

/** Two taps on a word within this time are meant for one, in milliseconds: it may have moved in between. */
export const secondTapTime = 800

/** A tap selects a word or its phrase, a drag all words from the first to the last one touched, in either direction. */
export function followPointer(press: WordPress | undefined, step: PointerStep): WordPress | undefined {
  if (step.do === 'press') return { start: step, isDrag: false, selection: undefined }
  if (!press || step.do === 'cancel') return undefined
  const { start, selection } = press
  const isDrag = press.isDrag || Math.hypot(step.x - start.x, step.y - start.y) > dragDistance
  const [first, last] = [start.word, step.word]
  if (!first || first.line !== last?.line) return { start, isDrag, selection }
  const { line, from, to } = first
  if (isDrag) {
    return { start, isDrag, selection: { line, from: Math.min(first.at, last.at), to: Math.max(first.at, last.at) } }
  }
  const isTap = step.do === 'release' && first.at === last.at
  return { start, isDrag, selection: isTap ? { line, from, to } : selection }
}
