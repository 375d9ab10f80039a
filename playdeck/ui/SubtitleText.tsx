import {
  type CSSProperties,
  type FocusEvent,
  type KeyboardEvent,
  type ReactNode,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { SubtitleColoring } from '../domain/captions/SubtitleColoring.ts'
import { linePieces, type WordPiece } from './lineSegments.ts'
import { SelectionHint } from './SelectionHint.tsx'
import styles from './SubtitleText.module.css'
import { type PressedLine, useWordPress } from './useWordPress.ts'

interface Props extends PressedLine {
  coloring: SubtitleColoring
  cssColor: (color: number) => string
  /** Shows how several words are selected, starting from the selected one. */
  showsHint?: boolean
  onHintShown?: () => void
}

/** An English line whose words can be touched: one, a phrase, or all that a finger is drawn over. */
export function SubtitleText(props: Props) {
  const { line, coloring, selection, onHold, onLetGo, onSelected, cssColor, showsHint, onHintShown } = props
  const box = useRef<HTMLParagraphElement>(null)
  const [focused, setFocused] = useState(0)
  const revision = useBloc(coloring, ({ revision }) => revision)
  const { start, words } = useMemo(
    () => linePieces(line.text, coloring.findSubtitleMatches(line.text)),
    [line, coloring, revision],
  )
  const { press, handlers } = useWordPress(props, words, box)
  // The keyboard's way over several words: from here to the focused one.
  const [runStart, setRunStart] = useState<number>()
  const run = runStart !== undefined && {
    line,
    from: Math.min(runStart, focused),
    to: Math.max(runStart, focused),
  }
  const selected = press?.selection ?? (run || (selection?.line === line ? selection : undefined))
  const isSelected = (at: number) => selected !== undefined && selected.from <= at && at <= selected.to

  // Its line is read word by word. A focus that only returns from a closed sheet holds nothing: the film is to go on.
  const isHeldByKeys = useRef(false)
  const enter = ({ target, relatedTarget: from }: FocusEvent) => {
    if (!from || from.closest('[role=dialog]') || !target.matches(':focus-visible')) return
    isHeldByKeys.current = true
    onHold()
  }
  const leave = ({ currentTarget, relatedTarget: to }: FocusEvent) => {
    if (currentTarget.contains(to)) return
    setRunStart(undefined)
    if (!isHeldByKeys.current) return
    isHeldByKeys.current = false
    onLetGo()
  }
  const select = ({ from, to }: Pick<WordPiece, 'from' | 'to'>) => {
    isHeldByKeys.current = false
    setRunStart(undefined)
    onSelected({ line, from, to })
  }
  const pressKey = (event: KeyboardEvent) => {
    const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, Home: -words.length, End: words.length }
    const chosen = run || words[focused]
    if (event.key === 'Enter' || event.key === ' ') {
      if (chosen) select(chosen)
    } else if (steps[event.key]) {
      setRunStart(event.shiftKey ? (runStart ?? focused) : undefined)
      moveFocus(focused + (steps[event.key] ?? 0))
    } else return
    event.preventDefault()
  }
  const moveFocus = (to: number) => {
    const at = Math.max(0, Math.min(words.length - 1, to))
    setFocused(at)
    box.current?.querySelector<HTMLElement>(`[data-at="${at}"]`)?.focus()
  }
  // Another line begins at its first word again.
  useLayoutEffect(() => {
    setFocused(0)
    setRunStart(undefined)
  }, [line])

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
    <p ref={box} dir="ltr" lang="en" className={styles.line} {...handlers} onFocus={enter} onBlur={leave}>
      {start}
      {words.map(wordOf)}
      {showsHint && selected && !press && <SelectionHint line={box} from={selected.from} onShown={onHintShown} />}
    </p>
  )
}
