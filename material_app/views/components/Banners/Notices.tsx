import { AnimatedBanner } from './AnimatedBanner.tsx'
import { SnackBar } from './SnackBar.tsx'

/**
 * Everything that is told in passing, over all pages. A press on it leaves an open sheet open, and screen readers hear
 * it while one is.
 */
export const Notices = () => (
  <div data-react-aria-top-layer>
    <AnimatedBanner />
    <SnackBar />
  </div>
)
