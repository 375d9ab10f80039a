import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Outcome, Trouble } from 'shared/blocs/bloc/Outcome.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { User, type UserChanges } from 'shared/models/User.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { isSameMobileNumber, normalizeMobileNumber, persianToLatinDigits } from 'shared/utils/mobileNumber.ts'
import type { SentCode } from '../../models/SentCode.ts'
import { remembered } from '../../router/remembered.ts'
import { locator } from '../../start/locator.ts'
import { apiErrorMessage } from '../../utils/apiErrors.ts'
import { requestGoogleToken } from '../../utils/googleSignIn.ts'
import { translate } from '../../utils/texts.ts'
import { tokenOrMessage } from '../../utils/tokenOrMessage.ts'

/** A number that was sent a code. */
export interface NewNumber extends SentCode {
  readonly mobile: string
}

interface Answered {
  /** What only the backend knows. Where its answer lacks that, the account is read anew. */
  readonly made?: 'avatar' | 'email'
  /** The part of the answer that is taken over, if not all of it. */
  readonly told?: (answer: User) => User
}

/** Answers about the picture may hold the rest of the account empty. */
const pictureIn = ({ id, avatar }: User) => User.create({ id, avatar })

/** Changes the account. The account itself is that of `UserBloc`: it takes over each confirmed answer. */
export class AccountBloc extends Bloc {
  /** The account has its old number until the code of this one was accepted. */
  newNumber: NewNumber | undefined = keptNumber()
  /** The picture is being sent, or taken away. */
  isUploading = false
  /** How much of it was sent, from 0 to 1. */
  uploadProgress = 0
  isLinkingEmail = false
  hasLinkFailed = false
  isSendingCode = false
  isVerifyingPhone = false
  isCheckingUsername = false
  isUsernameAvailable = true
  usernameError: string | undefined
  private checkedUsername: string | undefined

  /** Sends only what has changed: another device may have changed the rest. False: the account is as before. */
  updateAdditional(changes: Partial<User>): Promise<boolean> {
    return this.change(Bloc.mainDataManager.updateProfile(User.create(changes)), changes)
  }

  async updateUsername(username: string): Promise<boolean> {
    const isUpdated = await this.change(Bloc.mainDataManager.updateUsername({ username }), { username })
    // One of them may ask for a username.
    if (isUpdated) void locator().notifications.fetchNotificationTypes()
    return isUpdated
  }

  /** Refused or lost, the account keeps the picture that it had. */
  async updateAvatar(picture: Blob): Promise<boolean> {
    if (this.isUploading) return false
    const avatar = await base64Of(picture)
    const upload = Bloc.mainDataManager.uploadAvatar(avatar, (sent, total) => this.showProgress(sent / total))
    const isTaken = await this.during('isUploading', this.change(upload, {}, { made: 'avatar', told: pictureIn }))
    this.showProgress(0)
    return isTaken
  }

  deleteAvatar(): Promise<boolean> {
    const removal = this.change(Bloc.mainDataManager.deleteAvatar(), { avatar: null }, { told: pictureIn })
    return this.during('isUploading', removal)
  }

  /** Whether somebody has the name already. */
  async checkUsername(username: string): Promise<void> {
    if (username === this.checkedUsername) return
    this.checkedUsername = username
    const question = this.read('username', Bloc.mainDataManager.checkUsername(username), { quiet: true })
    const outcome = await this.during('isCheckingUsername', question)
    if (outcome.kind === 'cancelled') return
    this.isUsernameAvailable = outcome.kind === 'done'
    this.usernameError = outcome.kind === 'done' ? undefined : whyTaken(outcome)
    this.notifyChanged()
  }

  /** Another name is being typed. */
  forgetUsernameCheck(): void {
    this.stopReading('username')
    this.checkedUsername = undefined
    this.isUsernameAvailable = false
    this.usernameError = undefined
    this.notifyChanged()
  }

