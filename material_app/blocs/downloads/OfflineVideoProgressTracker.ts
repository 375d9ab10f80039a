import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaDownloadKey, mediaInfo } from 'shared/models/mediaInfo.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'

const pace = 5000

/** Remembers on the device where the viewer stands in a film that is kept there. */
export class OfflineVideoProgressTracker {
  private readonly controller: PlaydeckController
  private key = ''
  private savedAt = 0

  constructor(controller: PlaydeckController) {
    this.controller = controller
    controller.clock.subscribe(() => {
      if (this.key && controller.isPlaying && Date.now() - this.savedAt >= pace) this.save()
    })
  }

  /** Where a kept film goes on, in seconds. The backend knows best, unless it has not heard of the latest place. */
  static async placeIn(media: Media): Promise<number> {
    const key = mediaDownloadKey(media)
    if (media.kind === 'file') return OfflineVideoProgressCache.get(key)
    return (
      (await OfflineVideoProgressCache.getUnreported(key)) ||
      (mediaInfo(media).lastTime ?? OfflineVideoProgressCache.get(key))
    )
  }

  static markReported = (media: Media, seconds: number): Promise<void> =>
    OfflineVideoProgressCache.markReported(mediaDownloadKey(media), seconds)

  /** The title that plays now; nothing for one that comes over the network. */
  begin(media: Media | undefined): void {
    this.key = media ? mediaDownloadKey(media) : ''
    this.savedAt = Date.now()
  }

  /** The very beginning is no place to come back to. */
  save(): void {
    const seconds = Math.trunc(this.controller.position)
    if (!this.key || seconds <= 0 || this.controller.isChangingSource) return
    this.savedAt = Date.now()
    void OfflineVideoProgressCache.save(this.key, seconds)
  }
}
