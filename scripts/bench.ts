// The figures by which we notice that the app grows slow or heavy: ratios and sizes, since times differ by machine.
import { decodeAnswer } from 'shared/resources/decodeAnswer.ts'
import { startApp } from '../e2e/app.ts'
import { captionFigures } from './bench/captions.ts'
import { firstScreen } from './bench/firstScreen.ts'
import { longList } from './bench/longList.ts'

/** The shortest of many runs: the one that was disturbed least. */
function fastest(work: () => unknown): number {
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 300; run++) {
    const start = performance.now()
    work()
    best = Math.min(best, performance.now() - start)
  }
  return best
}

function readingFilms(): string {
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
  const text = JSON.stringify({
    status: true,
    data: { result: Array.from({ length: 20 }, () => film), meta: { current_page: 1 } },
  })
  const ratio = fastest(() => decodeAnswer(text, 'PageAbleContent<Series>')) / fastest(() => JSON.parse(text))
  return `${ratio.toFixed(2)} × JSON.parse (at most 3)`
}

console.log(`Parsing and reading a page of 20 films: ${readingFilms()}`)
for (const figure of captionFigures()) console.log(figure)

const app = await startApp()
try {
  for (const figure of await firstScreen(app)) console.log(figure)
  console.log(await longList(app))
} finally {
  await app.close()
}
