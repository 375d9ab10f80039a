import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { person } from './art/person.ts'
import { at, circle, rect } from './art/svg.ts'
import { channels, series } from './collections.ts'
import { avatars, boxes, wordColours, words } from './icons.ts'
import type { Film } from './scenes/cast.ts'

type Box = readonly [x: number, y: number, width: number, height: number]

const covers: Readonly<Record<string, Box>> = {
  vertical: [-330, -500, 660, 880],
  horizontal: [-752, -456, 1504, 846],
  square: [-420, -460, 840, 840],
}
const small: Box = [-100, -100, 200, 200]

export const makePictures = (films: ReadonlyMap<string, Film>, folder: string) => {
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })

  const save = (name: string, box: Box, art: string) => {
    const [, , width, height] = box
    writeFileSync(
      join(folder, `${name}.svg`),
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${box.join(' ')}">${art}</svg>\n`,
    )
  }
  const saveCovers = (name: string, cover: string, sides = '') => {
    for (const [ratio, box] of Object.entries(covers))
      save(`${name}-${ratio}`, box, ratio === 'horizontal' ? cover + sides : cover)
  }

  for (const [slug, film] of films) saveCovers(`film-${slug}`, film.cover, film.coverSides)
  for (const { slug, cover } of channels) saveCovers(`channel-${slug}`, cover)
  for (const { slug, cover, episodes } of series) {
    saveCovers(`series-${slug}`, cover)
    for (const { slug, film, scene, part, look } of episodes) {
      const art = films.get(film)?.scenes[scene]?.(part * 12, part)
      if (!art) throw new Error(`The episode ${slug} needs the scene ${scene} of ${film}`)
      const [x, y] = look ?? [0, 0]
      save(`episode-${slug}`, look ? [x - 560, y - 315, 1120, 630] : [-800, -450, 1600, 900], art)
    }
  }
  for (const [name, [background, disc, art]] of Object.entries(boxes))
    save(`box-${name}`, small, rect(-100, -100, 200, 200, background) + circle(0, 0, 84, disc) + art)
  Object.entries(words).forEach(([word, art], i) => {
    const background = wordColours[i % wordColours.length] ?? '#fff'
    save(`word-${word}`, small, rect(-100, -100, 200, 200, background) + art)
  })
  avatars.forEach(([background, look], i) => {
    save(`avatar-${i + 1}`, small, rect(-100, -100, 200, 200, background) + at(0, 330, person(look), 1.28))
  })

  const titles = ({ slug, title, titleFa, description, descriptionFa }: (typeof channels)[number]) => ({
    slug,
    title,
    titleFa,
    description,
    descriptionFa,
  })
  const index = {
    films: [...films.keys()],
    series: series.map(item => ({
      ...titles(item),
      episodes: item.episodes.map(({ slug, title, titleFa, film }) => ({ slug, title, titleFa, film })),
    })),
    channels: channels.map(titles),
    words: Object.keys(words),
  }
  writeFileSync(join(folder, 'index.json'), `${JSON.stringify(index, null, 2)}\n`)
}
