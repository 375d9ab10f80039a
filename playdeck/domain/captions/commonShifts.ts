import type { SubtitleData } from './SubtitleData.ts'

type Lines = readonly SubtitleData[]

/** Times and shifts are counted in tenths of a second. */
const second = 10
const stepOf = (time: number) => Math.round(time * second)

/** Files for different releases of a film may be so far apart. */
const farthest = 60 * second
/** The shifts that are tried: from `farthest` earlier, which is shift 0, to `farthest` later. */
const shiftCount = 2 * farthest + 1
/** So many lines are moved alike: a group. */
const linesAlike = 5

/** What two times count that nearly meet, from four steps too early to four too late: many files are timed by hand. */
const worth = [0.36, 0.64, 0.84, 0.96, 1, 0.96, 0.84, 0.64, 0.36]
const reach = worth.length >> 1
/** Two lines without a pause between them are parted anywhere in a sentence, and elsewhere in another language. */
const worthWithoutPause = 0.7
const pause = 0.15
/** Any shift of a second or more has to bring so many more times together in each group: some always meet by chance. */
const shiftCost = 0.5
/**
 * So many more a new shift has to bring together in all. The longer a film, the more of its places are tried, and the
 * better one of them fits by chance: talks, whose languages hardly ever part a sentence alike, would follow it.
 */
const jumpCostOf = (groups: number) => Math.min(3 + groups / 2, 20)
/** How many lines meet by chance is seen from the shifts so far around. */
const around = 5 * second
/** One step further is enough for one more: clocks go at slightly different speeds. */
const stepCost = 1

/** Most files are less than a second apart. */
const isNear = (shift: number) => Math.abs(shift - farthest) < second

/**
 * By how many seconds each line has to move so that most of them begin and end with one of the others. Looks at the
 * whole film at once: a single scene often fits better where it does not belong.
 */
export function commonShifts(lines: Lines, others: Lines): number[] {
  const meetings = Array.from({ length: Math.ceil(lines.length / linesAlike) }, () => new Float32Array(shiftCount))
  for (const side of ['start', 'end'] as const) {
    const times = lines.map(line => stepOf(line[side]))
    countMeetings(meetings, times, goalsOf(others, side))
  }
  const shifts = bestWay(meetings.map(withoutChance))
  return lines.map((_, line) => ((shifts[Math.floor(line / linesAlike)] ?? farthest) - farthest) / second)
}

/** When lines start or end, in order, what it counts to meet each of these times, and from how early to how late. */
function goalsOf(lines: Lines, side: 'start' | 'end') {
  // Each counts once: signs and songs may bring hundreds of lines in a moment.
  const worths = new Map<number, number>()
  for (const [at, line] of lines.entries()) {
    const next = lines[side === 'start' ? at - 1 : at + 1]
    const silence = !next ? pause : side === 'start' ? line.start - next.end : next.start - line.end
    const time = stepOf(line[side])
    worths.set(time, Math.max(worths.get(time) ?? 0, silence < pause ? worthWithoutPause : 1))
  }
  const goals = [...worths].sort(([a], [b]) => a - b)
  // What nearly meets two of them meets the nearest. Where each word is a line of its own, all of them would lead astray.
  return goals.map(([time, worth], at) => {
    const [before = Number.NEGATIVE_INFINITY] = goals[at - 1] ?? []
    const [after = Number.POSITIVE_INFINITY] = goals[at + 1] ?? []
    const early = Math.min(reach, Math.floor((time - before) / 2))
    const late = Math.min(reach, Math.ceil((after - time) / 2) - 1)
    return { time, worth, early, late }
  })
}

/** Adds for each group of lines how many of their times each shift brings to one of the others. */
function countMeetings(
  meetings: readonly Float32Array[],
  times: readonly number[],
  goals: ReturnType<typeof goalsOf>,
): void {
  const sorted = times.map((time, line) => ({ time, line })).sort((a, b) => a.time - b.time)
  let first = 0
  for (const { time, line } of sorted) {
    const counts = meetings[Math.floor(line / linesAlike)] ?? new Float32Array()
    const earliest = time - farthest
    while ((goals[first]?.time ?? Number.POSITIVE_INFINITY) < earliest + reach) first++
    for (let at = first; at < goals.length; at++) {
      const goal = goals[at]
      if (!goal || goal.time - earliest >= shiftCount - reach) break
      const shift = goal.time - earliest
      for (let by = -goal.early; by <= goal.late; by++) {
        counts[shift + by] = (counts[shift + by] ?? 0) + (worth[reach + by] ?? 0) * goal.worth
      }
    }
  }
}

/**
 * By how much each shift exceeds those around it, less what it costs. Where people speak some lines always meet, where
 * nobody does none: a song that only one file holds would move to the talk beside it.
 */
function withoutChance(counts: Float32Array): Float32Array {
  const sums = new Float32Array(shiftCount + 1)
  for (let shift = 0; shift < shiftCount; shift++) sums[shift + 1] = (sums[shift] ?? 0) + (counts[shift] ?? 0)
  const excess = new Float32Array(shiftCount)
  for (let shift = 0; shift < shiftCount; shift++) {
    const from = Math.max(shift - around, 0)
    const to = Math.min(shift + around + 1, shiftCount)
    const cost = isNear(shift) ? 0 : shiftCost
    excess[shift] = (counts[shift] ?? 0) - ((sums[to] ?? 0) - (sums[from] ?? 0)) / (to - from) - cost
  }
  return excess
}

/**
 * One shift for each group of lines: of all ways through the film the one with the most meetings, less what its changes
 * cost. Found by following the best way to each shift from group to group, then the best of them back (Viterbi).
 */
function bestWay(meetings: readonly Float32Array[]): number[] {
  const jumpCost = jumpCostOf(meetings.length)
  let gains = new Float32Array(shiftCount).map(
    (_, shift) => -Math.abs(shift - farthest) / farthest - (isNear(shift) ? 0 : jumpCost),
  )
  const origins = meetings.map(counts => {
    const step = goOn(gains, counts, jumpCost)
    gains = step.gains
    return step.origins
  })
  let shift = placeOfMost(gains)
  const backwards = origins.toReversed().map(from => {
    const here = shift
    shift = from[here] ?? farthest
    return here
  })
  return backwards.reverse()
}

/** Leads the best way to each shift through one more group. Tells what it has brought, and at which shift it was before. */
function goOn(gains: Float32Array, counts: Float32Array, jumpCost: number) {
  const next = new Float32Array(shiftCount).fill(Number.NEGATIVE_INFINITY)
  const origins = new Int16Array(shiftCount)
  const best = placeOfMost(gains)
  const jump = (gains[best] ?? 0) - jumpCost
  for (let shift = 1; shift < shiftCount - 1; shift++) {
    const same = gains[shift] ?? 0
    const before = (gains[shift - 1] ?? 0) - stepCost
    const after = (gains[shift + 1] ?? 0) - stepCost
    // Of places that fit alike, as in a song, the nearest is right.
    const jumped = jump - Math.abs(shift - best) / farthest
    const most = Math.max(same, before, after, jumped)
    next[shift] = most + (counts[shift] ?? 0)
    origins[shift] = most === same ? shift : most === before ? shift - 1 : most === after ? shift + 1 : best
  }
  return { gains: next, origins }
}

function placeOfMost(counts: Float32Array): number {
  let place = 0
  for (let at = 1; at < counts.length; at++) if ((counts[at] ?? 0) > (counts[place] ?? 0)) place = at
  return place
}
