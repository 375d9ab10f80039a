/*
 * Checks that a player argument survives being written to plain data and read back, and that the
 * right model is chosen for its media. The choice rests on a `path` first and on the type after
 * that, since the media itself isn't asked for its kind.
 */
import { expect, it } from 'vitest'
import { FileMedia } from './FileMedia.ts'
import { Movie } from './Movie.ts'
import { mediaInfo } from './mediaInfo.ts'
import { Episode } from './Series.ts'
import { VideoPlayerArgument } from './VideoPlayerArgument.ts'
import { Vocab } from './Vocab.ts'

it('comes back from the plain data of an address with its media and its switches', () => {
  const argument = VideoPlayerArgument.create({
    type: 'series',
    media: Episode.create({ id: 9, series_id: 4, knowledge_status: Vocab.create({ vocab_count: 300 }) }),
    enableTimer: false,
    enableShare: false,
    downloadSessionId: 'x1',
  })
  // `structuredClone` throws on functions, so passing it shows that the written form is mere data.
  const json = structuredClone(VideoPlayerArgument.toJson(argument))
  const back = VideoPlayerArgument.fromJson(json)
  expect(back).toMatchObject({ enableTimer: false, enableShare: false, enableNext: true, downloadSessionId: 'x1' })
  // The count of 300 is written under `vocabs` and gets back to `knowledge_status` through
  // `mediaOf`.
  expect(back.media).toMatchObject({
    kind: 'episode',
    id: 9,
    series_id: 4,
    knowledge_status: { vocab_count: 300 },
  })
  // It may have been begun on another device.
  expect(back.media && mediaInfo(back.media).lastTime).toBeUndefined()
})

// The download has the type 'movie' and is still read as a file, because `path` is looked at
// before the type. 'opera' falls back on 'none', for which `played` has no model, so the media is
// undefined and nothing is thrown.
it.each([
  [
    'a finished download, whatever its type',
    { type: 'movie', media: FileMedia.toJson(FileMedia.create({ path: 'a.mp4' })) },
    'file',
  ],
  ['a film', { type: 'movie', media: Movie.toJson(Movie.create({ id: 5 })) }, 'movie'],
  ['nothing of a type that is not played', { type: 'season', media: { id: 5 } }, undefined],
  ['nothing where no object is', { type: 'movie', media: 'x' }, undefined],
  ['nothing of an unknown type', { type: 'opera', media: { id: 5 } }, undefined],
])('plays %s', (_, json, kind) => {
  expect(VideoPlayerArgument.fromJson(json).media?.kind).toBe(kind)
})
