import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { translate } from './texts.ts'

/** A token of Google. Without one the user has turned away, or has been told what is wrong. */
export async function tokenOrMessage(fetchToken: () => Promise<string | undefined>): Promise<string | undefined> {
  try {
    return await fetchToken()
  } catch (error) {
    Bloc.reportException(error)
    Bloc.tellUser({ kind: 'refused', message: translate('google_sign_in_failed'), data: undefined })
    return undefined
  }
}
