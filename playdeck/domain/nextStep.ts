/** What went wrong, in the few kinds that call for different remedies. */
export interface PlaybackTrouble {
  readonly kind: 'network' | 'decoding' | 'other' | 'noProgress'
  readonly text: string
  /** The status of the server's answer; none when there was no answer. */
  readonly status?: number
  /** It concerns the address of the media itself, not a part of it. */
  readonly isMaster?: boolean
  /** A file of the player itself did not come. The server may have only those of a newer release. */
  readonly isPlayerMissing?: boolean
}

export type Step =
  | { readonly do: 'retry' | 'retryLater'; readonly afterMs: number }
  /** `tryNext` skips too, but only once what follows has come: then the fault lies in the film. */
  | { readonly do: 'renewSource' | 'skip' | 'tryNext' | 'giveUp' }
  | { readonly do: 'switchQuality'; readonly quality: string }

/** The address may have run out, or belong to the line of before. A filter forbids everything, too. */
export const isRefused = ({ status = 0 }: PlaybackTrouble): boolean => status >= 400 && status < 500

/** The server has all but this. */
export const isMissing = ({ status = 0 }: PlaybackTrouble): boolean => status === 404 || status === 410

export interface Situation {
  /** Nothing that is loaded is left to play. */
  readonly isStuck: boolean
  readonly quality: string
  /** Lowest first. */
  readonly fixedQualities: readonly string[]
  /** The media has begun: there is something behind the place of the trouble. */
  readonly canSkip: boolean
  readonly hasNetwork: boolean
  /** Somebody can be asked for another address of the same media. */
  readonly canRenew: boolean
  /** The steps out of trouble of this kind since playback last went well. */
  readonly taken: readonly Step['do'][]
}

/** What is tried in turn, each as often as it is named. */
const roads: Readonly<Record<PlaybackTrouble['kind'], readonly ('retry' | 'skip' | 'switchQuality' | 'tryNext')[]>> = {
  network: ['retry', 'retry', 'skip', 'switchQuality', 'tryNext'],
  decoding: ['retry', 'switchQuality'],
  other: ['retry', 'retry', 'switchQuality'],
  noProgress: ['retry', 'skip', 'switchQuality'],
}

/** Every road ends in playing or in giving up. */
export function nextStep(trouble: PlaybackTrouble, situation: Situation): Step {
  const { kind } = trouble
  const { taken, isStuck, canSkip, canRenew, hasNetwork } = situation
  // A new address takes away what is loaded.
  if (kind === 'network' && !isStuck) {
    const times = taken.filter(step => step === 'retryLater').length
    return { do: 'retryLater', afterMs: Math.min(4000 * 2 ** times, 300_000) }
  }
  if (isRefused(trouble) && canRenew && !taken.includes('renewSource')) return { do: 'renewSource' }
  const quality = lowerQuality(trouble, situation)
  const notCrossedOff = [...taken]
  for (const step of roads[kind]) {
    const place = notCrossedOff.indexOf(step)
    // Taken before: the next one on the road, which may be the same again.
    if (place >= 0) notCrossedOff.splice(place, 1)
    else if (step === 'retry') return { do: step, afterMs: retryDelay(trouble, taken) }
    // A lost or weak connection is no reason to lose a line of the film: only a fault in the film is.
    else if (step === 'skip' && canSkip && (isMissing(trouble) || !isStuck)) return { do: step }
    else if (step === 'switchQuality' && quality) return { do: step, quality }
    else if (step === 'tryNext' && canSkip && hasNetwork) return { do: step }
  }
  return { do: 'giveUp' }
}

/** A network needs time to come back: 1 second, then 2. */
const retryDelay = ({ kind }: PlaybackTrouble, taken: readonly Step['do'][]): number =>
  kind === 'decoding' || kind === 'noProgress' ? 0 : 1000 * 2 ** taken.filter(step => step === 'retry').length

/** One down. "Auto" has tried them all, and a weak decoder needs the smallest picture: both go to the lowest. */
function lowerQuality({ kind }: PlaybackTrouble, { quality, fixedQualities }: Situation): string | undefined {
  const place = fixedQualities.indexOf(quality)
  if (place === 0) return undefined
  return fixedQualities[kind === 'decoding' || place < 0 ? 0 : place - 1]
}
