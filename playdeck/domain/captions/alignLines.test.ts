/*
 * Checks that `alignLines` gives lines the times of those they belong to, and leaves them alone
 * where the other file offers no better place. Lines are written as text such as "1-2 2-4", in
 * seconds, and read by `linesOf`; the longer films come from small generators. Their seeds are
 * fixed, so two calls can yield the same film with only the delay changed. The table compares
 * exact times, while the tests after it check order, places and how far a line may stray.
 */
import { expect, it } from 'vitest'
import { seededRandom } from '../../testing/seededRandom.ts'
import { alignLines } from './alignLines.ts'

/**
 * Times must not be negative: the minus would be taken for the dash between start and end.
 */
const linesOf = (times: string) =>
  times.split(' ').map((line, index) => {
    const [start = 0, end = 0] = line.split('-').map(Number)
    return { index, start, end, text: String(index) }
  })

const calm = '1-2 2-4 9-12'
const fast = '1-2.2 2.2-3.4 3.4-4.3 4.3-5.5'
/** A song at an even pace, with a line for each word, and its sentences. */
const words = Array.from({ length: 120 }, (_, i) => `${i / 2}-${i / 2 + 0.5}`).join(' ')
/**
 * Each sentence spans five words of half a second, so its start and end are both found among those
 * of `words`.
 */
const sentences = Array.from({ length: 24 }, (_, i) => `${2.5 * i}-${2.5 * i + 2.5}`).join(' ')
/** Eighty lines, the first half of them so many seconds later. */
const film = (late: number) =>
  Array.from({ length: 80 }, (_, i) => {
    // The remainder is 0, 1, 2 or 4, which moves a start by up to a second. At an even 1.5 seconds
    // the film would fit itself again one line further on.
    const start = 1.5 * i + ((i * i) % 7) / 4 + (i < 40 ? late : 0)
    return `${start}-${start + 0.75}`
  }).join(' ')

/** A hundred lines at irregular times, so many tenths of a second later, and up to so many more or less by hand. */
const talk = (late: number, unsteady = 0, longestPause = 6) => {
  // The hand draws from a source of its own, so `talk(0)` and `talk(43, 3)` share the same pace
  // and differ only by the delay.
  const [pace, hand] = [seededRandom(5), seededRandom(7)]
  const byHand = (time: number) => (time + late - unsteady + hand(2 * unsteady + 1)) / 10
  let end = 100
  return Array.from({ length: 100 }, () => {
    const start = end + 1 + pace(10 * longestPause)
    end = start + 12 + pace(30)
    return `${byHand(start)}-${byHand(end)}`
  }).join(' ')
}

/** A hundred lines without a pause. Each language parts them at places of its own, and only some of these are common. */
const speech = (language: number) => {
  const [common, own] = [seededRandom(3), seededRandom(language)]
  const breaks = [0]
  let meeting = 150 + common(200)
  while (breaks.length <= 100) {
    const next = (breaks.at(-1) ?? 0) + 12 + own(40)
    // A break that would come less than 1.2 seconds before the common one, or after it, is put
    // right on it. With the meeting at 200, 188 stays and 189 becomes 200, so no line gets shorter
    // than 1.2 seconds.
    const isCommon = next > meeting - 12
    breaks.push(isCommon ? meeting : next)
    if (isCommon) meeting += 150 + common(200)
  }
  return breaks
    .slice(1)
    .map((end, at) => `${(breaks[at] ?? 0) / 10}-${end / 10}`)
    .join(' ')
}

