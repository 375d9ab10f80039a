import EmblaCarousel, { type EmblaCarouselType, type EmblaOptionsType } from 'embla-carousel'
import { useCallback, useEffect, useState } from 'react'
import { flushSync } from 'react-dom'

interface Options {
  readonly isRing: boolean
  readonly direction: 'ltr' | 'rtl'
  readonly isRow?: boolean | undefined
}

type Plugins = NonNullable<Parameters<typeof EmblaCarousel>[2]>

/** Lets the wheel of a mouse turn it. Phones do without. */
function useWheel(): Plugins {
  const [plugins, setPlugins] = useState<Plugins>([])
  useEffect(() => {
    if (!matchMedia('(any-pointer: fine)').matches) return
    import('embla-carousel-wheel-gestures').then(
      ({ WheelGesturesPlugin }) => setPlugins([WheelGesturesPlugin()]),
      // It can be turned in other ways.
      () => undefined,
    )
  }, [])
  return plugins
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
  const plugins = useWheel()
  const [embla, setEmbla] = useState<EmblaCarouselType>()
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
        made = EmblaCarousel(element, { loop: isRing, direction, watchFocus, ...stop }, plugins)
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
    [isRing, direction, isRow, plugins],
  )
  return { frame, embla }
}
