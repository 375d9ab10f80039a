import { type CSSProperties, type KeyboardEvent, type PointerEvent, useEffect, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { PlaydeckController } from '../domain/PlaydeckController.ts'
import { formatPlaybackTime } from './formatPlaybackTime.ts'
import styles from './VideoProgressBar.module.css'

interface Props {
  controller: PlaydeckController
  label: string
}

/** One hundredth of the film, and at least a second. */
const stepOf = (duration: number) => Math.min(Math.max(duration / 100, 1), duration)

/** In seconds: a smaller one would move the mark of a long film by less than can be seen. */
const stepOfMark = (duration: number) => (duration > 600 ? 1 : 0.1)

/** Where the film stands, and the way to another place: however long somebody drags, it is moved once. */
export function VideoProgressBar({ controller, label }: Props) {
  const { duration, isPlaying } = useBloc(controller, ({ duration, isPlaying }) => ({ duration, isPlaying }))
  const clock = useBloc(controller.clock, ({ position, bufferedEnd }) => ({
    position: Math.floor(position / stepOfMark(duration)) * stepOfMark(duration),
    bufferedEnd: Math.floor(bufferedEnd),
  }))
  const [chosen, setChosen] = useState<number>()
  const position = Math.min(chosen ?? clock.position, duration || 0)
  // Screen readers say each change, also where a film merely plays on: then they are told on focus and after a move.
  const [said, setSaid] = useState(position)
  const merelyPlays = isPlaying && duration > 0 && chosen === undefined
  if (!merelyPlays && said !== position) setSaid(position)
  const share = (seconds: number) => (duration ? `${(Math.min(seconds, duration) / duration) * 100}%` : '0%')

  // A phone that is turned gets another bar: nobody drags this one any more.
  useEffect(() => () => controller.change({ isDraggingProgress: false }), [controller])

  const choose = (seconds: number | undefined) => {
    setChosen(seconds)
    controller.change({ isDraggingProgress: seconds !== undefined })
  }
  const seek = (seconds: number) => {
    choose(undefined)
    setSaid(seconds)
    controller.seekTo(seconds, { forceSeek: true, isUserInitiated: true })
  }
  const placeOf = ({ currentTarget, clientX }: PointerEvent<HTMLElement>) => {
    const { left, width } = currentTarget.getBoundingClientRect()
    return width ? Math.min(Math.max((clientX - left) / width, 0), 1) * duration : 0
  }
  /** A second finger moves nothing. */
  const isDragging = ({ isPrimary }: PointerEvent) => isPrimary && chosen !== undefined
  const press = (event: PointerEvent<HTMLElement>) => {
    if (!duration || !event.isPrimary || event.button) return
    event.currentTarget.setPointerCapture(event.pointerId)
    choose(placeOf(event))
  }
  const pressKey = (event: KeyboardEvent) => {
    const step = stepOf(duration)
    const places: Record<string, number> = {
      ArrowLeft: position - step,
      ArrowDown: position - step,
      ArrowRight: position + step,
      ArrowUp: position + step,
      Home: 0,
      End: duration,
    }
    const place = places[event.key]
    if (place === undefined || !duration) return
    event.preventDefault()
    event.stopPropagation()
    seek(Math.min(Math.max(place, 0), duration))
  }

  return (
    <div dir="ltr" className={styles.place} style={{ '--played': share(position) } as CSSProperties}>
      <div className={styles.times}>
        <span className={styles.now}>{formatPlaybackTime(position)}</span>
        <span>{formatPlaybackTime(duration)}</span>
      </div>
      <div
        role="slider"
        tabIndex={0}
        aria-label={label}
        aria-valuemin={0}
        aria-valuemax={Math.floor(duration)}
        aria-valuenow={Math.floor(said)}
        aria-valuetext={`${formatPlaybackTime(said)} / ${formatPlaybackTime(duration)}`}
        className={styles.bar}
        onFocus={() => setSaid(position)}
        onPointerDown={press}
        onPointerMove={event => isDragging(event) && choose(placeOf(event))}
        onPointerUp={event => isDragging(event) && seek(placeOf(event))}
        onPointerCancel={event => isDragging(event) && choose(undefined)}
        onKeyDown={pressKey}
      >
        <span className={styles.track}>
          <span className={styles.buffered} style={{ width: share(Math.max(clock.bufferedEnd, position)) }} />
          <span className={styles.played} />
        </span>
        <span className={styles.dot} />
      </div>
    </div>
  )
}
