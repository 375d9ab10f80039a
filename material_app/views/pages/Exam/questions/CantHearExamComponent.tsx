/*
 * Shows a button for skipping what has to be heard, but only where the question is given a handler
 * for it. Once the question is judged, a press does nothing.
 */
import { useText } from 'material_app/utils/texts.ts'
import { OutlineButtonTavikComponent } from 'material_app/views/components/Buttons/OutlineButtonTavikComponent.tsx'
import styles from './CantHearExamComponent.module.css'
import type { QuestionProps } from './QuestionProps.ts'

/** For who has no headphones in the bus. */
export function CantHearExamComponent({ judged, onCannotListen }: QuestionProps) {
  const text = useText()
  return (
    onCannotListen && (
      <div className={styles.place}>
        <OutlineButtonTavikComponent label={text('i_cant_listen_now')} onPressed={() => judged || onCannotListen()} />
      </div>
    )
  )
}
