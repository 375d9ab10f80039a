/*
 * Shows a bank card's holder and IBAN. The name follows the direction of its own text, while the
 * IBAN runs left to right even on right-to-left pages. A missing IBAN is formatted as an empty
 * string.
 */
import { formatIbanForDisplay } from 'material_app/models/iban.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import type { BankInfo } from 'shared/models/User.ts'
import styles from './AffiliateSettingPage.module.css'

export const UserBankCardComponent = ({ card: { iban, name } }: { card: BankInfo }) => (
  <div className={styles.card} data-private>
    <span>
      <bdi dir={textDirectionOfText(name)}>{name}</bdi>
    </span>
    <span dir="ltr" lang="en" className={styles.iban}>
      {formatIbanForDisplay(iban ?? '')}
    </span>
  </div>
)
