import { formatDateLabel } from 'material_app/utils/formatters.ts'
import type { Language } from 'material_app/utils/texts.ts'
import { toDate } from 'shared/models/fields.ts'

/** A birthday is a date of the calendar, the same in every time zone. */
export const birthdayText = (birthdate: string | undefined, language: Language): string =>
  birthdate ? formatDateLabel(toDate(birthdate.slice(0, 10)), language) : ''
