import { locator } from 'material_app/start/locator.ts'
import { useDeferredValue } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** Whether lists show as grids. The button that changes it answers before a long list is drawn anew. */
export const useIsGrid = (): boolean =>
  useDeferredValue(useBloc(locator().settings, ({ wordListViewType }) => wordListViewType === 'grid'))
