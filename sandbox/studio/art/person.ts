/*
 * Draws people as SVG strings from two inputs: a Look for what stays the same about someone and a
 * Pose for what can change from frame to frame. person works out knees and elbows from the ends of
 * the limbs and then stacks the parts. walking and sitting supply poses, which go to person or to
 * facingLeft.
 */
import { darker, ink, white } from './colors.ts'
import { circle, ellipse, line, mirror, type Point, rect, shape, svg } from './svg.ts'

type Hair = 'short' | 'long' | 'bun' | 'scarf' | 'bald' | 'curly' | 'tail'

export interface Look {
  readonly skin: string
  readonly hair: Hair
  /**
   * Also colours the scarf, the beard and the eyebrows of someone bald.
   */
  readonly hairColor: string
  /**
   * Needs # and six hex digits: darker makes the sleeves from it, and its second digit shifts the
   * blinking.
   */
  readonly top: string
  readonly legs: string
  readonly shoes?: string
  readonly beard?: boolean
  readonly glasses?: boolean
  readonly wear?: 'shirt' | 'coat' | 'dress'
}

export interface Pose {
  /** Where the hands are, from the point between the feet. */
  readonly left?: Point
  readonly right?: Point
  readonly leftFoot?: Point
  readonly rightFoot?: Point
  /** Moves the whole upper body, for sitting and for steps. */
  readonly hips?: Point
  /**
   * 1 moves the face 9 units to the right and -1 to the left. At 0 the knees and shoes still point
   * right.
   */
  readonly turn?: number
  readonly mood?: 'happy' | 'calm' | 'sad' | 'surprised'
  readonly time?: number
  /** Looks away from us, so that only the hair is seen. */
  readonly away?: boolean
  /** Drawn between the body and the hands. */
  readonly holding?: string
}

/**
 * Finds a knee or elbow from the two ends of a limb with the law of cosines: along is how far down
 * the line the joint lies, off how far beside it. For two parts of 45 with ends 54 apart, along is
 * 27 and off is 36. On a line straight down, side 1 puts the joint to the left and -1 to the
 * right.
 */
const bendAt = (from: Point, to: Point, upper: number, lower: number, side: number): Point => {
  const dx = to[0] - from[0]
  const dy = to[1] - from[1]
  // At least 1, so that two equal ends cause no division by zero.
  const length = Math.max(1, Math.hypot(dx, dy))
  // An end that is out of reach gives a straight limb: off becomes 0, and the lower part is drawn
  // longer to get there.
  const reach = Math.min(length, upper + lower)
  const along = (upper ** 2 - lower ** 2 + reach ** 2) / (2 * reach)
  const off = Math.sqrt(Math.max(0, upper ** 2 - along ** 2)) * side
  return [from[0] + (dx * along - dy * off) / length, from[1] + (dy * along + dx * off) / length]
}

const between = (from: Point, to: Point, part: number): Point => [
  from[0] + (to[0] - from[0]) * part,
  from[1] + (to[1] - from[1]) * part,
]

const backHair = ({ hair, hairColor }: Look) => {
  if (hair === 'long')
    return shape('M-38-266C-42-312 42-312 38-266C42-236 44-220 40-198Q0-186-40-198C-44-220-42-236-38-266Z', hairColor)
  if (hair === 'bun') return circle(0, -305, 17, hairColor)
  if (hair === 'tail') return shape('M-20-292C-62-300-66-250-54-214C-44-226-36-246-22-262Z', hairColor)
  if (hair === 'curly')
    return [
      [-30, -274, 17],
      [-20, -294, 18],
      [2, -302, 19],
      [22, -293, 18],
      [31, -273, 16],
    ]
      .map(([x = 0, y = 0, r = 0]) => circle(x, y, r, hairColor))
      .join('')
  return ''
}

