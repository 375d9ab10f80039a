import { cutText, languageOfText } from 'material_app/utils/textDirection.ts'
import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'
import styles from './ScrollingText.module.css'

interface Props {
  text: string
  /** The height of the box in which the text scrolls, in pixels. */
  height: number
  textAlign?: 'start' | 'center' | 'end'
  /** Pointing at the text or tapping it makes it scroll again. */
  restartOnHover?: boolean
  scrollOnOverflow?: boolean
  /** In milliseconds. */
  startDelay?: number
  className?: string
}

const pixelsPerSecond = 50

/** A title on one line, which scrolls by once when it doesn't fit. */
export function ScrollingText(props: Props) {
  return <Line key={props.text} {...props} />
}

function Line(props: Props) {
  const { text, height, textAlign, restartOnHover, scrollOnOverflow = true, startDelay = 3000, className = '' } = props
  const box = useRef<HTMLSpanElement>(null)
  const words = useRef<HTMLSpanElement>(null)
  const [overflow, setOverflow] = useState(0)
  const [run, setRun] = useState({ id: 0, loopCount: 1, isOver: false })
  const isMoving = overflow > 0 && !run.isOver

  useLayoutEffect(() => {
    if (!box.current || !scrollOnOverflow) return
    const measure = () => {
      if (!box.current || !words.current) return
      // At rest it may be broken into several lines, of which one shows.
      words.current.style.whiteSpace = 'pre'
      const width = words.current.offsetWidth
      words.current.style.whiteSpace = ''
      setOverflow(width > box.current.clientWidth && !prefersReducedMotion() ? width : 0)
    }
    const observer = new ResizeObserver(measure)
    observer.observe(box.current)
    // Asking whether they are ready would lay out the page at once.
    document.fonts.addEventListener('loadingdone', measure)
    return () => {
      observer.disconnect()
      document.fonts.removeEventListener('loadingdone', measure)
    }
  }, [scrollOnOverflow])

  const restart = () => {
    if (restartOnHover) setRun(({ id, loopCount }) => ({ id: id + 1, loopCount: loopCount + 1, isOver: false }))
  }
  const timing = {
    '--pass': `${overflow / pixelsPerSecond}s`,
    '--delay': `${startDelay}ms`,
    '--passes': run.loopCount,
  } as CSSProperties
  return (
    <span
      ref={box}
      {...cutText(text)}
      lang={languageOfText(text)}
      className={`${styles.box} ${className}`}
      data-moving={isMoving || undefined}
      style={{ textAlign, height: overflow ? height : undefined, lineHeight: overflow ? `${height}px` : undefined }}
      // A finger enters with each tap, which would count twice.
      onPointerEnter={event => event.pointerType === 'mouse' && restart()}
      onPointerDown={restart}
    >
      <span
        key={run.id}
        className={isMoving ? styles.track : undefined}
        style={timing}
        onAnimationEnd={() => setRun(({ id }) => ({ id, loopCount: 1, isOver: true }))}
      >
        <span ref={words}>{text}</span>
        {isMoving && <span aria-hidden="true"> {text} </span>}
      </span>
    </span>
  )
}
