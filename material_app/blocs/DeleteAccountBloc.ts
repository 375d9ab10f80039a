import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { persianToLatinDigits } from 'shared/utils/mobileNumber.ts'
import { locator } from '../utils/locator.ts'
import { downloads } from './downloads/DownloadsBloc.ts'

/** The end of an account. It needs no session: whoever has the number or the address can read the code. */
export class DeleteAccountBloc extends Bloc {
  isVerifying = false

  /** True when a code is on its way. */
  async requestCode(username: string): Promise<boolean> {
    const outcome = await this.during('loading', this.write(Bloc.mainDataManager.requestAccountDeletion(username)))
    return outcome.kind === 'done'
  }

  /** Gives the token that allows the deletion. */
  async verifyCode(username: string, typedCode: string): Promise<string | undefined> {
    const code = persianToLatinDigits(typedCode)
    if (this.isVerifying || code.length < 5) return undefined
    const call = Bloc.mainDataManager.verifyAccountDeletion(username, code)
    const outcome = await this.during('isVerifying', this.write(call))
    return outcome.kind === 'done' ? outcome.data?.token : undefined
  }

  /** False: the account still exists, and the user knows why. */
  async deleteAccount(token: string): Promise<boolean> {
    const outcome = await this.during('loading', this.write(Bloc.mainDataManager.deleteAccount(token)))
    if (outcome.kind !== 'done') return false
    await locator().user.forget()
    if (keptFiles.isAvailable) void downloads.clear()
    return true
  }
}
