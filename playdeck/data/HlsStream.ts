import Hls, { type ErrorData, ErrorDetails, ErrorTypes, Events, type Fragment, type HlsConfig } from 'hls.js'
import workerPath from 'hls.js/dist/hls.worker.js?url'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import type { PlaybackTrouble } from '../domain/nextStep.ts'
import { autoQuality, cappedLevel, fixedQualities, levelOf, qualityCapHeight } from '../domain/qualities.ts'
import { soundToHear } from '../domain/soundToHear.ts'
import { kindOfError } from './FileStream.ts'
import { isWebPageInBytes } from './isWebPage.ts'
import { LoaderWithoutCodecs, SegmentLoader } from './loaders.ts'
import type { Stream, StreamOptions } from './Stream.ts'

const settings: Partial<HlsConfig> = {
  workerPath,
  fLoader: SegmentLoader,
  // The library would fetch the first segment only to measure the line, and then once more.
  testBandwidth: false,
  fragLoadPolicy: {
    default: {
      maxTimeToFirstByteMs: 20_000,
      // On a weak line a segment takes as long as it takes: the player looks whether anything still arrives.
      maxLoadTimeMs: 3_600_000,
      // A segment that does not come may come in another quality.
      timeoutRetry: null,
      errorRetry: { maxNumRetry: 1, retryDelayMs: 1000, maxRetryDelayMs: 10_000 },
    },
  },
  // The player draws its own captions.
  subtitleStreamController: undefined,
  subtitleTrackController: undefined,
  timelineController: undefined,
}

/** What the network last had, in bits a second. Until then media begin as on a weak line. */
let networkRate = 500_000

/** An HLS playlist, whose levels are the qualities of the media. */
export class HlsStream implements Stream {
  private readonly hls: Hls
  private readonly video: HTMLVideoElement
  private readonly options: StreamOptions
  private readonly closing = new AbortController()
  private levels: ReadonlyMap<string, number> = new Map()
  private needsFreshBuffers = false
  /** The segments that came last, of the picture and of a sound of its own. */
  private readonly segments = new Map<string, Fragment>()

  constructor(video: HTMLVideoElement, options: StreamOptions) {
    this.video = video
    this.options = options
    this.hls = new Hls({
      ...settings,
      // The library would load up to ten minutes ahead, which many viewers pay for and never see.
      maxMaxBufferLength: options.ahead ?? 120,
      // What was played long ago would fill the memory of a small phone.
      ...(!options.ahead && { backBufferLength: 120 }),
      abrEwmaDefaultEstimate: networkRate,
      startPosition: options.position || -1,
    })
    this.hls.on(Events.MANIFEST_PARSED, () => {
      this.readLevels()
      const sound = soundToHear(this.hls.allAudioTracks)
      if (sound) this.hls.config.audioPreference = { lang: sound.lang, name: sound.name }
      this.hls.loadLevel = levelOf(this.levels, options.quality)
      this.report()
    })
    this.hls.on(Events.LEVELS_UPDATED, () => this.readLevels())
    // After a failure at a fixed quality the library goes on with others: the menu has to know.
    this.hls.on(Events.LEVEL_SWITCHING, () => this.report())
    this.hls.on(Events.FRAG_LOADING, (_, { frag }) => this.segments.set(frag.type, frag))
    this.hls.on(Events.MEDIA_ENDED, () => options.onEnd())
    this.hls.on(Events.ERROR, (_, error) => {
      if (error.fatal) this.fail(error)
    })
    video.addEventListener('error', () => setTimeout(() => this.checkDecoder(), 500), this.closing)
    this.hls.loadSource(options.address)
    this.hls.attachMedia(video)
  }

  get received(): number {
    return [...this.segments.values()].reduce((sum, { stats }) => sum + stats.loaded, 0)
  }

  resume(position: number): void {
    if (!this.hls.levels.length) {
      this.hls.loadSource(this.options.address)
      return
    }
    if (this.needsFreshBuffers) this.hls.recoverMediaError()
    this.needsFreshBuffers = false
    this.hls.startLoad(position)
  }

  switchTo(quality: string): void {
    const level = this.levels.get(quality)
    // What is loaded already is thrown away only for a quality that was asked for.
    if (level === undefined) this.hls.loadLevel = -1
    else this.hls.nextLevel = level
  }

  endOfSegment(position: number): number {
    return this.segmentsFrom(position)[0]?.end ?? position
  }

  async bringNextSegment(position: number): Promise<number | undefined> {
    const [, next] = this.segmentsFrom(position)
    if (!next) return undefined
    const { url, start, byteRangeStartOffset: first, byteRangeEndOffset: last } = next
    try {
      const headers = last ? { Range: `bytes=${first}-${last - 1}` } : undefined
      const answer = await fetch(url, { headers, signal: AbortSignal.timeout(20_000) })
      const bytes = await answer.arrayBuffer()
      return answer.ok && bytes.byteLength && !isWebPageInBytes(bytes) ? start : undefined
    } catch {
      return undefined
    }
  }

  close(): void {
    this.closing.abort()
    // A kept film comes as fast as the device reads.
    const isKept = this.options.address.startsWith(keptFiles.root)
    if (!isKept) networkRate = this.hls.bandwidthEstimate || networkRate
    this.hls.destroy()
  }

  private segmentsFrom(position: number): readonly Fragment[] {
    return (this.hls.latestLevelDetails?.fragments ?? []).filter(({ end }) => end > position)
  }

  private readLevels(): void {
    this.levels = fixedQualities(this.hls.levels)
    this.hls.autoLevelCapping = cappedLevel(this.hls.levels, qualityCapHeight())
  }

  private report(): void {
    const fixed = [...this.levels.keys()]
    const chosen = fixed.find(name => this.levels.get(name) === this.hls.manualLevel)
    this.options.onQualities(fixed, chosen ?? autoQuality)
  }

  /** The library sees an error of the decoder only when it has more data to hand over. */
  private checkDecoder(): void {
    const { error } = this.video
    if (!error || this.closing.signal.aborted) return
    this.needsFreshBuffers = true
    this.options.onTrouble({ kind: kindOfError(error), text: error.message })
  }

  private fail(error: ErrorData): void {
    const { type, details, response } = error
    this.needsFreshBuffers ||= type === ErrorTypes.MEDIA_ERROR
    if (details === ErrorDetails.MANIFEST_INCOMPATIBLE_CODECS_ERROR) this.hls.config.pLoader = LoaderWithoutCodecs
    this.options.onTrouble({
      kind: this.video.error ? kindOfError(this.video.error) : kindOf(error),
      text: `${details}: ${this.video.error?.message ?? error.error.message}`,
      status: response?.code || undefined,
      isMaster: details === ErrorDetails.MANIFEST_LOAD_ERROR,
    })
  }
}

/** The device has no decoder for the media. Other errors of its kind come from broken segments. */
const missingDecoders: readonly ErrorDetails[] = [
  ErrorDetails.MANIFEST_INCOMPATIBLE_CODECS_ERROR,
  ErrorDetails.BUFFER_INCOMPATIBLE_CODECS_ERROR,
  ErrorDetails.BUFFER_ADD_CODEC_ERROR,
]

function kindOf({ type, details }: ErrorData): PlaybackTrouble['kind'] {
  if (details === ErrorDetails.BUFFER_STALLED_ERROR) return 'noProgress'
  if (missingDecoders.includes(details)) return 'decoding'
  return type === ErrorTypes.NETWORK_ERROR ? 'network' : 'other'
}
