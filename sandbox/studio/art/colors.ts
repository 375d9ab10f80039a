/**
 * Holds the palette shared by the drawings, and a helper that derives a shaded tone from a base
 * colour. Keep each value as # and six hex digits, because darker cuts them apart by position:
 * white with a part of 0.08 gives 255 × 0.92, rounded to 235, and so #ebebeb.
 */
export const teal = '#176D60'
export const green = '#51A195'
export const mint = '#A8D5CB'
export const ice = '#E4F2EE'
export const amber = '#FEA801'
export const honey = '#FFCD6C'
export const cream = '#FFF5E0'
export const sand = '#F1D9AE'
export const coral = '#F2785C'
export const brick = '#C8503F'
export const rose = '#F7B7A3'
export const navy = '#1E3D4F'
export const night = '#153043'
export const steel = '#7F9DA8'
export const fog = '#D5E2E4'
export const wood = '#B9784A'
export const bark = '#7F4F33'
export const white = '#FFFFFF'
export const ink = '#2B2A33'
export const leaf = '#3E8E6E'
export const sky = '#BFE3EC'
export const sea = '#3B8FA3'

/** The same colour in the shade. */
export const darker = (color: string, part = 0.12) =>
  `#${[1, 3, 5]
    .map(i => Number.parseInt(color.slice(i, i + 2), 16) * (1 - part))
    .map(value => Math.round(value).toString(16).padStart(2, '0'))
    .join('')}`
