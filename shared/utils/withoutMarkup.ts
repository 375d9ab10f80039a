import { withoutEntities } from './withoutEntities.ts'

/** A text that was written with markup, which would be shown as it stands. */
export const withoutMarkup = (text: string): string =>
  withoutEntities(
    text.replace(/(?:<br\s*\/?>|<\/(?:p|div|li|h\d)>)\s*/gi, '\n').replace(/<\/?[a-z][^<>]*>/gi, ''),
  ).trim()
