import type { IconName } from 'material_app/assets/icons.ts'
import { Heading } from 'react-aria-components'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './AlertSheet.module.css'
import { showAdaptiveDialog } from './showAdaptiveDialog.ts'
import { useCloseSheet } from './useCloseSheet.ts'

interface Question {
  readonly title: string
  readonly icon?: IconName
  readonly cancelText: string
  readonly confirmText: string
}

interface Props extends Question {
  onConfirm: () => void
  isLoading?: boolean
  /** Set it to false where the sheet has to wait for what was confirmed: its opener then closes it. */
  popOnConfirm?: boolean
}

/** Asks before something that can't be taken back. Resolves with whether the user agreed. */
export const showAlertSheet = async (question: Question): Promise<boolean> =>
  (await showAdaptiveDialog<boolean>(close => (
    <AlertSheet {...question} onConfirm={() => close(true)} popOnConfirm={false} />
  ))) ?? false

/** For a sheet that waits until what was confirmed is done. All others are asked with `showAlertSheet`. */
export function AlertSheet({ title, icon, onConfirm, isLoading, popOnConfirm = true, ...texts }: Props) {
  const close = useCloseSheet()
  const confirm = () => {
    try {
      onConfirm()
    } finally {
      if (popOnConfirm) close()
    }
  }
  return (
    <div className={styles.sheet}>
      <div className={styles.question}>
        {icon && <CustomAssetPicture asset={icon} size={19} />}
        <Heading slot="title" className={styles.title}>
          {title}
        </Heading>
      </div>
      <ButtonPair>
        <FilledButtonTavikComponent
          label={texts.cancelText}
          leading={<CustomAssetPicture asset="ic_remove" size={19} />}
          width={Number.POSITIVE_INFINITY}
          onPressed={close}
        />
        <OutlineButtonTavikComponent
          labelWidget={<span className={styles.confirm}>{texts.confirmText}</span>}
          icon={<CustomAssetPicture asset="ic_single_accept" size={19} className={styles.confirm} />}
          isLoading={isLoading}
          onPressed={confirm}
        />
      </ButtonPair>
    </div>
  )
}
