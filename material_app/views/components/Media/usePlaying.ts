import { followAppLifecycle } from 'material_app/utils/appLifecycle.ts'
import { type RefObject, useEffect, useEffectEvent, useId, useRef } from 'react'
import { playingControllers } from '../Sheets/smallPlayers.ts'

interface Playing {
  /** It is ready, on the screen, and nobody has paused it. */
  readonly plays: boolean
  readonly isSeen: boolean
  /** Something else has paused or started it: a sheet, the browser, headphones, the player of the system. */
  onPause?(): void
  onPlay?(): void
}

/** Starts and stops a small video, which rests while the app is hidden. Gives back what it has to hear of the video. */
export function usePlaying(video: RefObject<HTMLVideoElement | null>, { plays, isSeen, onPause, onPlay }: Playing) {
  const name = useId()
  /** What it was told last, by whomever. */
  const isPlaying = useRef(false)
  /** Once the app is seen again. */
  const goesOn = useRef(false)

  const stop = () => {
    isPlaying.current = false
    video.current?.pause()
    // One that was closed before says nothing.
    playingControllers.delete(name)
  }
  const follow = useEffectEvent((plays: boolean) => {
    // Who has started it while the app is hidden wants to hear it.
    goesOn.current = plays && document.hidden && !isPlaying.current
    if (goesOn.current || plays === isPlaying.current) return
    if (!plays) return stop()
    isPlaying.current = true
    video.current?.play().catch(error => {
      // Without a tap of the user a browser may refuse what can be heard: then it stands there paused, and says so.
      if (!(error instanceof DOMException) || error.name !== 'NotAllowedError') return
      isPlaying.current = false
      onPause?.()
    })
  })
  useEffect(() => follow(plays), [plays])

  const rest = useEffectEvent(() => {
    goesOn.current = isPlaying.current
    stop()
  })
  const goOn = useEffectEvent(() => {
    if (goesOn.current) follow(true)
  })
  const leave = useEffectEvent(stop)
  useEffect(() => {
    const unfollow = followAppLifecycle({ paused: () => rest(), resumed: () => goOn() })
    return () => {
      unfollow()
      leave()
    }
  }, [])

  const pause = () => {
    stop()
    onPause?.()
  }
  return {
    onPlay() {
      playingControllers.set(name, { pause })
      if (isPlaying.current) return
      if (!isSeen) return stop()
      isPlaying.current = true
      goesOn.current = false
      onPlay?.()
    },
    onPause() {
      playingControllers.delete(name)
      const { paused, ended } = video.current ?? {}
      if (!isPlaying.current || !paused || ended) return
      isPlaying.current = false
      onPause?.()
    },
  }
}
