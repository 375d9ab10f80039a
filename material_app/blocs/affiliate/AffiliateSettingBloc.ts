import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { type BankInfo, User } from 'shared/models/User.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { holderError, ibanError } from '../../models/bankCard.ts'
import { normalizeIban } from '../../models/iban.ts'
import { locator } from '../../start/locator.ts'

const noCard: BankInfo = { iban: '', name: '' }

/** The bank card to which rewards are paid. It belongs to the account, which `UserBloc` holds. */
export class AffiliateSettingBloc extends Bloc {
  isFormVisible = false
  isSubmitting = false
  isDeleting = false
  /** The text that says what went wrong last. */
  errorMessage:
    | 'please_fix_the_validation_errors_before_submitting'
    | 'card_not_saved'
    | 'card_not_deleted'
    | 'no_card_to_delete'
    | undefined

  /** Whoever looks their number up in another app finds the form open again. */
  get heldState(): boolean {
    return this.isFormVisible
  }

  set heldState(isFormVisible) {
    this.isFormVisible = isFormVisible
  }

  /** Another device may have changed it. */
  loadProfile(): Promise<void> {
    return this.during('loading', locator().user.getUser())
  }

  showForm(isFormVisible: boolean): void {
    this.isFormVisible = isFormVisible
    this.errorMessage = undefined
    this.notifyChanged()
  }

  async submitBankInfo(name: string, typedIban: string): Promise<void> {
    if (this.isSubmitting || this.isDeleting) return
    if (ibanError(typedIban) || holderError(name)) {
      return this.complain('please_fix_the_validation_errors_before_submitting')
    }
    const iban = normalizeIban(typedIban)
    const card = locator().user.user?.bank_info
    const isSaved =
      (card?.name === name && card.iban === iban) ||
      (await this.during('isSubmitting', this.change({ iban, name: trimmed(name) })))
    if (isSaved) this.showForm(false)
    else this.complain('card_not_saved')
  }

  async deleteBankInfo(): Promise<void> {
    if (this.isSubmitting || this.isDeleting) return
    if (!locator().user.user?.bank_info) return this.complain('no_card_to_delete')
    const isDeleted = await this.during('isDeleting', this.change(noCard))
    this.complain(isDeleted ? undefined : 'card_not_deleted')
  }

  private complain(errorMessage: typeof this.errorMessage): void {
    this.errorMessage = errorMessage
    this.notifyChanged()
  }

  /** Whether the account has this card now: after a lost answer it alone can tell. */
  private async change(card: BankInfo): Promise<boolean> {
    this.complain(undefined)
    const outcome = await this.write(Bloc.mainDataManager.updateBankInfo(card), { quiet: true })
    const { user } = locator()
    const bank_info = card === noCard ? null : card
    const data = outcome.kind === 'done' ? outcome.data : undefined
    if (outcome.kind === 'done') await user.setUser(data ?? User.create(), { bank_info })
    if (!data) await user.getUser({ quiet: true })
    const { iban, name } = user.user?.bank_info ?? noCard
    if (outcome.kind === 'done' || (iban === card.iban && name === card.name)) return true
    if (outcome.kind !== 'cancelled') Bloc.tellUser(outcome)
    return false
  }
}
