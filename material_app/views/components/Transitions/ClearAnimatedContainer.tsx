import { AnimatePresence, motion } from 'motion/react'
import type { ReactNode } from 'react'
import { AnimatedSize } from './AnimatedSize.tsx'

const seconds = 0.5

/** Shows or hides a section in place: its height and its opacity change in one motion. */
export function ClearAnimatedContainer({ visible, children }: { visible: boolean; children: ReactNode }) {
  return (
    <AnimatedSize duration={seconds * 1000} alignment="center">
      <AnimatePresence mode="popLayout" initial={false}>
        {visible && (
          <motion.div
            initial={{ opacity: 0 }}
            animate={{ opacity: 1 }}
            // Taken out of its place, it hangs from the middle of the closing room.
            exit={{ opacity: 0, y: '-50%', transition: { duration: seconds, ease: 'easeInOut', y: { duration: 0 } } }}
            transition={{ duration: seconds, ease: 'easeInOut' }}
          >
            {children}
          </motion.div>
        )}
      </AnimatePresence>
    </AnimatedSize>
  )
}
