import { Heading } from 'react-aria-components'
import type { IconName } from '../../../assets/icons.ts'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './AlertSheet.module.css'
import { useCloseSheet } from './useCloseSheet.ts'

interface Props {
  title: string
  icon?: IconName
  cancelText: string
  confirmText: string
  onConfirm: () => void
  isLoading?: boolean
  /** Set it to false where the sheet has to wait for what was confirmed: its opener then closes it. */
  popOnConfirm?: boolean
}

/** Asks before something that can't be taken back. */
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
      <div className={styles.buttons}>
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
      </div>
    </div>
  )
}
