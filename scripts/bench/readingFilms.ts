/*
 * Times the reading of one made-up page of 20 films into records against bare `JSON.parse` of the
 * same text, and reports the ratio, which depends less on the machine than a time would.
 */
import { pageOf } from 'shared/models/PageAbleContent.ts'
import { readResponse } from 'shared/models/ResponseEntity.ts'
import { Series } from 'shared/models/Series.ts'
import { fastest } from './fastest.ts'

/** Reading a page of films into records, next to merely parsing it. */
export function readingFilms(): string {
  const person = {
    id: 1,
    name: 'A person',
    roles: ['actor'],
    photos: [{ url: 'https://example.org/p.jpg', ratio: '1:1', index: 0 }],
  }
  const film = {
    id: 1,
    title: 'The night train',
    description: 'A young man travels to the sea for the first time. '.repeat(6),
    photos: ['16:9', '3:4', '1:1'].map((ratio, index) => ({ url: `https://example.org/${index}.jpg`, ratio, index })),
    actors: Array.from({ length: 6 }, () => person),
    genres: [{ id: 1, title: 'Travel' }],
    featured_episode: {
      id: 3,
      title: 'One',
      duration: 1200,
      transcode_url: 'https://example.org/master.m3u8',
      rating: 4.5,
    },
    imdb_rate: 7.5,
    watchers_count: 12,
  }
  // One film object is repeated, but the text spells it out 20 times, so parsing yields 20
  // separate films.
  const text = JSON.stringify({
    status: true,
    data: { result: Array.from({ length: 20 }, () => film), meta: { current_page: 1 } },
  })
  const page = pageOf(Series)
  // The first task parses too: 3 ms against 2 ms gives 1.50, so reading itself took half as long
  // as parsing.
  const [reading = 0, parsing = 1] = fastest(300, [() => readResponse(page, JSON.parse(text)), () => JSON.parse(text)])
  return `Parsing and reading a page of 20 films: ${(reading / parsing).toFixed(2)} × JSON.parse (at most 3)`
}
