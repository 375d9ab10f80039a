import type { AppSettingBloc } from '../blocs/app/AppSettingBloc.ts'

/** Reads the settings, and from then on language, direction of writing and brightness of the page follow them. */
export async function restoreSettings(settings: AppSettingBloc): Promise<void> {
  await settings.loadSettings()
  const show = () => {
    const root = document.documentElement
    root.lang = settings.locale
    root.dir = settings.textDirection
    root.dataset.theme = settings.brightness
    // Installed, the bar above the app has the colour of its pages.
    const background = getComputedStyle(root).getPropertyValue('--background')
    document.querySelector('meta[name=theme-color]')?.setAttribute('content', background)
  }
  settings.subscribe(show)
  show()
}
