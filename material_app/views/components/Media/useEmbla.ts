import EmblaCarousel, { type EmblaCarouselType, type EmblaOptionsType, type EmblaPluginType } from 'embla-carousel'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { flushSync } from 'react-dom'

interface Options {
  readonly isRing: boolean
  readonly direction: 'ltr' | 'rtl'
  readonly isRow?: boolean | undefined
  /** Its first slide doesn't stand at the edge. */
  readonly isShifted: boolean
}

/** The keyboard takes a slide to the middle. The carousel's own way misses the key where a page is busy. */
const watchFocus: EmblaOptionsType['watchFocus'] = (embla, { target }) => {
  if (!(target instanceof Element) || !target.matches(':focus-visible')) return false
  embla.rootNode().scrollLeft = 0
  embla.scrollTo(
    embla.slideNodes().findIndex(slide => slide.contains(target)),
    true,
  )
  return false
}

/** The carousel itself, as long as its frame is on a page that shows. */
export function useEmbla({ isRing, direction, isRow, isShifted }: Options) {
  const [embla, setEmbla] = useState<EmblaCarouselType>()
  const plugins = useRef<EmblaPluginType[]>([])
  const hasStarted = useRef(false)
  const frame = useCallback(
    (element: HTMLElement | null) => {
      if (!element) return
      const stop = isRow
        ? ({ align: 'start', containScroll: 'keepSnaps' } as const)
        : ({ align: 'center', containScroll: false } as const)
      let made: EmblaCarouselType | undefined
      let waiting: ReturnType<typeof setTimeout> | undefined
      const start = () => {
        hasStarted.current = true
        made = EmblaCarousel(element, { loop: isRing, direction, watchFocus, ...stop }, plugins.current)
        flushSync(() => setEmbla(made))
      }
      // A carousel measures its slides as it starts: before the page is laid out, each one would lay it out anew.
      const observer = new ResizeObserver(() => {
        observer.disconnect()
        const { top, bottom } = element.getBoundingClientRect()
        const isSeen = bottom > 0 && top < innerHeight
        // One that would jump before the reader's eyes starts before anything is painted. The others take turns.
        if (isSeen && (isShifted || hasStarted.current)) start()
        else waiting = setTimeout(start)
      })
      observer.observe(element)
      return () => {
        observer.disconnect()
        clearTimeout(waiting)
        made?.destroy()
        setEmbla(undefined)
      }
    },
    [isRing, direction, isRow, isShifted],
  )

  const add = useEffectEvent((plugin: EmblaPluginType) => {
    plugins.current = [plugin]
    embla?.reInit(undefined, plugins.current)
  })
  // The wheel of a mouse turns it too. Phones do without.
  useEffect(() => {
    if (plugins.current.length || !matchMedia('(any-pointer: fine)').matches) return
    import('embla-carousel-wheel-gestures').then(
      ({ WheelGesturesPlugin }) => add(WheelGesturesPlugin()),
      // Without the wheel, there are still arrows and dragging.
      () => undefined,
    )
  }, [])
  return { frame, embla }
}
