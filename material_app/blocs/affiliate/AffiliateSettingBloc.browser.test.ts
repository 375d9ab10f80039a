/*
 * Checks what AffiliateSettingBloc sends, shows and leaves in the account when a bank card is
 * saved or deleted, and the backend agrees, refuses or stays silent. The variable stored is the
 * backend's side and user.user the account on the device. They can part when an answer is lost,
 * and getUser brings them together again, which is how the bloc learns whether its change arrived.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { type BankInfo, User } from 'shared/models/User.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { UserBloc } from '../account/UserBloc.ts'
import { AffiliateSettingBloc } from './AffiliateSettingBloc.ts'

const old: BankInfo = { iban: '820540102680020817909002', name: 'Mina Rahimi' }
/**
 * Without IR and the spaces these are the 24 digits of fresh.iban, the form in which a number is
 * sent.
 */
const typedIban = 'IR05 0170 0000 0012 3456 7890 12'
const fresh: BankInfo = { iban: '050170000000123456789012', name: 'Sara Ahmadi' }
const none: BankInfo = { iban: '', name: '' }

const timeout = new CallFailure('timeout', '')

/** What the backend has. */
let stored: BankInfo | undefined
interface Account {
  readonly bank_info?: BankInfo | undefined
}
const user = {
  user: {} as Account,
  async setUser(answer: Account) {
    user.user = answer
  },
  async getUser() {
    user.user = { bank_info: stored }
  },
}
const updateBankInfo = vi.fn()
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

type Answer = 'yes' | 'no' | 'lost' | 'arrives, but its answer is lost'
/**
 * An empty IBAN deletes the stored card. 'arrives' changes it and then fails like 'lost', so the
 * two differ in what getUser reads afterwards.
 */
const answers = (answer: Answer) => async (card: BankInfo) => {
  if (answer === 'yes' || answer.startsWith('arrives')) stored = card.iban ? card : undefined
  if (answer === 'yes') return { status: true, data: { bank_info: stored } }
  if (answer === 'no') return { status: false, message: 'This is not an IBAN' }
  throw timeout
}

beforeEach(() => {
  vi.clearAllMocks()
  stored = old
  user.user = { bank_info: old }
  Bloc.mainDataManager = { updateBankInfo } as never
  installTestBlocs({ user })
})

it.each<[Answer, BankInfo, string | undefined]>([
  ['yes', fresh, undefined],
  ['no', old, 'card_not_saved'],
  ['lost', old, 'card_not_saved'],
  ['arrives, but its answer is lost', fresh, undefined],
])('saves a card: %s', async (answer, held, message) => {
  updateBankInfo.mockImplementation(answers(answer))
  const bloc = new AffiliateSettingBloc()
  bloc.showForm(true)
  await bloc.submitBankInfo(' Sara Ahmadi ', typedIban)
  expect(updateBankInfo.mock.calls).toEqual([[fresh]])
  expect(user.user.bank_info).toEqual(held)
  expect(bloc).toMatchObject({ errorMessage: message, isFormVisible: message !== undefined, isSubmitting: false })
  expect(tellUser).toHaveBeenCalledTimes(message ? 1 : 0)
})

// After a lost answer the account is read again. No card there equals the empty one that was sent,
// so the deletion counts as done; the old card means it failed.
it.each<[Answer, BankInfo | undefined, string | undefined]>([
  ['yes', undefined, undefined],
  ['lost', old, 'card_not_deleted'],
  ['arrives, but its answer is lost', undefined, undefined],
])('deletes the card: %s', async (answer, held, message) => {
  updateBankInfo.mockImplementation(answers(answer))
  const bloc = new AffiliateSettingBloc()
  await bloc.deleteBankInfo()
  expect(updateBankInfo.mock.calls).toEqual([[none]])
  expect(user.user.bank_info).toEqual(held)
  expect(bloc).toMatchObject({ errorMessage: message, isDeleting: false })
})

it('sends nothing that is wrong, unchanged, sent already or not there', async () => {
  const bloc = new AffiliateSettingBloc()
  bloc.showForm(true)
  await bloc.submitBankInfo('Sara 2', typedIban)
  expect(bloc.errorMessage).toBe('please_fix_the_validation_errors_before_submitting')
  // The old card typed with prefix and spaces: nothing has changed, so the form closes without a
  // call.
  await bloc.submitBankInfo('Mina Rahimi', 'IR82 0540 1026 8002 0817 9090 02')
  expect(bloc).toMatchObject({ isFormVisible: false, errorMessage: undefined })
  user.user = {}
  await bloc.deleteBankInfo()
  expect(bloc.errorMessage).toBe('no_card_to_delete')
  expect(updateBankInfo).not.toHaveBeenCalled()

  updateBankInfo.mockImplementation(answers('yes'))
  // The first call sets isSubmitting before it waits, so the second one returns at once.
  await Promise.all([bloc.submitBankInfo('Sara Ahmadi', typedIban), bloc.submitBankInfo('Sara Ahmadi', typedIban)])
  expect(updateBankInfo).toHaveBeenCalledOnce()
})

it('keeps the rest of the account when the answer tells nothing of it', async () => {
  const mina = User.create({ id: '7', username: 'mina', bank_info: old })
  const account = new UserBloc()
  await account.signIn('token', mina)
  installTestBlocs({ user: account })
  // The answer names only the account. The new card therefore comes from what was sent, and a
  // deletion is passed to setUser as null, since an undefined field would count as left out.
  updateBankInfo.mockImplementation(async () => ({ status: true, data: User.fromJson({ id: 7 }) }))
  const bloc = new AffiliateSettingBloc()
  await bloc.submitBankInfo('Sara Ahmadi', typedIban)
  expect(account.user).toEqual({ ...mina, bank_info: fresh })
  await bloc.deleteBankInfo()
  expect(account.user).toEqual({ ...mina, bank_info: undefined })
  account.dispose()
})
