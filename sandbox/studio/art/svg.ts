/**
 * Turns numbers and path data into strings of SVG markup, and offers helpers to place, repeat and
 * time them. Art is plain text, so drawings nest by joining strings. The svg tag rounds numbers
 * but leaves strings alone, which is why at and fade round scale and opacity themselves, with more
 * decimals.
 */
export type Point = readonly [x: number, y: number]

/** Writes numbers with one decimal, which keeps the pictures light. */
export const svg = (parts: TemplateStringsArray, ...values: readonly (string | number)[]) =>
  parts.reduce((text, part, i) => {
    // reduce starts from the first part, so i begins at 1 and the value before a part is at i - 1.
    const value = values[i - 1] ?? ''
    const short = typeof value === 'number' ? Math.round(value * 10) / 10 : value
    return text + short + part
  })

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  svg`<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}"${radius ? svg` rx="${radius}"` : ''}/>`

export const circle = (x: number, y: number, r: number, fill: string) =>
  svg`<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`

export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string) =>
  svg`<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`

export const shape = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`

export const line = (d: string, color: string, width: number) =>
  svg`<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

export const at = (x: number, y: number, art: string, scale = 1, angle = 0) => {
  // SVG applies the list from right to left: the art is scaled, then turned in degrees around its
  // own 0 0, then moved.
  const turn = angle ? svg` rotate(${angle})` : ''
  const size = scale === 1 ? '' : ` scale(${Math.round(scale * 1000) / 1000})`
  return svg`<g transform="translate(${x} ${y})${turn}${size}">${art}</g>`
}

export const mirror = (art: string) => `<g transform="scale(-1 1)">${art}</g>`

export const fade = (opacity: number, art: string) => `<g opacity="${Math.round(opacity * 100) / 100}">${art}</g>`

/** A box filled from one colour at the top to another at the bottom. */
export const blend = (x: number, y: number, width: number, height: number, top: string, bottom: string) => {
  // The id comes from the colours, so boxes that share an id also share the same gradient.
  const id = `b${top}${bottom}`.replaceAll('#', '')
  return `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>${rect(x, y, width, height, `url(#${id})`)}`
}

export const repeat = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')

/** The same "random" number from 0 to 1 for the same seed, frame after frame. */
export const chance = (seed: number) => {
  const value = Math.sin(seed * 127.1 + 311.7) * 43758.5453
  // floor keeps negative values in range as well: -3.25 gives 0.75.
  return value - Math.floor(value)
}

/**
 * shift counts in full swings, so 0.25 starts at the peak.
 */
export const wave = (t: number, seconds: number, size = 1, shift = 0) =>
  Math.sin((t / seconds + shift) * 2 * Math.PI) * size

/** Eases from 0 to 1 while t runs from start to end. */
export const ease = (t: number, start: number, end: number) => {
  // start and end must differ, or t = start gives NaN.
  const part = Math.min(1, Math.max(0, (t - start) / (end - start)))
  return part * part * (3 - 2 * part)
}