// The other file comes before the given one here, the reverse of the arguments. In "much later"
// two lines are too few to pay for a common shift, and 3 stays because 2 is a full second away,
// not less.
it.each<[string, string, string, string]>([
  ['a moment later', calm, '1.3-2.3 2.3-4.3 9.4-12.4', '1-2 2-4 9-12'],
  ['a moment earlier', calm, '0.7-1.7 1.8-3.7 8.6-11.6', '1-2 2-4 9-12'],
  ['in two parts', calm, '1.3-2.3 2.3-3 3-4.3 9.3-12.3', '1-2 2-2.7 2.7-4 9-12'],
  ['begins alike, ends late', '1-2 2.8-4 9-12', '1-2.6 2.8-4.6 9-12.6', '1-2 2.8-4 9-12'],
  ['from the same times, a line for each word', words, sentences, sentences],
  ['for two lines at once', calm, '1.3-4.3', '1-4'],
  ['where nobody speaks', calm, '0-0.5 1-2 2-4 4.1-4.9 6-7', '0-0.5 1-2 2-4 4.1-4.9 6-7'],
  ['much later', calm, '3-4 5.5-7', '3-4 5.5-7'],
  ['half a line earlier', fast, '0.4-1.6 1.6-2.8 2.8-3.7 3.7-4.9', fast],
  ['most of a line later', fast, '1.9-3.1 3.1-4.3 4.3-5.2 5.2-6.4', fast],
  ['later in half of the film', film(0), film(0.75), film(0)],
  ['much later in half of the film', film(0), film(4), film(0)],
  ['much later, timed by an unsteady hand', talk(0), talk(43, 3), talk(0)],
])('gives lines the times of those that they belong to: %s', (_, others, given, expected) => {
  const aligned = alignLines(linesOf(given), linesOf(others))
  // Rounding drops what adding a shift leaves behind in floating point, and `Number` turns "1.000"
  // back into "1".
  const times = aligned.map(({ start, end }) => [start, end].map(time => Number(time.toFixed(3))).join('-'))
  expect(times.join(' ')).toBe(expected)
})

it('keeps lines in order where the other film lacks a scene, and those after it right', () => {
  const lines = linesOf(talk(0))
  // From the start of the first missing line to that of the first one after the scene: all later
  // lines come earlier by this much.
  const cut = (lines[45]?.start ?? 0) - (lines[40]?.start ?? 0)
  const after = lines.slice(45).map(line => ({ ...line, start: line.start - cut, end: line.end - cut }))
  const others = [...lines.slice(0, 40), ...after].map((line, index) => ({ ...line, index }))
  const aligned = alignLines(lines, others)
  const starts = aligned.map(({ start }) => start)
  expect(starts).toEqual(starts.toSorted((a, b) => a - b))
  // The other film has five lines fewer, hence the index. The first fifteen lines after the cut
  // are checked for order only.
  expect(aligned.slice(-40)).toEqual(others.slice(-40).map(line => ({ ...line, index: line.index + 5 })))
})

it('keeps lines where they are beside a song that the other file lacks', () => {
  const lines = linesOf(talk(0)).map(line => ({ ...line, start: line.start / 2, end: line.end / 2 }))
  const [before, after] = [lines.slice(0, 40), lines.slice(70)]
  // Nothing is cut from the time here, unlike above: the thirty lines leave a gap. Seventy of a
  // hundred timed alike is below the share at which `alignLines` returns at once, so the search
  // does run.
  const others = [...before, ...after].map((line, index) => ({ ...line, index }))
  expect(alignLines(lines, others)).toEqual(lines)
})

it('leaves speech without pauses where it is, though two languages part it at other places', () => {
  for (const language of [5, 7, 11, 13, 17, 19]) {
    const lines = linesOf(speech(language))
    const moved = alignLines(lines, linesOf(speech(language + 6))).map(
      (line, at) => line.start - (lines[at]?.start ?? 0),
    )
    // A break may meet one close by, never another sentence.
    expect(Math.max(...moved.map(Math.abs))).toBeLessThan(1.5)
  }
})

it('leaves hurried speech where it is when the other file has a line for each word', () => {
  const lines = linesOf(talk(0, 0, 0.5))
  for (const speaker of [5, 6, 8]) {
    const pace = seededRandom(speaker)
    const words = lines.flatMap(({ start, end }) => {
      const breaks = [start]
      // The body moves `at` before the loop pushes it, so `breaks` holds the start and then the
      // end of each word, the last one cut to the line's own end.
      for (let at = start; at < end; breaks.push(at)) at = Math.min(at + (1 + pace(3)) / 10, end)
      // The 0.13 seconds keep the files from counting as timed alike: in tenths, the first word
      // starts one later than its line.
      return breaks.slice(1).map((to, at) => `${(breaks[at] ?? 0) + 0.13}-${to + 0.13}`)
    })
    const aligned = alignLines(lines, linesOf(words.join(' ')))
    const moved = aligned.map((line, at) => Math.abs(line.start - (lines[at]?.start ?? 0)))
    expect(Math.max(...moved)).toBeLessThan(1)
  }
})
