import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaDownloadKey, mediaInfo } from 'shared/models/mediaInfo.ts'
import { inOneTab } from 'shared/platform/tabs.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import { locator } from '../../start/locator.ts'
import { shortLook } from '../player/shortLook.ts'

const pace = 5000

/** Waits until no tab plays this film any more: only then it is known where it was left. */
export const onceLeft = <T>(key: string, work: () => Promise<T>): Promise<T> => inOneTab(`watch ${key}`, work)

/** Remembers on the device where the viewer stands in a film: the backend may not hear of it. */
export class OfflineVideoProgressTracker {
  private readonly controller: PlaydeckController
  private key = ''
  private savedAt = 0
  /** It began anew, though the viewer had come further before. */
  private hasOlderPlace = false
  private leave = () => {}

  constructor(controller: PlaydeckController) {
    this.controller = controller
    controller.clock.subscribe(() => {
      if (this.key && controller.isPlaying && performance.now() - this.savedAt >= pace) this.save()
    })
  }

  /** Where a film goes on, in seconds. The backend knows best, unless it has not heard of the latest place. */
  static async placeIn(media: Media): Promise<number> {
    const key = mediaDownloadKey(media)
    const { id } = locator().user.user ?? {}
    if (id) await OfflineVideoProgressCache.handOver(key, id)
    const { lastTime } = mediaInfo(media)
    if (lastTime === undefined) return OfflineVideoProgressCache.get(key)
    const unreported = await OfflineVideoProgressCache.getUnreported(key, lastTime)
    // A page that was closed has not heard that its last place has arrived.
    if (unreported && unreported !== lastTime) return unreported
    // Without a network the film goes on from there too.
    if (lastTime) await OfflineVideoProgressCache.note(key, lastTime)
    return lastTime
  }

  static markReported = (media: Media, seconds: number): Promise<void> =>
    OfflineVideoProgressCache.markReported(mediaDownloadKey(media), seconds)

  /** The title that plays now, in which the viewer had come to this place. */
  begin(media: Media | undefined, place: number): void {
    this.key = media ? mediaDownloadKey(media) : ''
    this.savedAt = performance.now()
    this.hasOlderPlace = this.controller.position < 1 && place > 0
    this.leave()
    if (!this.key) return
    const left = new Promise<void>(resolve => {
      this.leave = resolve
    })
    void onceLeft(this.key, () => left)
  }

  /** The very beginning is no place to come back to. */
  save(): void {
    const seconds = Math.trunc(this.controller.position)
    if (!this.key || seconds <= 0 || this.controller.isChangingSource) return
    if (this.hasOlderPlace && seconds < shortLook(this.controller.duration)) return
    this.savedAt = performance.now()
    void OfflineVideoProgressCache.save(this.key, seconds)
  }

  end(): void {
    this.save()
    this.begin(undefined, 0)
  }
}