const frontHair = ({ hair, hairColor }: Look) => {
  if (hair === 'scarf')
    return `<path fill-rule="evenodd" d="M0-306C-36-306-44-276-40-250C-38-226-46-212-40-200Q0-184 40-200C46-212 38-226 40-250C44-276 36-306 0-306ZM0-290C22-290 28-272 27-258C26-240 14-228 0-228C-14-228-26-240-27-258C-28-272-22-290 0-290Z" fill="${hairColor}"/>`
  if (hair === 'bald')
    return shape(
      'M-35-262C-40-274-34-284-28-286C-27-276-30-268-31-254ZM35-262C40-274 34-284 28-286C27-276 30-268 31-254Z',
      hairColor,
    )
  return shape(
    'M-35-256C-42-314 42-314 35-256C33-270 28-278 20-283C4-272-18-274-26-282C-32-274-34-266-35-256Z',
    hairColor,
  )
}

const mouths = {
  happy: 'M-9-246Q0-236 9-246',
  calm: 'M-7-243Q0-240 7-243',
  sad: 'M-7-240Q0-246 7-240',
  surprised: 'M-3-242a3 4 0 1 0 6 0a3 4 0 1 0-6 0',
}

const face = (look: Look, pose: Pose) => {
  // The eyes close for 0.14 out of every 3.7 units of time. The character taken from the top's
  // colour shifts the moment, so that people dressed differently need not blink together.
  const blink = ((pose.time ?? 1) + look.top.charCodeAt(2)) % 3.7 < 0.14
  const eye = (x: number) =>
    blink ? line(`M${x - 4}-261h8`, ink, 2.5) : ellipse(x, -261, 3.4, 4.2, ink) + circle(x + 1.2, -262.6, 1.1, white)
  const brow = look.hair === 'bald' ? look.hairColor : ink
  return `<g transform="translate(${(pose.turn ?? 0) * 9} 0)"><g fill="#E8735A" opacity=".28"><circle cx="-21" cy="-250" r="6"/><circle cx="21" cy="-250" r="6"/></g>${
    look.beard
      ? shape(
          'M-30-254C-24-250-16-252-10-253Q0-256 10-253C16-252 24-250 30-254C30-222 14-212 0-212C-14-212-30-222-30-254Z',
          look.hairColor,
        )
      : ''
  }${eye(-12)}${eye(12)}${line('M-17-271q5-4 10-1M7-272q5-3 10 1', brow, 2.6)}${
    look.glasses
      ? `<g fill="none" stroke="${ink}" stroke-width="2.4"><circle cx="-12" cy="-261" r="9.5"/><circle cx="12" cy="-261" r="9.5"/><path d="M-3-262h5"/></g>`
      : ''
  }${line(mouths[pose.mood ?? 'happy'], look.beard ? '#8C3B32' : '#A8473B', 2.8)}</g>`
}

const head = (look: Look, pose: Pose) =>
  rect(-11, -238, 22, 22, look.skin, 10) +
  ellipse(0, -260, 34, 37, look.skin) +
  (look.hair === 'scarf' ? '' : circle(-34, -258, 7, look.skin) + circle(34, -258, 7, look.skin)) +
  (pose.away
    ? ellipse(0, -265, 36, look.hair === 'bald' ? 20 : 37, look.hairColor)
    : face(look, pose) + frontHair(look))

/** Head and shoulders, with the face around the point 0 -260. */
export const portrait = (look: Look, mood: Pose['mood']) =>
  backHair(look) + shape('M-60-160Q-60-220-16-226H16Q60-220 60-160Z', look.top) + head(look, { mood })

/**
 * The sole lies 12 units below the given point, so a foot at y -12 stands on the ground.
 */
const shoe = ([x, y]: Point, color: string, turn: number) =>
  shape(
    svg`M${x - 12} ${y + 2}a12 12 0 0 1 24 0l${turn >= 0 ? 8 : 0} 4q2 6-4 6h${turn >= 0 ? -28 : -20}${turn < 0 ? 'h-8q-6 0-4-6l8-4' : 'z'}z`,
    color,
  )

