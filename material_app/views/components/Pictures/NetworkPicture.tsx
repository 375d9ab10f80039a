import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { logger } from 'shared/utils/logger.ts'
import styles from './CustomNetworkImage.module.css'
import { isValidHttpUrl } from './isValidHttpUrl.ts'

interface Props {
  url: string | undefined
  fit?: CSSProperties['objectFit']
  /** Shown until the picture is there, and in place of one that can't be loaded. */
  placeholder?: ReactNode
  /** Says what a picture shows that can't be loaded, where the placeholder doesn't. */
  substitute?: ReactNode
  /** It shows, or never will. May be heard more than once. */
  onSettled?: () => void
}

interface Loading {
  readonly state: 'loading' | 'shown' | 'failed'
  readonly attempt: number
  /** When this began. */
  readonly since: number
}

/** In milliseconds: how long a picture that did not come is left alone, at first and at most. */
const shortestRest = 10_000
const longestRest = 600_000

/** Hear of each picture that has come after all, and when that attempt began: those that had failed by then may come, too. */
const waiting = new Set<(since: number) => void>()

/** A bare picture that fills its place. Give it its address as key. */
export function NetworkPicture({ url, fit = 'cover', placeholder, substitute, onSettled }: Props) {
  const [{ state, attempt, since }, setState] = useState<Loading>({ state: 'loading', attempt: 0, since: 0 })
  const settle = (end: 'shown' | 'failed') => {
    setState(last => (last.state === end ? last : { ...last, state: end, since: performance.now() }))
    onSettled?.()
    if (end === 'shown' && state === 'loading' && attempt) for (const tryAgain of waiting) tryAgain(since)
  }
  const tryAgain = useEffectEvent((failedBefore = Number.POSITIVE_INFINITY) => {
    if (document.hidden) return
    setState(last =>
      last.state === 'failed' && last.since < failedBefore
        ? { state: 'loading', attempt: last.attempt + 1, since: performance.now() }
        : last,
    )
  })
  const fail = () => {
    logger.debug(`no picture at ${url}`)
    settle('failed')
  }
  useEffect(() => {
    const hear = () => tryAgain()
    waiting.add(tryAgain)
    addEventListener('online', hear)
    // Whoever comes back may have turned on a VPN.
    document.addEventListener('visibilitychange', hear)
    // A hidden page that shows again runs this anew.
    hear()
    return () => {
      waiting.delete(tryAgain)
      removeEventListener('online', hear)
      document.removeEventListener('visibilitychange', hear)
    }
  }, [])
  useEffect(() => {
    if (state !== 'failed') return
    // Nothing tells when its server can be reached again. It may also lack the picture for good.
    const timer = setTimeout(() => tryAgain(), Math.min(shortestRest * 2 ** attempt, longestRest))
    return () => clearTimeout(timer)
  }, [state, attempt])
  const hasFailed = state === 'failed' || !isValidHttpUrl(url)
  return (
    <>
      {state !== 'shown' && ((hasFailed && substitute) || placeholder)}
      {!hasFailed && (
        // The connection may come back before the failure is drawn.
        <LoadedImage key={attempt} url={url} fit={fit} onLoad={() => settle('shown')} onError={fail} />
      )}
    </>
  )
}

interface ImageProps {
  url: string | undefined
  fit: CSSProperties['objectFit']
  onLoad: () => void
  onError: () => void
}

function LoadedImage({ url = '', fit, onLoad, onError }: ImageProps) {
  const image = useRef<HTMLImageElement>(null)
  const showAtOnce = useEffectEvent(onLoad)
  useLayoutEffect(() => {
    const { current } = image
    if (!current) return
    // What the browser has at hand is there at once: a list that scrolls back doesn't flicker.
    if (current.complete && current.naturalWidth > 0) showAtOnce()
    if (!current.hasAttribute('src')) current.src = url
    return () => {
      // Slow lines have no room for what nobody sees. It begins anew when its page shows again.
      if (!current.complete) current.removeAttribute('src')
    }
  }, [url])
  return (
    <img
      ref={image}
      src={url}
      alt=""
      loading="lazy"
      decoding="async"
      draggable={false}
      className={styles.image}
      style={{ objectFit: fit }}
      onLoad={onLoad}
      onError={onError}
    />
  )
}