  /** Takes over the address of an account of Google. Call it from a tap: the browser opens a window. */
  async setEmail(): Promise<void> {
    if (!this.isLinkingEmail) await this.during('isLinkingEmail', this.linkEmail())
  }

  setNewNumber(newNumber: NewNumber | undefined): void {
    this.newNumber = newNumber
    const userId = locator().user.user?.id ?? ''
    remembered.add({ newNumber: newNumber && { ...newNumber, userId } })
    this.notifyChanged()
  }

  /** Gives how many seconds the code is good for; undefined when none was sent, and the user knows why. */
  sendSettingPhone(mobile: string): Promise<number | undefined> {
    return this.sendCode(Bloc.mainDataManager.changeMobile(mobile))
  }

  resendSettingPhone(mobile: string): Promise<number | undefined> {
    return this.sendCode(Bloc.mainDataManager.resendMobileOtp(mobile))
  }

  /** True once the account has the new number. */
  async verifySettingPhone(mobile: string, typedCode: string): Promise<boolean> {
    const code = persianToLatinDigits(typedCode)
    if (this.isVerifyingPhone || code.length < 5) return false
    return this.during('isVerifyingPhone', this.verify(mobile, code))
  }

  private showProgress(uploadProgress: number): void {
    this.uploadProgress = uploadProgress
    this.notifyChanged()
  }

  private async verify(mobile: string, code: string): Promise<boolean> {
    const outcome = await this.write(Bloc.mainDataManager.verifyMobile(mobile, code), { quiet: true })
    const { user } = locator()
    const isLost = outcome.kind === 'failed' && outcome.failure.kind !== 'status'
    // The answer holds no account; and when it is lost, only the account tells whether the code was taken.
    if (outcome.kind === 'done' || isLost) await user.getUser({ quiet: true })
    // The account could not be read.
    if (outcome.kind === 'done' && user.user && !isSameMobileNumber(user.user.mobile, mobile)) {
      await user.setUser({ ...user.user, mobile: normalizeMobileNumber(mobile) })
    }
    if (outcome.kind === 'done' || (isLost && isSameMobileNumber(user.user?.mobile, mobile))) return true
    if (outcome.kind !== 'cancelled') Bloc.tellUser(outcome)
    return false
  }

  private async sendCode(call: Operation<ResponseEntity<{ readonly expire_time: number | undefined }>>) {
    const outcome = await this.during('isSendingCode', this.write(call))
    return outcome.kind === 'done' ? (outcome.data?.expire_time ?? 120) : undefined
  }

  private async linkEmail(): Promise<void> {
    const token = await tokenOrMessage(this, isWanted => requestGoogleToken({ isWanted, mayLeave: false }))
    if (token) this.hasLinkFailed = !(await this.change(Bloc.mainDataManager.setEmail(token), {}, { made: 'email' }))
  }

  private async change(
    call: Operation<ResponseEntity<User>>,
    sent: UserChanges,
    { made, told = answer => answer }: Answered = {},
  ): Promise<boolean> {
    const outcome: Outcome<User> = await this.during('loading', this.write(call))
    if (outcome.kind !== 'done') return false
    const { user } = locator()
    const data = outcome.data && told(outcome.data)
    await user.setUser(data ?? User.create(), sent)
    if (!data || (made && !data[made])) await user.getUser({ quiet: true })
    return true
  }
}

/** While the user reads the message with the code, the phone may drop the app. */
function keptNumber(): NewNumber | undefined {
  const { newNumber } = remembered.read()
  return newNumber?.userId === locator().user.user?.id ? newNumber : undefined
}

/** Nothing when the backend could not tell: whether the name is free then shows when it is saved. */
function whyTaken(trouble: Trouble): string | undefined {
  const status = trouble.kind === 'failed' ? (trouble.failure.status ?? 500) : 200
  if (status >= 500 || status === 429) return undefined
  const message = trouble.kind === 'refused' ? trouble.message : apiErrorMessage(trouble.failure.body)
  return message || translate('username_is_taken')
}

const base64Of = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result).replace(/^.*,/, ''))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })
