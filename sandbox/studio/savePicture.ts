/*
 * Wraps art in an SVG and writes it under the app's images, making missing folders first and
 * replacing a file of the same name.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

const folder = join(import.meta.dirname, '../../material_app/assets/Images')

/** Writes one of the app's own illustrations. */
export function save(name: string, [x, y, width, height]: readonly number[], art: string): void {
  const file = join(folder, `${name}.svg`)
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${x} ${y} ${width} ${height}">${art}</svg>\n`)
}
