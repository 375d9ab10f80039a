import type { AppSettingBloc } from '../blocs/app/AppSettingBloc.ts'
import { colourStatusBar } from '../utils/colourStatusBar.ts'

/** Reads the settings, and from then on language, direction of writing and brightness of the page follow them. */
export async function restoreSettings(settings: AppSettingBloc): Promise<void> {
  await settings.loadSettings()
  const show = () => {
    const root = document.documentElement
    root.lang = settings.locale
    root.dir = settings.textDirection
    root.dataset.theme = settings.brightness
    colourStatusBar()
  }
  settings.subscribe(show)
  show()
}
