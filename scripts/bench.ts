// The figures by which we notice that the app grows slow or heavy: ratios and sizes, since times differ by machine.
import { readdirSync, readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { decodeAnswer } from 'shared/resources/decodeAnswer.ts'
import { startApp } from '../e2e/app.ts'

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

async function firstScreen(): Promise<string> {
  const app = await startApp()
  try {
    const page = await app.open('about:blank')
    const loaded = new Set<string>()
    page.on('response', answer => loaded.add(new URL(answer.url()).pathname))
    await page.goto(app.address, { waitUntil: 'networkidle' })
    const assets = new URL('../material_app/dist/assets/', import.meta.url)
    const sizes = readdirSync(assets)
      .filter(name => /\.(js|css)$/.test(name) && loaded.has(`/assets/${name}`))
      .map(name => gzipSync(readFileSync(new URL(name, assets))).length)
    return `${Math.round(sizes.reduce((sum, size) => sum + size, 0) / 1024)} KB (at most 250)`
  } finally {
    await app.close()
  }
}

console.log(`Parsing and reading a page of 20 films: ${readingFilms()}`)
console.log(`Script and style of the first screen, compressed: ${await firstScreen()}`)
