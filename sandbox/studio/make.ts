// Makes the sample films and pictures of the local backend:
//   npx tsx sandbox/studio/make.ts [slug | pictures]…
// Needs ffmpeg, festival, festvox-us-slt-hts, librsvg2-bin and fonts-quicksand.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { makeFilm } from './film.ts'
import { makePictures } from './pictures.ts'
import type { Film } from './scenes/cast.ts'
import type { Story } from './story.ts'

const stories = join(import.meta.dirname, '../stories')
const media = join(import.meta.dirname, '../media')
const wanted = process.argv.slice(2)
const isWanted = (name: string) => !wanted.length || wanted.includes(name)

const films = new Map<string, Film>()
for (const name of readdirSync(stories).filter(n => n.endsWith('.json'))) {
  const story: Story = JSON.parse(readFileSync(join(stories, name), 'utf8'))
  const { film }: { film: Film } = await import(`./scenes/${story.slug}.ts`)
  films.set(story.slug, film)
  if (!isWanted(story.slug)) continue
  console.log(`Filming "${story.title}"`)
  await makeFilm(story, film, join(media, story.slug))
}
if (isWanted('pictures')) await makePictures(films, join(media, 'pictures'))
