import { today } from 'material_app/blocs/app/Today.ts'
import { useChangeOf } from 'material_app/utils/useChangeOf.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** Hears that its reader is back after a while, and may have changed with another device what was read here. */
export const useReturn = (returned: () => void): void =>
  useChangeOf(
    useBloc(today, ({ returns }) => returns),
    returned,
  )
