import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { refusal } from 'shared/blocs/bloc/Outcome.ts'
import { translate } from './texts.ts'

/** A token of Google. Without one the user has turned away, has gone on, or has been told what is wrong. */
export async function tokenOrMessage(
  asker: Bloc,
  fetchToken: (isWanted: () => boolean) => Promise<string | undefined>,
): Promise<string | undefined> {
  const page = Bloc.pageOnScreen()
  const isWanted = () => !asker.disposed && page === Bloc.pageOnScreen()
  try {
    return await fetchToken(isWanted)
  } catch (error) {
    Bloc.reportException(error)
    if (isWanted()) Bloc.tellUser(refusal(translate('google_sign_in_failed')))
    return undefined
  }
}
