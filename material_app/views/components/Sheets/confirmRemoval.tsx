/*
 * Asks for a last confirmation before something is removed and turns the answer into a boolean.
 * `confirmRemoval` opens the sheet and passes the dialog's own `close` as `onAnswer`, so a press
 * on a button both closes the sheet and resolves the promise. Leaving by the toolbar gives
 * `undefined`, which becomes false: nothing but the explicit yes leads to true.
 */
import { useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './confirmRemoval.module.css'
import { showAdaptiveDialog } from './showAdaptiveDialog.ts'
import { TitledSheet } from './TitledSheet.tsx'

interface Question {
  readonly title: string
  readonly description?: string
  /** What would be gone. */
  readonly shown: ReactNode
}

/** Shows once more what shall go. Resolves with whether the user is sure. */
export const confirmRemoval = async (question: Question): Promise<boolean> =>
  (await showAdaptiveDialog<boolean>(close => <RemovalSheet {...question} onAnswer={close} />)) ?? false

/**
 * Holds no state and removes nothing itself: the caller acts on the answer after the sheet is
 * closed. `TitledSheet` gets no `onClose`, so its close button just closes, without an answer.
 */
function RemovalSheet({ title, description, shown, onAnswer }: Question & { onAnswer: (isSure: boolean) => void }) {
  const text = useText()
  return (
    <TitledSheet title={title}>
      <div className={styles.content}>
        {description && <p className={styles.description}>{description}</p>}
        {shown}
        <ButtonPair>
          <ElevatedButtonTavikComponent
            label={text('forget_it')}
            icon={<CustomAssetPicture asset="ic_remove" size={18} />}
            onPressed={() => onAnswer(false)}
          />
          <OutlineButtonTavikComponent
            label={text('yes_i_am_sure')}
            icon={<CustomAssetPicture asset="ic_single_accept" size={18} />}
            onPressed={() => onAnswer(true)}
          />
        </ButtonPair>
      </div>
    </TitledSheet>
  )
}
