import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import { motion } from 'motion/react'
import { useRef } from 'react'
import styles from './SentenceBuilder.module.css'

interface Props {
  word: string
  /** Leaves its place empty, so that a second tap doesn't meet the next word. */
  isPlaced: boolean
  /** It was tapped, or dropped at this point of the window. */
  onPlace: (drop?: { readonly x: number; readonly y: number }) => void
}

/** No finger lies quite still while it taps. In pixels. */
const slop = 10

/** A word of the bank, to be tapped or dragged into the sentence. */
export function WordTile({ word, isPlaced, onPlace }: Props) {
  // The end of a drag is a click too: the tile has followed the pointer.
  const isDragged = useRef(false)
  return (
    <span className={styles.slot}>
      <motion.span
        drag
        dragSnapToOrigin
        dragMomentum={false}
        whileDrag={{ zIndex: 1 }}
        onPointerDownCapture={() => {
          isDragged.current = false
        }}
        onKeyDownCapture={() => {
          isDragged.current = false
        }}
        onDrag={(_, { offset }) => {
          if (Math.hypot(offset.x, offset.y) > slop) isDragged.current = true
        }}
        onDragEnd={event => {
          // The system may take the finger away from it.
          if (event instanceof PointerEvent && event.type === 'pointerup')
            onPlace({ x: event.clientX, y: event.clientY })
        }}
        className={styles.movable}
        style={{ visibility: isPlaced ? 'hidden' : undefined }}
      >
        <Pressable onPress={() => isDragged.current || onPlace()} enabled={!isPlaced} className={styles.tile}>
          <span className={styles.word}>{word}</span>
        </Pressable>
      </motion.span>
    </span>
  )
}
