import { useSyncExternalStore } from 'react'

export type ScreenKind = 'mobile' | 'tablet' | 'desktop'

export interface Screen {
  readonly width: number
  readonly height: number
  /** Without a keyboard that lies on the screen. */
  readonly fullHeight: number
  readonly kind: ScreenKind
  readonly isPortrait: boolean
}

/** The one place that tells phones, tablets and desktops apart. Style sheets ask for `data-screen` on the root. */
const screenKindOf = (width: number): ScreenKind => (width > 1032 ? 'desktop' : width >= 834 ? 'tablet' : 'mobile')

export const screenOf = (width: number, height: number): Screen => ({
  width,
  height,
  fullHeight: height,
  kind: screenKindOf(width),
  isPortrait: width <= height,
})

let shown = screenOf(innerWidth, innerHeight)
document.documentElement.dataset.screen = shown.kind
const listeners = new Set<() => void>()

addEventListener('resize', () => {
  shown = screenNow()
  document.documentElement.dataset.screen = shown.kind
  for (const listener of listeners) listener()
})

/** A keyboard shortens the page, and may leave less height than width on a phone that is held upright. */
function screenNow(): Screen {
  const now = screenOf(innerWidth, innerHeight)
  if (!document.activeElement?.matches(':read-write')) return now
  const isHeldUpright = screen.orientation?.type.startsWith('portrait')
  if (now.width !== shown.width) return { ...now, isPortrait: now.isPortrait || isHeldUpright }
  return { ...now, isPortrait: shown.isPortrait, fullHeight: Math.max(shown.fullHeight, now.height) }
}

/** The screen now. Views use `useScreen`, which follows it. */
export const currentScreen = (): Screen => shown

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const useScreen = (): Screen => useSyncExternalStore(subscribe, currentScreen)

export const useResponsiveValue = <T>(values: Readonly<Record<ScreenKind, T>>): T => values[useScreen().kind]

/** The space inside a text button that is as large as a filled one. Its sides don't turn round in Persian. */
export function textButtonPadding(kind: ScreenKind, { hasPrefixIcon = false, hasSuffixIcon = false } = {}): string {
  const [block, besideIcon, besideText] = kind === 'mobile' ? [4, 12, 16] : [10, 16, 24]
  const side = (hasIcon: boolean) => `${hasIcon ? besideIcon : besideText}px`
  return `${block}px ${side(hasSuffixIcon)} ${block}px ${side(hasPrefixIcon)}`
}
