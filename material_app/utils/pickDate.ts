import { showAppBottomSheet, showAppDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { locator } from './locator.ts'
import { currentScreen } from './responsive.ts'
import { translate } from './texts.ts'

/** A date as the device writes it down, without a time: that of UTC may be yesterday's. */
function today(): string {
  const now = new Date()
  return [now.getFullYear(), now.getMonth() + 1, now.getDate()].map(part => String(part).padStart(2, '0')).join('-')
}

/** Asks for a birthday, such as 2001-03-19. Resolves with nothing when the user turned away. */
export async function pickDate(initialDate = today()): Promise<string | undefined> {
  const { Datewell } = await import('datewell/Datewell.tsx')
  const isMobile = currentScreen().kind === 'mobile'
  const show = isMobile ? showAppBottomSheet<string> : showAppDialog<string>
  return Datewell.pickDate({
    initialDate: initialDate.slice(0, 10),
    firstDate: '1940-01-01',
    lastDate: today(),
    isPersian: locator().settings.isFarsiLocale,
    isMobile,
    confirmText: translate('set_dates'),
    cancelText: translate('cancel'),
    show: picker => show(picker, { label: translate('birth_day') }),
  })
}
