import { currentScreen } from 'material_app/utils/responsive.ts'

/** The edges of the screen without what a notch or round corners take of it. */
export function freeScreen() {
  const { width, height } = currentScreen()
  const root = getComputedStyle(document.documentElement)
  const taken = (side: string) => Number.parseFloat(root.getPropertyValue(`--taken-${side}`)) || 0
  return { left: taken('left'), top: taken('top'), right: width - taken('right'), bottom: height - taken('bottom') }
}
