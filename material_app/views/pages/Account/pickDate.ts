import { locator } from 'material_app/start/locator.ts'
import { codeFor } from 'material_app/utils/codeFor.ts'
import { currentScreen } from 'material_app/utils/responsive.ts'
import { translate } from 'material_app/utils/texts.ts'
import { createElement, type HTMLAttributes } from 'react'
import { toDate } from 'shared/models/fields.ts'
import { localDay } from 'shared/utils/localDay.ts'
import { showAppBottomSheet, showAppDialog } from '../../components/Sheets/showAdaptiveDialog.ts'

/** Recordings of a session leave it out. */
const unseen = { 'data-private': true, style: { display: 'contents' } } as HTMLAttributes<HTMLElement>

/** Asks for a birthday, such as 2001-03-19. Resolves with nothing when the user turned away. */
export async function pickDate(held = ''): Promise<string | undefined> {
  const day = held.slice(0, 10)
  const code = await codeFor('pickDate', () => import('datewell/Datewell.tsx'))
  const isMobile = currentScreen().kind === 'mobile'
  const show = isMobile ? showAppBottomSheet<string> : showAppDialog<string>
  return code?.Datewell.pickDate({
    // Who has none yet may hold an empty text, or a date of zeros.
    initialDate: Number.isNaN(toDate(day).getTime()) ? localDay() : day,
    firstDate: '1940-01-01',
    lastDate: localDay(),
    isPersian: locator().settings.isFarsiLocale,
    isMobile,
    confirmText: translate('set_dates'),
    cancelText: translate('cancel'),
    show: picker => show(close => createElement('div', unseen, picker(close)), { label: translate('birth_day') }),
  })
}
