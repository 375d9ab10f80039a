import EmblaCarousel, { type EmblaCarouselType, type EmblaOptionsType, type EmblaPluginType } from 'embla-carousel'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { flushSync } from 'react-dom'

interface Options {
  readonly isRing: boolean
  readonly direction: 'ltr' | 'rtl'
  readonly isRow?: boolean | undefined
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
export function useEmbla({ isRing, direction, isRow }: Options) {
  const [embla, setEmbla] = useState<EmblaCarouselType>()
  const plugins = useRef<EmblaPluginType[]>([])
  const frame = useCallback(
    (element: HTMLElement | null) => {
      if (!element) return
      const stop = isRow
        ? ({ align: 'start', containScroll: 'keepSnaps' } as const)
        : ({ align: 'center', containScroll: false } as const)
      let made: EmblaCarouselType | undefined
      // It measures all slides: any sooner, the page would be laid out for that, and again for each carousel.
      const observer = new ResizeObserver(() => {
        observer.disconnect()
        made = EmblaCarousel(element, { loop: isRing, direction, watchFocus, ...stop }, plugins.current)
        // Before anything is painted, the slide of before is in the middle again.
        flushSync(() => setEmbla(made))
      })
      observer.observe(element)
      return () => {
        observer.disconnect()
        made?.destroy()
        setEmbla(undefined)
      }
    },
    [isRing, direction, isRow],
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
      // It can be turned in other ways.
      () => undefined,
    )
  }, [])
  return { frame, embla }
}
