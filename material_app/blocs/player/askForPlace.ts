import { moment } from 'shared/blocs/bloc/moment.ts'
import { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { locator } from '../../start/locator.ts'
import { readFilm } from '../downloads/readFilm.ts'

/**
 * A title with the place that its viewer has reached on any device. Nothing where the backend can't say. What was told just
 * now will do, unless that may be no more than a place from here.
 */
export async function askForPlace(played: Media, asksAnew = false): Promise<Media | undefined> {
  const { marks } = locator()
  const title = played.kind === 'file' ? Media.fromRouteKey(mediaInfo(played).mediaKey) : played
  if (!title) return undefined
  const isTold = title === played && mediaInfo(marks.of(title)).lastTime !== undefined
  if (!asksAnew && isTold && !marks.isPlaceOutdated(title)) return marks.of(title)
  if (!navigator.onLine) return undefined
  const askedAt = moment()
  const found = await readFilm(title)
  if (!found) return undefined
  marks.noteAnswer([found], askedAt)
  return marks.of(title)
}
