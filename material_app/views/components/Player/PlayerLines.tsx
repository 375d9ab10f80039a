import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { pageLanguageOf } from 'playdeck/domain/captions/captionLanguages.ts'
import { useEffect, useLayoutEffect, useRef } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CurrentSubtitleText } from './CurrentSubtitleText.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './PlayerLines.module.css'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'
import { useLineSteps } from './useLineSteps.ts'

/** Below the lines, in pixels, as in the style sheet: nobody has to scroll for it. */
const padding = 8

/** The lines with an arrow on either side. */
export function PlayerLines() {
  const { controller, actions } = usePlayer()
  const { captions } = controller
  const { hasPrevious, hasNext } = useLineSteps(controller)
  const hasText = useBloc(controller, () => captions.hasText)
  // The sheet of a word has the line above it.
  const isHidden = useBloc(
    actions,
    ({ mediaSheetType, layout }) => mediaSheetType === 'translate' && !hasDrawer(layout),
  )
  const place = useSteadyPlace()
  if (!hasText) return <div ref={place} className={styles.lines} />
  return (
    <div ref={place} dir="ltr" className={styles.lines} data-hidden={isHidden || undefined}>
      <SplashCircularIcon
        icon="ic_arrow_circle_left"
        label="previous_line"
        isDimmed={!hasPrevious}
        onTap={() => void captions.goToPreviousCaption()}
      />
      <CurrentSubtitleText />
      <SplashCircularIcon
        icon="ic_arrow_circle_right"
        label="next_line"
        isDimmed={!hasNext}
        onTap={() => void captions.goToNextCaption()}
      />
    </div>
  )
}

/** Who goes from line to line without seeing them hears each one: the film stands at it. */
export function LineAloud() {
  const { controller } = usePlayer()
  const { captions } = controller
  const line = useBloc(controller, ({ isPlaying }) =>
    isPlaying || captions.selection || !captions.hasLines ? undefined : captions.currentCaptionData,
  )
  return (
    <VisuallyHidden role="status">
      {line && (
        <span key={line.index} lang={pageLanguageOf(captions.subtitleManager.language)}>
          {line.text}
        </span>
      )}
    </VisuallyHidden>
  )
}

/** In pixels: what doesn't fit even then can be scrolled. */
const smallestLetters = 12

/** Where lines have too little room, as on small phones and beside a drawer, their letters are smaller. */
export function fitLetters(place: HTMLElement): void {
  const isCut = () => place.scrollHeight > place.clientHeight + padding
  place.style.removeProperty('--largest-letters')
  place.removeAttribute('data-scrolls')
  for (let size = 26; size >= smallestLetters && isCut(); size -= 2) {
    place.style.setProperty('--largest-letters', `${size}px`)
  }
  place.toggleAttribute('data-scrolls', isCut())
}

/** How many lines and pauses back heights are remembered. */
const rememberedHeights = 12

/**
 * The highest of the last lines keep their place: the picture above would jump with each one. A very long one is
 * forgotten again, or the picture would stay small.
 */
function useSteadyPlace() {
  const { controller, captionSettings } = usePlayer()
  const { captions } = controller
  const { width } = useScreen()
  const place = useRef<HTMLDivElement>(null)
  const heights = useRef<readonly number[]>([])
  const size = useBloc(captionSettings, ({ captionFontSize }) => captionFontSize)
  const languages = useBloc(controller, () => captions.captions)
  const lines = useBloc(controller, () => [
    captions.hasText,
    captions.currentCaptionData,
    captions.currentSecondaryCaptionData,
  ])

  // biome-ignore lint/correctness/useExhaustiveDependencies: lines wrap at other words then
  useLayoutEffect(() => {
    heights.current = []
  }, [size, width, languages])

  // biome-ignore lint/correctness/useExhaustiveDependencies: measured anew with each of them
  useLayoutEffect(() => {
    const { current } = place
    if (!current) return
    current.scrollTop = 0
    current.style.removeProperty('--room')
    current.style.removeProperty('--largest-letters')
    current.removeAttribute('data-scrolls')
    heights.current = [...heights.current, current.scrollHeight].slice(-rememberedHeights)
    current.style.setProperty('--room', `${Math.max(...heights.current)}px`)
    fitLetters(current)
  }, [lines, size, width, languages])

  // The drawer, the panel and the window take room and give it back.
  useEffect(() => {
    const { current } = place
    if (!current?.parentElement) return
    let settling: ReturnType<typeof setTimeout> | undefined
    const sizes = new ResizeObserver(() => {
      clearTimeout(settling)
      // They slide: the letters change once, when that is over.
      settling = setTimeout(() => fitLetters(current), 100)
    })
    for (const each of current.parentElement.children) sizes.observe(each)
    return () => {
      sizes.disconnect()
      clearTimeout(settling)
    }
  }, [])
  return place
}
