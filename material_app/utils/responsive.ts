import { useSyncExternalStore } from 'react'

export type ScreenKind = 'mobile' | 'tablet' | 'desktop'

export interface Screen {
  readonly width: number
  readonly height: number
  readonly kind: ScreenKind
  readonly isPortrait: boolean
}

/** The one place that tells phones, tablets and desktops apart. Style sheets ask for `data-screen` on the root. */
export const screenKindOf = (width: number): ScreenKind =>
  width > 1032 ? 'desktop' : width >= 834 ? 'tablet' : 'mobile'

export const screenOf = (width: number, height: number): Screen => ({
  width,
  height,
  kind: screenKindOf(width),
  isPortrait: width <= height,
})

let shown = screenOf(innerWidth, innerHeight)
document.documentElement.dataset.screen = shown.kind
const listeners = new Set<() => void>()

addEventListener('resize', () => {
  shown = screenOf(innerWidth, innerHeight)
  document.documentElement.dataset.screen = shown.kind
  for (const listener of listeners) listener()
})

/** The screen now. Views use `useScreen`, which follows it. */
export const currentScreen = (): Screen => shown

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const useScreen = (): Screen => useSyncExternalStore(subscribe, currentScreen)

export const useResponsiveValue = <T>(values: Readonly<Record<ScreenKind, T>>): T => values[useScreen().kind]
