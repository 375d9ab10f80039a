/*
 * Shows a text letter by letter for a wave that the style sheet draws, and calls onEnd when its
 * time is over. Text that can't be magnified draws nothing but still ends, so the caller never
 * waits in vain.
 */
import { type CSSProperties, useEffect } from 'react'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'
import { isMagnifiableText } from './isMagnifiableText.ts'
import styles from './MagnifyText.module.css'

/**
 * In milliseconds.
 */
const waveTime = 3400

interface Props {
  text: string
  onEnd: () => void
}

/** A magnifying glass moves over the letters once. */
export function MagnifyText({ text, onEnd }: Props) {
  const isShown = isMagnifiableText(text)
  // A new onEnd starts the wait again, so the caller should pass the same function on each render.
  useEffect(() => {
    const timer = setTimeout(onEnd, isShown && !prefersReducedMotion() ? waveTime : 0)
    return () => clearTimeout(timer)
  }, [isShown, onEnd])
  if (!isShown) return null
  const words = text.trim().split(/\s+/)
  // For "look it up" the longest word has 4 letters, so --longest is min(10, 4 * 2) = 8.
  const longest = Math.max(...words.map(word => word.length))
  // Counts on across the words: the letters of "look it up" get the places 0 to 7.
  let letters = 0
  return (
    <div
      role="img"
      dir="ltr"
      lang="en"
      aria-label={text}
      className={styles.text}
      style={{ '--letters': words.join('').length, '--longest': Math.min(text.length, longest * 2) } as CSSProperties}
    >
      {words.map(word => (
        <span key={letters} aria-hidden="true" className={styles.word}>
          {[...word].map(letter => (
            <span key={letters} className={styles.letter} style={{ '--place': letters++ } as CSSProperties}>
              {letter}
            </span>
          ))}
        </span>
      ))}
    </div>
  )
}
