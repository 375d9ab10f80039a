/*
 * Offers the system, dark and light themes, marks the one that the settings bloc holds, and logs
 * an event after a new one is set.
 */
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { Choices } from './Choices.tsx'

/**
 * The keys are what setTheme receives and also become part of the event names, so renaming one
 * changes both.
 */
const labels = { system: 'system_base', dark: 'dark_mode', light: 'light_mode' } as const

export default function ThemePage() {
  const text = useText()
  const { settings } = locator()
  const theme = useBloc(settings, bloc => bloc.theme)
  const choose = async (chosen: keyof typeof labels) => {
    await settings.setTheme(chosen)
    // Reached only if setTheme did not fail. Choosing dark logs UserChangedUseddarkTheme.
    PostHogAnalyticsEventRepository.logEvent(`UserChangedUsed${chosen}Theme`)
  }
  return (
    <ColumnPage title="theme">
      <Choices
        title="theme"
        value={theme}
        choices={{ system: text(labels.system), dark: text(labels.dark), light: text(labels.light) }}
        onChanged={choose}
      />
    </ColumnPage>
  )
}
