/*
 * Draws a film that takes place in one office. Its scenes lay the room down first, then people,
 * then the table or whatever stands in front, as later art covers earlier art. The seconds drive
 * small movements that go on throughout, while part decides the turns of the story, such as a
 * change of mood or a raised hand. The cover is a still with its own room.
 */
import { amber, coral, cream, darker, fog, green, honey, ice, mint, navy, steel, teal, white } from '../art/colors.ts'
import { hangingLamp, room, speech, windowFrame } from '../art/indoors.ts'
import { air, clouds, town } from '../art/outdoors.ts'
import { facingLeft, type Look, type Pose, person } from '../art/person.ts'
import { at, circle, ease, fade, line, rect, repeat, wave } from '../art/svg.ts'
import { chair, clock, cup, laptop, plant, steam } from '../art/things.ts'
import { colleague, type Film, leila, newcomer, reza } from './cast.ts'

/**
 * The five notes on the board fill rows of three: note 4 falls in column 1 of row 1, at x 294 and
 * y -146. The list of colours needs as many entries as there are notes, or the rest turn mint.
 */
const office = (t: number, hour: number, minute = 0) =>
  room('#E6EFEA', '#B9C9C4') +
  windowFrame(
    -640,
    -290,
    520,
    330,
    air('#8CCBD8', '#E8F4EE') + clouds(t, white, -280) + at(0, 50, town('#A6C9C6', cream, 0, -640, -120)),
  ) +
  at(0, -230, clock(hour, minute), 1.3) +
  rect(130, -290, 440, 270, steel, 10) +
  rect(142, -278, 416, 246, white, 4) +
  repeat(5, i =>
    rect(174 + (i % 3) * 120, -250 + Math.floor(i / 3) * 104, 84, 76, [honey, mint, coral, mint, honey][i] ?? mint, 4),
  ) +
  at(690, 190, plant(), 1.9)

/**
 * Reaches down to y 640, past the scene's edge at 450, and hides the legs of the people behind it.
 * It must therefore be added after them.
 */
const meetingTable = (things = '') =>
  rect(-560, 210, 1120, 34, '#B9784A', 14) +
  rect(-510, 240, 1020, 400, '#D7A06E') +
  rect(-510, 240, 1020, 12, '#B9784A') +
  things

/**
 * The office scene gives moods and poses by position in this list, so a new order would hand them
 * to other people.
 */
const tired: readonly (readonly [Look, number])[] = [
  [newcomer, -400],
  [reza, -130],
  [colleague, 140],
  [leila, 410],
]

/**
 * Poses go by position too, but here leila comes before colleague. A pose is spread last and so
 * overrides the default time and turn. The added i keeps the four from moving in step.
 */
const standingTeam = (t: number, poses: readonly Pose[]) =>
  [newcomer, reza, leila, colleague]
    .map((look, i) =>
      at(-420 + i * 270, 372, person(look, { time: t + i, turn: [1, 0.5, -0.1, -1][i] ?? 0, ...poses[i] }), 1.5),
    )
    .join('')

