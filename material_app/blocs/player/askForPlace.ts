import { moment } from 'shared/blocs/bloc/moment.ts'
import { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { locator } from '../../start/locator.ts'
import { readFilm } from '../downloads/readFilm.ts'

/** A title with the place that its viewer has reached on any device. Nothing where the backend can't say. */
export async function askForPlace(played: Media): Promise<Media | undefined> {
  const { marks } = locator()
  const title = played.kind === 'file' ? Media.fromRouteKey(mediaInfo(played).mediaKey) : played
  if (!title) return undefined
  const isTold = title === played && mediaInfo(marks.of(title)).lastTime !== undefined
  if (isTold && !marks.isPlaceOutdated(title)) return marks.of(title)
  if (!navigator.onLine) return undefined
  const askedAt = moment()
  const found = await readFilm(title)
  if (!found) return undefined
  marks.noteAnswer([found], askedAt)
  return marks.of(title)
}
