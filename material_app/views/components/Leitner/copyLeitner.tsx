/*
 * Asks for a name and has the boxes bloc copy a shared box under it. The dialog goes from the form
 * to a moving picture while the request runs, then closes with the result or returns to the form
 * on failure. The caller gets a `Copied` or, if the user declined, undefined.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import type { Leitner } from 'shared/models/Leitner.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { TextFieldComponent } from '../Fields/TextFieldComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../Sheets/TitledSheet.tsx'
import { ShimmerWidget } from '../Skeletons/ShimmerWidget.tsx'
import styles from './copyLeitner.module.css'

/**
 * The wrapper keeps two outcomes apart: `{ copy: undefined }` means copied but not named by the
 * backend, while plain undefined means that the user declined.
 */
interface Copied {
  /** Unknown where the backend doesn't name it. */
  readonly copy: Leitner | undefined
}

interface Props {
  leitner: Leitner
  onClose: (copied?: Copied) => void
}

/** Makes a box of the user's own from a shared one, with all that is in it. Resolves with nothing if the user declines. */
export const copyLeitner = (leitner: Leitner): Promise<Copied | undefined> =>
  showAdaptiveDialog<Copied>(close => <CloneLeitnerDialog leitner={leitner} onClose={close} />)

function CloneLeitnerDialog({ leitner, onClose }: Props) {
  const text = useText()
  // The form starts with the name of the original, so it can be confirmed as it is. The state
  // lives here and not in the form, so what was typed is still there after a failed copy.
  const [name, setName] = useState(leitner.name ?? '')
  const [isCopying, setCopying] = useState(false)
  const copy = async () => {
    // Set before the request: the form and its buttons vanish, so a second press can't start
    // another copy.
    setCopying(true)
    const outcome = await locator().boxes.copy(leitner, trimmed(name))
    // Success leaves `isCopying` set, so the form doesn't flash up again while the dialog closes.
    if (outcome.kind === 'done') onClose({ copy: outcome.data })
    else setCopying(false)
  }
  // Without a usable name there is no handler at all, neither for the button nor for finishing the
  // text field.
  const copyIfNamed = trimmed(name) ? () => void copy() : undefined
  if (isCopying) return <Copying />
  return (
    <TitledSheet title={text('clone_leitner_first_paragraph')}>
      <div className={styles.form}>
        <p className={styles.explanation}>{text('clone_leitner_second_paragraph')}</p>
        <TextFieldComponent
          label={text('leitner_name')}
          value={name}
          onChanged={setName}
          onEditingComplete={copyIfNamed}
        />
        <ButtonPair>
          <OutlineButtonTavikComponent label={text('forget_it')} onPressed={() => onClose()} />
          <ElevatedButtonTavikComponent
            label={text('yes_i_am')}
            icon={<CustomAssetPicture asset="ic_single_accept" size={18} />}
            onPressed={copyIfNamed}
          />
        </ButtonPair>
      </div>
    </TitledSheet>
  )
}

/**
 * The status role lets screen readers announce the wait, which has no button to leave it by.
 */
function Copying() {
  const text = useText()
  return (
    <div role="status" className={styles.copying}>
      <span className={styles.picture} data-keeps-moving>
        <CustomAssetPicture asset="ic_leitner_fill" size={72} className={styles.original} />
        <CustomAssetPicture asset="ic_leitner_fill" size={72} className={styles.copy} />
      </span>
      <strong>
        <ShimmerWidget baseColor="var(--text)" highlightColor="color-mix(in srgb, var(--text) 20%, transparent)">
          {text('copying_leitner')}
        </ShimmerWidget>
      </strong>
    </div>
  )
}
