import { today } from 'material_app/blocs/app/Today.ts'
import { formatRelativeTime } from 'material_app/utils/formatters.ts'
import { useLanguage } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'

/** How long ago something happened, also for whoever comes back to an open page hours later. */
export function useRelativeTime(date: Date | undefined): string {
  const language = useLanguage()
  return useBloc(today, () => formatRelativeTime(date, language))
}