export const film: Film = {
  scenes: {
    // The clock runs four minutes a second, so ten seconds bring it to 9:40. Reza's time stands
    // still at 3.75, while the others move on and the one at position 2 also shifts at the hips.
    office: t =>
      office(t, 9, t * 4) +
      tired.map(([, x]) => rect(x - 70, 10, 140, 300, teal, 34)).join('') +
      tired
        .map(([look, x], i) =>
          at(
            x,
            470,
            person(look === leila ? { ...look, hairColor: coral } : look, {
              time: i === 1 ? 3.75 : t + i,
              mood: i % 2 ? 'calm' : 'sad',
              turn: wave(t, 6, 0.4, i / 4),
              hips: [0, i === 2 ? 6 + wave(t, 3, 4) : 0],
              ...(i === 2 ? { right: [32, -226], left: [-36, -130] } : {}),
            }),
            1.5,
          ),
        )
        .join('') +
      meetingTable(at(-280, 176, cup(), 0.75) + at(20, 178, laptop(), 0.95) + at(290, 176, cup(coral), 0.75)),
    'no-chairs': (t, part) =>
      office(t, 9) +
      standingTeam(t, [
        { mood: part < 0.3 ? 'surprised' : 'happy' },
        part > 0.75 ? { right: [66, -190 + wave(t, 2, 6)] } : { mood: part < 0.3 ? 'surprised' : 'calm' },
        part > 0.75 ? {} : { left: [-62, -180 + wave(t, 2, 8)], right: [62, -180 - wave(t, 2, 8)] },
        { mood: part < 0.3 ? 'surprised' : 'happy' },
      ]),
    // The turn comes at part 0.75: the moods lift, reza raises his hand and the bubble goes. These
    // tests share one number and have to change together. The dots fill one by one and start again
    // every two seconds; at second 1, two of the three are teal.
    nervous: (t, part) =>
      office(t, 9, 4) +
      standingTeam(t, [
        {
          mood: part < 0.75 ? 'sad' : 'happy',
          turn: 0.4,
          left: [-18, -150 + wave(t, 0.6, 1.5)],
          right: [18, -150 + wave(t, 0.6, 1.5)],
        },
        {
          turn: -1,
          mood: part < 0.75 ? 'calm' : 'happy',
          right: part > 0.75 ? [54, -300 + wave(t, 2, 5)] : [42, -114],
        },
        { turn: -1, mood: 'calm' },
        { mood: 'calm' },
      ]) +
      (part < 0.75
        ? at(
            -330,
            -150 + wave(t, 3, 4),
            speech(
              0,
              0,
              repeat(3, i => circle(-36 + i * 36, -4, 10, i < (t * 2) % 4 ? teal : fog)),
            ),
          )
        : ''),
    // At part 0.4 the laptop changes colour and the tick starts to appear; reza's hand goes up
    // after 0.5. The tick is added last, so it lies on the laptop.
    together: (t, part) =>
      office(t, 4) +
      at(-170, 480, person(newcomer, { time: t, turn: 0.7, right: [60, -168], left: [-20, -160] }), 1.7) +
      at(
        200,
        480,
        facingLeft(reza, {
          time: t + 1,
          turn: 0.7,
          right: part > 0.5 ? [64, -280] : [70, -180],
          left: [-20, -160],
        }),
        1.7,
      ) +
      meetingTable(
        at(10, 150, laptop(part > 0.4 ? honey : mint), 1.7) +
          at(-380, 172, steam(t) + cup(), 0.8) +
          at(400, 172, steam(t + 1) + cup(coral), 0.8),
      ) +
      fade(ease(part, 0.4, 0.5), at(10, 134, line('M-22 0L-6 16L24-18', teal, 11))),
    // Hand and cup use the same wave, which keeps the cup 20 above the hand; changing one alone
    // would part them. The i / 4 sets the four people apart in time. With 'as const' the hand
    // stays a pair of numbers for the type of the pose.
    standing: t =>
      office(t, 9, 5) +
      repeat(4, i => at(-560 + i * 370, 180, chair([green, coral, amber, teal][i]), 2)) +
      standingTeam(
        t,
        [0, 1, 2, 3].map(i => ({
          right: [52, -168 + wave(t, 3, 5, i / 4)] as const,
          holding: at(58, -188 + wave(t, 3, 5, i / 4), cup([teal, coral, honey, green][i]), 0.45),
        })),
      ),
  },
  close: { office: [-60, 60], 'no-chairs': [-60, 70], nervous: [-250, 40], together: [10, 80], standing: [120, 90] },
  cover:
    room(green, darker(teal, 0.1), 240) +
    circle(0, -40, 330, mint) +
    at(0, -260, clock(9, 5, navy), 1.9) +
    at(-190, 340, person(reza, { turn: 0.8, right: [60, -180] }), 1.4) +
    at(190, 340, person(newcomer, { turn: -0.8, left: [-60, -180] }), 1.4) +
    at(0, 360, person(leila, { right: [62, -190], left: [-62, -190] }), 1.55),
  coverSides: at(-500, 250, chair(amber), 2.4) + at(520, 240, plant(ice), 2.2) + hangingLamp(-480),
}
