import { type RefCallback, useCallback } from 'react'
import type { PlaydeckController } from '../domain/PlaydeckController.ts'
import styles from './VideoSurface.module.css'

/** The picture. The `<video>` never leaves its place: a browser would pause it. */
export function VideoSurface({ controller }: { controller: PlaydeckController }) {
  const place: RefCallback<HTMLElement> = useCallback(
    element => {
      if (element && controller.video.parentElement !== element) element.append(controller.video)
    },
    [controller],
  )
  return <div ref={place} className={styles.surface} />
}
