import {
  type CSSProperties,
  type FocusEvent,
  type KeyboardEvent,
  type PointerEvent,
  type ReactNode,
  type TouchEvent,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { SubtitleColoring } from '../domain/captions/SubtitleColoring.ts'
import type { SubtitleData } from '../domain/captions/SubtitleData.ts'
import {
  followPointer,
  secondTapTime,
  type TouchedWord,
  type WordPress,
  type WordSelection,
} from '../domain/captions/wordSelection.ts'
import { linePieces, type WordPiece } from './lineSegments.ts'
import { nearestWord } from './nearestWord.ts'
import { SelectionHint } from './SelectionHint.tsx'
import styles from './SubtitleText.module.css'

interface Props {
  line: SubtitleData
  coloring: SubtitleColoring
  /** The words that are selected, in whatever line. */
  selection: WordSelection | undefined
  /** A finger or the keyboard is on the line: it must not go away under it. */
  onHold: () => void
  onLetGo: () => void
  onSelected: (selection: WordSelection) => void
  /** A tap near the line that is meant for none of its words. */
  onBeside?: () => void
  cssColor: (color: number) => string
  /** Shows how several words are selected, starting from the selected one. */
  showsHint?: boolean
  onHintShown?: () => void
}

/** A second tap is no further than this from the first one, in pixels. */
const secondTapDistance = 30

/** An English line whose words can be touched: one, a phrase, or all that a finger is drawn over. */
export function SubtitleText(props: Props) {
  const { line, coloring, selection, onHold, onLetGo, onSelected, onBeside, cssColor, showsHint, onHintShown } = props
  const box = useRef<HTMLParagraphElement>(null)
  const pressed = useRef<WordPress>(undefined)
  const isTouched = useRef(false)
  const lastTap = useRef({ at: Number.NEGATIVE_INFINITY, x: 0, y: 0, word: -1 })
  const isSecondTap = useRef(false)
  const [press, setPress] = useState<WordPress>()
  const [focused, setFocused] = useState(0)
  const revision = useBloc(coloring, ({ revision }) => revision)
  const { start, words } = useMemo(
    () => linePieces(line.text, coloring.findSubtitleMatches(line.text)),
    [line, coloring, revision],
  )
  const selected = press?.selection ?? (selection?.line === line ? selection : undefined)
  const isSelected = (at: number) => selected !== undefined && selected.from <= at && at <= selected.to

  const touched = ({ clientX, clientY }: PointerEvent): TouchedWord | undefined => {
    const word = box.current && words[nearestWord(box.current, clientX, clientY) ?? -1]
    return word ? { line, from: word.from, to: word.to, at: word.at } : undefined
  }
  const follow = (step: 'press' | 'move' | 'release' | 'cancel') => (event: PointerEvent<HTMLElement>) => {
    if (!event.isPrimary || (step === 'press' ? event.button : !pressed.current)) return
    const { timeStamp: at, clientX: x, clientY: y } = event
    const word = touched(event)
    if (step === 'press') {
      isTouched.current = true
      const { current: last } = lastTap
      const isNear = Math.hypot(x - last.x, y - last.y) < secondTapDistance
      isSecondTap.current = selection !== undefined && isNear && at - last.at < secondTapTime
      // What the first one has opened took room from the line: another word may lie there now.
      if (isSecondTap.current && word?.at !== last.word) return
      event.currentTarget.setPointerCapture(event.pointerId)
      onHold()
    }
    const next = followPointer(pressed.current, { do: step, x, y, word })
    const isOver = step === 'release' || step === 'cancel'
    pressed.current = isOver ? undefined : next
    setPress(pressed.current)
    if (!isOver) return
    if (!next || (isSecondTap.current && !next.isDrag)) return onLetGo()
    if (next.selection) {
      if (!next.isDrag) lastTap.current = { at, x, y, word: word?.at ?? -1 }
      return onSelected(next.selection)
    }
    onLetGo()
    if (!next.isDrag && !next.start.word) onBeside?.()
  }
  // The browser's click comes late, and would fall on what has slid below the finger. That of a screen reader, which only
  // touches, opens the word.
  const lift = (event: TouchEvent) => {
    if (isTouched.current && event.cancelable) event.preventDefault()
    isTouched.current = false
  }
  // Its line is read word by word. A focus that only returns from a closed sheet holds nothing: the film is to go on.
  const isHeldByKeys = useRef(false)
  const enter = ({ target, relatedTarget: from }: FocusEvent) => {
    if (!from || from.closest('[role=dialog]') || !target.matches(':focus-visible')) return
    isHeldByKeys.current = true
    onHold()
  }
  const leave = ({ currentTarget, relatedTarget: to }: FocusEvent) => {
    if (!isHeldByKeys.current || currentTarget.contains(to)) return
    isHeldByKeys.current = false
    onLetGo()
  }
  const select = (word: WordPiece) => {
    isHeldByKeys.current = false
    onSelected({ line, from: word.from, to: word.to })
  }
  const pressKey = (event: KeyboardEvent) => {
    const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, Home: -words.length, End: words.length }
    const word = words[focused]
    if (event.key === 'Enter' || event.key === ' ') {
      if (word) select(word)
    } else if (steps[event.key]) moveFocus(focused + (steps[event.key] ?? 0))
    else return
    event.preventDefault()
  }
  const moveFocus = (to: number) => {
    const at = Math.max(0, Math.min(words.length - 1, to))
    setFocused(at)
    box.current?.querySelector<HTMLElement>(`[data-at="${at}"]`)?.focus()
  }
  // Another line begins at its first word again.
  useLayoutEffect(() => setFocused(0), [line])

  /** All that a press on the word selects, where that is more. */
  const phraseOf = ({ match, from, to }: WordPiece) =>
    match && from < to
      ? words
          .slice(from, to + 1)
          .map(({ text }) => text)
          .join(' ')
      : undefined

  const wordOf = (piece: WordPiece): ReactNode => {
    const color = piece.match?.color ?? coloring.tokenColor(piece.word, piece.dictionaryForm)
    const isInRun = isSelected(piece.at) && isSelected(piece.at + 1)
    return (
      <span key={piece.at}>
        {/* biome-ignore lint/a11y/useSemanticElements: buttons would not wrap like the words of a sentence */}
        <span
          role="button"
          tabIndex={piece.at === focused ? 0 : -1}
          data-at={piece.at}
          data-phrase={(piece.match && piece.from < piece.to) || undefined}
          // Left out on the others: screen readers would say "not pressed" after each word.
          aria-pressed={isSelected(piece.at) || undefined}
          aria-description={phraseOf(piece)}
          className={styles.word}
          style={{ '--word': cssColor(color) } as CSSProperties}
          onFocus={() => setFocused(piece.at)}
          onKeyDown={pressKey}
          // A screen reader presses without a pointer.
          onClick={event => event.detail === 0 && select(piece)}
        >
          {piece.text}
        </span>
        <span className={styles.gap} data-selected={isInRun || undefined}>
          {piece.gap}
        </span>
      </span>
    )
  }
  return (
    <p
      ref={box}
      dir="ltr"
      lang="en"
      className={styles.line}
      onPointerDown={follow('press')}
      onPointerMove={follow('move')}
      onPointerUp={follow('release')}
      onPointerCancel={follow('cancel')}
      onTouchEnd={lift}
      onFocus={enter}
      onBlur={leave}
    >
      {start}
      {words.map(wordOf)}
      {showsHint && selected && !press && <SelectionHint line={box} from={selected.from} onShown={onHintShown} />}
    </p>
  )
}
