import { moment } from 'shared/blocs/bloc/moment.ts'
import { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { locator } from '../../start/locator.ts'
import { readFilm } from '../downloads/readFilm.ts'

/** A kept film with the place that its viewer has reached on any device. Nothing where the backend can't say. */
export async function askForPlace(kept: Media): Promise<Media | undefined> {
  const { marks } = locator()
  const title = kept.kind === 'file' ? Media.fromRouteKey(mediaInfo(kept).mediaKey) : kept
  if (!title) return undefined
  if (title === kept && mediaInfo(marks.of(title)).lastTime !== undefined) return marks.of(title)
  if (!navigator.onLine) return undefined
  const askedAt = moment()
  const found = await readFilm(title)
  if (!found) return undefined
  marks.noteAnswer([found], askedAt)
  return marks.of(title)
}
