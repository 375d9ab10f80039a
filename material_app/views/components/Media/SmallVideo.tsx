import { prepareStream, type Stream } from 'playdeck/data/Stream.ts'
import { highestQuality, lowestQuality } from 'playdeck/domain/qualities.ts'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { savesData } from 'shared/platform/savesData.ts'
import { awaitFile } from 'shared/utils/lateFiles.ts'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'
import { excerptOf } from './excerptOf.ts'
import { onSeen } from './onSeen.ts'
import styles from './SmallVideo.module.css'
import { usePlaying } from './usePlaying.ts'

interface Props {
  address: string | undefined
  /** Shows until the video plays, and stays where it can't. */
  children: ReactNode
  /** Fixed for the whole video: the lowest for what only decorates. */
  quality?: 'lowest' | 'highest'
  isMuted?: boolean
  /** From 0 to 1. */
  volume?: number
  isPaused?: boolean
  /** Begins again at its end. */
  isRepeated?: boolean
  /** A minute from its middle, again and again, unless the reader wants to save data or have nothing move. */
  isExcerpt?: boolean
  /** A sheet or headphones have paused it. Unless `isPaused` is set now, it plays on when it is next seen. */
  onPause?: () => void
  /** Headphones have started it. */
  onPlay?: () => void
  /** Size and length are known. */
  onReady?: (video: HTMLVideoElement) => void
  onProgress?: (video: HTMLVideoElement) => void
  onEnd?: () => void
  onFailure?: () => void
}

/** A video inside a page, without any control of its own. It loads and plays only while it is seen. */
export function SmallVideo({
  address,
  children,
  quality = 'lowest',
  isPaused = false,
  isExcerpt = false,
  ...props
}: Props) {
  const { isMuted = true, volume = 1 } = props
  const place = useRef<HTMLDivElement>(null)
  const video = useRef<HTMLVideoElement>(null)
  /** Where it stood when it was closed, with its page hidden: it goes on from there. */
  const left = useRef({ source: '', position: 0 })
  const [isSeen, setSeen] = useState(false)
  const [isReady, setReady] = useState(false)
  const [hasPicture, setPicture] = useState(false)
  const mayMove = !isExcerpt || !(prefersReducedMotion() || savesData())
  const source = mayMove && (isSeen || isReady) ? address : undefined

  useEffect(() => {
    if (!place.current) return
    let timer: ReturnType<typeof setTimeout> | undefined
    const stop = onSeen(place.current, ({ isIntersecting }) => {
      clearTimeout(timer)
      // What only passes by neither starts nor stops.
      timer = setTimeout(() => setSeen(isIntersecting), 300)
    })
    return () => {
      clearTimeout(timer)
      stop()
      setSeen(false)
    }
  }, [])

  const fail = useEffectEvent(() => {
    setReady(false)
    props.onFailure?.()
  })
  useEffect(() => {
    const box = video.current
    if (!box || !source) return
    let stream: Stream | undefined
    let isLeft = false
    if (left.current.source !== source) left.current = { source, position: 0 }
    const options = {
      address: source,
      position: left.current.position,
      quality: quality === 'lowest' ? lowestQuality : highestQuality,
      ahead: isExcerpt ? 20 : undefined,
      onQualities: () => undefined,
      onTrouble: fail,
      onEnd: () => undefined,
    }
    awaitFile(prepareStream(source), () => !isLeft && !isExcerpt).then(open => {
      if (!isLeft) stream = open(box, options)
    }, fail)
    return () => {
      isLeft = true
      left.current.position = box.currentTime || left.current.position
      stream?.close()
      setReady(false)
      setPicture(false)
    }
  }, [source, quality, isExcerpt])

  useEffect(() => {
    if (!video.current) return
    video.current.muted = isMuted
    video.current.volume = volume
  }, [isMuted, volume])

  const { onPause, onPlay } = props
  const playing = usePlaying(video, { plays: isReady && isSeen && !isPaused, isSeen, onPause, onPlay })

  const begin = (box: HTMLVideoElement) => {
    const position = left.current.position || (isExcerpt ? excerptOf(box.duration).start : 0)
    if (position) box.currentTime = position
    setReady(true)
    props.onReady?.(box)
  }
  const goOn = (box: HTMLVideoElement) => {
    const { start, end } = excerptOf(box.duration)
    if (isExcerpt && box.currentTime >= end) box.currentTime = start
    props.onProgress?.(box)
  }
  const end = (box: HTMLVideoElement) => {
    if (!isExcerpt) return props.onEnd?.()
    // A short film may be over before it was looked at again.
    box.currentTime = excerptOf(box.duration).start
    box.play().catch(() => undefined)
  }
  return (
    <div ref={place} className={styles.place}>
      {children}
      <video
        ref={video}
        aria-hidden
        tabIndex={-1}
        playsInline
        muted
        loop={props.isRepeated}
        className={styles.video}
        data-shown={(isReady && hasPicture) || undefined}
        onLoadedMetadata={event => begin(event.currentTarget)}
        onLoadedData={() => setPicture(true)}
        onTimeUpdate={event => goOn(event.currentTarget)}
        {...playing}
        onEnded={event => end(event.currentTarget)}
      />
    </div>
  )
}
