import { clearStore } from '../../platform/deviceStores.ts'
import { AffiliateCache } from './AffiliateCache.ts'
import { AppSettingCache } from './AppSettingCache.ts'
import { AuthCache } from './AuthCache.ts'
import { DownloaderCache } from './DownloaderCache.ts'
import { ExamAnswerCache } from './ExamAnswerCache.ts'
import { ExamTimeCache } from './ExamTimeCache.ts'
import { SoundSettingCache } from './SoundSettingCache.ts'
import { UserCache } from './UserCache.ts'

type Forget = (userId: string | undefined) => Promise<unknown>

/** What the device forgets of a user at the end of their session. Each row also forgets what stands above it. */
const forgotten = {
  refused: [AuthCache.clear, UserCache.clear, AffiliateCache.clear, DownloaderCache.clearWordColors],
  signedOut: [SoundSettingCache.clear, ExamTimeCache.clear],
  /** Only the app's settings and the recent searches stay, which are nobody's then. */
  accountDeleted: [
    () => clearStore('PlayerBox'),
    () => clearStore('offlineVideoProgressCacheV1'),
    () => AppSettingCache.delete('searches_of'),
    ExamAnswerCache.clear,
  ],
} satisfies Record<string, readonly Forget[]>

export type SessionEnd = keyof typeof forgotten

export async function clearBoxStoreAndReinitialize(end: SessionEnd, userId: string | undefined): Promise<void> {
  for (const [row, forget] of Object.entries<readonly Forget[]>(forgotten)) {
    for (const each of forget) await each(userId)
    if (row === end) return
  }
}
