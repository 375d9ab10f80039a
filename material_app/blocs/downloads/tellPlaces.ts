import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import { locator } from '../../start/locator.ts'
import { askForPlace } from '../player/askForPlace.ts'
import { followReport } from '../player/followReport.ts'
import { playedTitle } from '../player/playedTitle.ts'
import { OfflineVideoProgressTracker, onceLeft } from './OfflineVideoProgressTracker.ts'

let telling: Promise<void> | undefined

/** Tells the backend where the user has stopped in films while it could not be reached. */
export function tellPlaces(): Promise<void> {
  telling ??= tellAll().finally(() => {
    telling = undefined
  })
  return telling
}

/** One after the other: the backend takes the last one for what was watched last. */
async function tellAll(): Promise<void> {
  const { token, user: { id } = {} } = locator().user
  if (!token || !id) return
  for (const key of await OfflineVideoProgressCache.unreportedOf(id)) {
    const film = Media.fromRouteKey(key)
    const isUnreported = async () => (await OfflineVideoProgressCache.unreportedOf(id)).includes(key)
    // Meanwhile the player or another tab may have told it.
    if (film) await onceLeft(key, async () => (await isUnreported()) && tellPlace(film, token))
  }
}

async function tellPlace(film: Media, token: string): Promise<void> {
  const latest = await askForPlace(film, true)
  const title = latest && playedTitle(latest)
  if (!title || token !== locator().user.token) return
  const place = await OfflineVideoProgressTracker.placeIn(latest)
  if (place === mediaInfo(latest).lastTime) return
  await followReport(Bloc.mainDataManager.sendWatchProgress(title.type, title.id, place), latest, place)
}