/** A person of about 300 units, standing on the point 0 0. */
export const person = (look: Look, pose: Pose = {}) => {
  const [hipX, hipY] = pose.hips ?? [0, 0]
  const turn = pose.turn ?? 0
  const leftFoot = pose.leftFoot ?? [-17, -12]
  const rightFoot = pose.rightFoot ?? [17, -12]
  const knee = turn < 0 ? 1 : -1
  const leg = (x: number, foot: Point) => {
    const hip: Point = [hipX + x, hipY - 122]
    const bend = bendAt(hip, foot, 55.2, 55.2, knee)
    return (
      shoe(foot, look.shoes ?? ink, turn) +
      line(svg`M${hip[0]} ${hip[1]}L${bend[0]} ${bend[1]}L${foot[0]} ${foot[1] - 4}`, look.legs, 25)
    )
  }
  const arm = (side: -1 | 1, hand: Point | undefined) => {
    const shoulder: Point = [side * 31, -204]
    // A given hand is measured from the ground point, but the arm is drawn in a group moved by the
    // hips, so that move is taken off: with hips at 0 42, a hand at y -100 becomes -142. Without a
    // hand the arm hangs down and moves with the body.
    const to: Point = hand ? [hand[0] - hipX, hand[1] - hipY] : [side * 42, -114]
    const elbow = bendAt(shoulder, to, 45, 45, side)
    // The sleeve stops 22 percent of the way back to the elbow, so that part of the hand shows.
    const wrist = between(to, elbow, 0.22)
    return (
      circle(to[0], to[1], 10.5, look.skin) +
      line(svg`M${shoulder[0]} ${shoulder[1]}L${elbow[0]} ${elbow[1]}L${wrist[0]} ${wrist[1]}`, darker(look.top), 21)
    )
  }
  const body = {
    shirt: 'M-38-204Q-38-224-16-226H16Q38-224 38-204L34-120Q33-110 22-110H-22Q-33-110-34-120Z',
    coat: 'M-38-204Q-38-224-16-226H16Q38-224 38-204L42-66Q0-56-42-66Z',
    dress: 'M-36-204Q-36-224-16-226H16Q36-224 36-204L30-150L48-62Q0-50-48-62L-30-150Z',
  }[look.wear ?? 'shirt']
  // The legs stay outside the moved group, so the feet keep their place when the hips move. Inside
  // it, the left arm lies behind the body and the right arm over holding, whose coordinates
  // therefore move with the hips.
  return `${leg(-15, leftFoot)}${leg(15, rightFoot)}<g transform="translate(${Math.round(hipX * 10) / 10} ${Math.round(hipY * 10) / 10})">${backHair(look)}${arm(
    -1,
    pose.left,
  )}${shape(body, look.top)}${
    look.wear === 'coat' ? line('M0-212V-66', '#00000022', 3) : ''
  }${head(look, pose)}${pose.holding ?? ''}${arm(1, pose.right)}</g>`
}

/** Feet and hips of someone who walks; `steps` counts full strides. */
export const walking = (steps: number): Pose => {
  const foot = (phase: number): Point => {
    const angle = (steps + phase) * 2 * Math.PI
    return [Math.cos(angle) * 34, -12 - Math.max(0, Math.sin(angle)) * 16]
  }
  // Each hand swings against the foot on its own side: at 0 strides the left foot is at x 34 and
  // the left hand at -40.
  const swing = Math.cos(steps * 2 * Math.PI) * 26
  // The body is lowest, at 4, when the feet are farthest apart, and highest, at -2, when they pass
  // each other.
  return {
    leftFoot: foot(0),
    rightFoot: foot(0.5),
    hips: [0, 4 - Math.abs(Math.sin(steps * 2 * Math.PI)) * 6],
    left: [-14 - swing, -124],
    right: [14 + swing, -124],
    turn: 1,
  }
}

/** On a seat of about 70 units, with the knees to the right. */
export const sitting: Pose = {
  hips: [0, 42],
  leftFoot: [56, -12],
  rightFoot: [76, -12],
  turn: 1,
}

/**
 * The pose is given as for person and flipped afterwards: a hand at x 40 ends up at -40.
 */
export const facingLeft = (look: Look, pose: Pose = {}) => mirror(person(look, pose))
