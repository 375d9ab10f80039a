/*
 * Wraps art in an SVG with the given viewBox and writes it to the app's image folder, which must
 * already exist.
 */
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'

const folder = join(import.meta.dirname, '../../material_app/assets/Images')

/** Writes one of the app's own illustrations. */
export const saveAppPicture = (name: string, [x, y, width, height]: readonly number[], art: string) =>
  writeFileSync(
    join(folder, `${name}.svg`),
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${x} ${y} ${width} ${height}">${art}</svg>\n`,
  )
