// Makes the sample films and pictures of the local backend:
//   npx tsx sandbox/studio/make.ts [slug | clip | pictures]…
// Needs ffmpeg, festival, festvox-us-slt-hts, librsvg2-bin and fonts-quicksand.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { clips } from './clips.ts'
import { makeFilm } from './film.ts'
import { makePictures } from './pictures.ts'
import type { Film } from './scenes/cast.ts'
import type { Story } from './story.ts'

const texts = join(import.meta.dirname, '../stories')
const media = join(import.meta.dirname, '../media')
const wanted = process.argv.slice(2)
/**
 * Without arguments everything is made; otherwise only the named stories, clips or 'pictures'.
 */
const isWanted = (name: string) => !wanted.length || wanted.includes(name)

const films = new Map<string, Film>()
const stories = new Map<string, Story>()
for (const name of readdirSync(texts).filter(n => n.endsWith('.json'))) {
  const story: Story = JSON.parse(readFileSync(join(texts, name), 'utf8'))
  const { film }: { film: Film } = await import(`./scenes/${story.slug}.ts`)
  films.set(story.slug, film)
  stories.set(story.slug, story)
  // Skipping comes after both maps are filled, because the clips and the pictures below need the
  // films even when those are not filmed themselves.
  if (!isWanted(story.slug)) continue
  console.log(`Filming "${story.title}"`)
  await makeFilm(story, film, join(media, story.slug))
}
for (const [name, { story: slug, scenes, shape }] of Object.entries(clips)) {
  const [story, film] = [stories.get(slug), films.get(slug)]
  if (!story || !film || !isWanted(name)) continue
  // A line names its scene only where the scene changes, so the last name is carried on. With
  // lines marked river, nothing, walk and a clip of river alone, the first two stay. The filter
  // must therefore run through the lines in order.
  let scene = ''
  const lines = story.lines.filter(line => {
    scene = line.scene ?? scene
    return scenes.includes(scene)
  })
  console.log(`Filming the clip "${name}"`)
  await makeFilm({ ...story, lines }, film, join(media, name), shape)
}
if (isWanted('pictures')) await makePictures(films, join(media, 'pictures'))
