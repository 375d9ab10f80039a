/*
 * Helps to build command lists and to ask a translated yes-or-no question before a command runs.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { type TextKey, translate } from 'material_app/utils/texts.ts'
import { showAlertSheet } from '../Sheets/AlertSheet.tsx'
import type { Command } from './CommandMenu.tsx'

/** Commands with whether they are offered now. */
type Table = readonly (readonly [isOffered: boolean, command: Command])[]

/**
 * An empty array drops the row and the order stays: [true, a], [false, b], [true, c] gives a, c.
 */
export const offered = (table: Table): readonly Command[] =>
  table.flatMap(([isOffered, command]) => (isOffered ? command : []))

/** Before what can't be taken back. */
export const isSure = (question: TextKey, icon: IconName): Promise<boolean> =>
  showAlertSheet({ title: translate(question), icon, cancelText: translate('no'), confirmText: translate('yes') })
