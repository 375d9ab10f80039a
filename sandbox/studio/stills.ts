/*
 * Holds one table and no logic: under the name of a story and then of a scene stands the cut for
 * its still picture. A cut is a middle point and a share of the height, so it fixes no width and
 * can serve pictures of different shapes. Both names are plain strings, so the type checker does
 * not notice a misspelt one.
 */
import type { Point } from './art/svg.ts'

/**
 * The point and the size belong together: moving the point towards an edge leaves less room around
 * it, so the size may have to shrink too. Only the scene "half" sets a part of its own.
 */
interface Still {
  /** The middle of the picture, and how much of the scene's height it shows. */
  readonly look: Point
  /**
   * A share, where 1 is the full height and less comes closer. Of a drawing 900 units high, as the
   * film has them, 0.75 shows 675.
   */
  readonly size: number
  /** How far the scene has gone, from 0 to 1. */
  readonly part?: number
}

/** One frame of every scene, cut so that what it is about stays in sight even in the narrowest picture. */
export const stills: Readonly<Record<string, Readonly<Record<string, Still>>>> = {
  'the-five-minute-meeting': {
    office: { look: [-20, 100], size: 0.75 },
    'no-chairs': { look: [-20, 70], size: 0.9 },
    nervous: { look: [-290, 40], size: 0.85 },
    together: { look: [20, 90], size: 0.72 },
    standing: { look: [250, 70], size: 0.85 },
  },
  'the-fox-and-the-moon': {
    forest: { look: [-10, 50], size: 0.92 },
    hill: { look: [-20, -40], size: 0.85 },
    river: { look: [-330, 60], size: 0.75 },
    turtle: { look: [-230, 90], size: 0.88 },
    walk: { look: [130, -40], size: 0.95 },
    home: { look: [210, 60], size: 0.85 },
  },
  'the-lighthouse-letter': {
    lighthouse: { look: [-320, -10], size: 1 },
    stairs: { look: [-60, 50], size: 0.9 },
    letter: { look: [320, -10], size: 0.75 },
    light: { look: [-320, 0], size: 1 },
    door: { look: [30, 50], size: 0.75 },
  },
  'the-night-train': {
    station: { look: [0, 30], size: 1 },
    cabin: { look: [-430, 20], size: 0.85 },
    night: { look: [400, 0], size: 1 },
    'cabin-morning': { look: [60, -40], size: 0.75 },
    sea: { look: [420, 60], size: 0.85 },
    photo: { look: [330, 40], size: 0.92 },
  },
  'the-smart-fridge': {
    morning: { look: [20, 60], size: 0.9 },
    carrots: { look: [-70, 100], size: 0.88 },
    midnight: { look: [130, 60], size: 0.85 },
    guest: { look: [80, 40], size: 0.95 },
    message: { look: [250, 100], size: 0.8 },
  },
  'the-yellow-umbrella': {
    rain: { look: [20, 0], size: 0.9 },
    bus: { look: [-200, 50], size: 0.85 },
    leaving: { look: [-200, 60], size: 0.85 },
    sunny: { look: [-50, 110], size: 0.7 },
  },
  'who-ate-the-cake': {
    kitchen: { look: [-50, 70], size: 0.8 },
    half: { look: [-60, 70], size: 0.85, part: 0.8 },
    family: { look: [100, 100], size: 0.75 },
    marks: { look: [0, 100], size: 0.75 },
    garden: { look: [380, 0], size: 0.9 },
  },
  'why-is-the-sky-blue': {
    meadow: { look: [110, 40], size: 0.9 },
    space: { look: [-500, 0], size: 1 },
    rainbow: { look: [-290, 0], size: 1 },
    waves: { look: [-270, 130], size: 0.7 },
    air: { look: [0, 0], size: 0.8 },
    sunset: { look: [-90, 40], size: 0.85 },
  },
}
