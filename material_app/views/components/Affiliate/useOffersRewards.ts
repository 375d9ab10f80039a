import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'

/** Whether there is something to earn for users who bring their friends: the backend can turn it off. */
export const useOffersRewards = (): boolean =>
  useBloc(locator().connection, () => currentEnvironment().affiliateEnabled)
