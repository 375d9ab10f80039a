import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import styles from './CrossFade.module.css'
import { enqueue, type Layers, settle } from './crossFadeQueue.ts'

interface Props<T> {
  value: T
  /** The view of a value. */
  builder(value: T): ReactNode
  /** In milliseconds. */
  duration?: number
  equals?(a: T, b: T): boolean
  onTransition?(from: T, to: T): void
  /** How far the incoming view swells before it settles. */
  scale?: number
}

/** Fades from the view of one value to that of the next. */
export function CrossFade<T>({
  value,
  builder,
  duration = 250,
  equals = Object.is,
  onTransition,
  scale = 1.05,
}: Props<T>) {
  const [layers, setLayers] = useState<Layers<T>>([{ id: 0, value }])
  const wanted = enqueue(layers, value, equals)
  if (wanted !== layers) setLayers(wanted)

  const [shown, incoming] = wanted
  const begin = useEffectEvent(() => incoming && onTransition?.(shown.value, incoming.value))
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each incoming view
  useEffect(() => void begin(), [incoming?.id])

  return (
    <div className={styles.place} style={{ '--duration': `${duration}ms`, '--scale': scale } as CSSProperties}>
      {[shown, incoming].map(
        layer =>
          layer && (
            <div
              key={layer.id}
              className={!incoming ? undefined : layer === incoming ? styles.incoming : styles.outgoing}
              inert={Boolean(incoming) && layer === shown}
              onAnimationEnd={event => {
                if (event.target === event.currentTarget) setLayers(layers => settle(layers, layer.id))
              }}
            >
              {builder(layer.value)}
            </div>
          ),
      )}
    </div>
  )
}
