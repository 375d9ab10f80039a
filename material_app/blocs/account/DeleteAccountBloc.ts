import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { refusal } from 'shared/blocs/bloc/Outcome.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import { isSameMobileNumber, persianToLatinDigits } from 'shared/utils/mobileNumber.ts'
import { pageStack } from '../../router/navigation.ts'
import { locator } from '../../start/locator.ts'
import { translate } from '../../utils/texts.ts'
import { downloads } from '../downloads/DownloadsBloc.ts'

/** The end of an account. It needs no session: whoever has the number or the address can read the code. */
export class DeleteAccountBloc extends Bloc {
  isVerifying = false
  private deletion: Operation<unknown> | undefined
  /** It is the account of this session that goes. */
  private isOwn = false
  /** A code is good only once: whoever goes on after a second thought needs no other. */
  private verified: { readonly code: string; readonly token: string } | undefined

  /** True when a code is on its way. */
  async requestCode(username: string): Promise<boolean> {
    const outcome = await this.during('loading', this.write(Bloc.mainDataManager.requestAccountDeletion(username)))
    return outcome.kind === 'done'
  }

  /** Gives the token that allows the deletion. */
  async verifyCode(username: string, typedCode: string): Promise<string | undefined> {
    const code = persianToLatinDigits(typedCode)
    if (this.isVerifying || code.length < 5) return undefined
    if (this.verified?.code === code) return this.verified.token
    const call = Bloc.mainDataManager.verifyAccountDeletion(username, code)
    const outcome = await this.during('isVerifying', this.write(call))
    const token = outcome.kind === 'done' ? outcome.data?.token : undefined
    if (token) this.verified = { code, token }
    else if (outcome.kind === 'done') Bloc.tellUser(refusal())
    return token
  }

  /** False: the account still exists, and the user knows why. Somebody else who is signed in here stays so. */
  async deleteAccount(username: string, token: string): Promise<boolean> {
    // Asked before: the end of the account also ends its session.
    const { user } = locator().user
    this.isOwn = isSignedInAs(username)
    const call = Bloc.mainDataManager.deleteAccount(token)
    this.deletion = call
    const outcome = await this.during('loading', this.write(call))
    if (outcome.kind === 'refused') this.verified = undefined
    if (outcome.kind !== 'done') return false
    if (this.isOwn) {
      await locator().user.forget(user)
      void OfflineVideoProgressCache.clearAll()
      if (keptFiles.isAvailable) void downloads.clear()
    } else {
      locator().banners.showMiniBanner({ content: translate('account_deleted') })
      await pageStack().restart('/signIn')
    }
    return true
  }

  /** The user has thought better of it. What still waits for a connection must not go out later. */
  keepAccount(): void {
    // Once the account is gone, its session ends with whatever else the app asks for, and the question closes by itself.
    if (!this.isOwn || locator().user.token) this.deletion?.cancel()
  }
}

function isSignedInAs(username: string): boolean {
  const { mobile, email = '' } = locator().user.user ?? {}
  return isSameMobileNumber(username, mobile) || username === email.toLowerCase()
}
