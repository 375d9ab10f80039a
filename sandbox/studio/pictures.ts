/*
 * Clears a folder and fills it with WebP pictures of films, channels, series, episodes, scenes and
 * icons, and with an index of their titles. makePictures first only gathers descriptions of
 * drawings; paintAll then hands them to several painters working side by side. Each drawing goes
 * from SVG to PNG through rsvg-convert and from PNG to WebP through ffmpeg, so both programs must
 * be installed. The index is written last, once the painting has succeeded.
 */
import { execFile } from 'node:child_process'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { availableParallelism, tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { person } from './art/person.ts'
import { at, circle, type Point, rect } from './art/svg.ts'
import { channels, series } from './collections.ts'
import { avatars, boxes, genreIcons, genres, wordColours, words } from './icons.ts'
import type { Film } from './scenes/cast.ts'
import { stills } from './stills.ts'

type Box = readonly [x: number, y: number, width: number, height: number]
type Ratio = 'horizontal' | 'vertical' | 'square'

/**
 * The three boxes are cut from the same art. What must show in each of them has to stay within x
 * -330 to 330 and y -456 to 380.
 */
const covers: Readonly<Record<Ratio, Box>> = {
  horizontal: [-752, -456, 1504, 846],
  vertical: [-330, -500, 660, 880],
  square: [-420, -460, 840, 840],
}
const small: Box = [-100, -100, 200, 200]
/**
 * The background that makePictures lays under box art is 400 by 400 around the origin, enough for
 * the widest box here, 356.
 */
const boxCovers: Readonly<Record<Ratio, Box>> = {
  horizontal: [-178, -100, 356, 200],
  vertical: [-90, -120, 180, 240],
  square: small,
}

/** In pixels. The second size is for desktops. */
const widths: Readonly<Record<Ratio, readonly number[]>> = {
  horizontal: [960, 1600],
  vertical: [600, 900],
  square: [600],
}

/**
 * One file to be made. Only the width is given in pixels, as the height follows from the shape of
 * the box.
 */
interface Drawing {
  readonly name: string
  readonly box: Box
  readonly art: string
  readonly width: number
}

/**
 * Starts a program without a shell, so paths with spaces need no quoting, and rejects if the
 * program fails.
 */
const run = promisify(execFile)

async function paint({ name, box, art, width }: Drawing, folder: string, work: string): Promise<void> {
  // SVG and PNG stay in the work folder under the drawing's name. Names must be unique, or two
  // painters would write to the same files.
  const file = join(work, name)
  writeFileSync(`${file}.svg`, `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box.join(' ')}">${art}</svg>`)
  await run('rsvg-convert', ['-w', String(width), `${file}.svg`, '-o', `${file}.png`])
  const quality = ['-preset', 'drawing', '-quality', '86', '-compression_level', '6']
  await run('ffmpeg', ['-v', 'error', '-y', '-i', `${file}.png`, ...quality, join(folder, `${name}.webp`)])
}

async function paintAll(drawings: readonly Drawing[], folder: string): Promise<void> {
  const work = join(tmpdir(), 'studio', 'pictures')
  mkdirSync(work, { recursive: true })
  // A copy, because the painters empty it.
  const left = [...drawings]
  const painter = async () => {
    // Taking a drawing involves no waiting, so two painters can't get the same one. Each goes on
    // until the list is empty.
    for (let next = left.pop(); next; next = left.pop()) await paint(next, folder, work)
  }
  await Promise.all(Array.from({ length: availableParallelism() }, painter))
  rmSync(work, { recursive: true })
}

/** A part of a scene in this ratio, as near to the wanted middle as the scene's edges allow. */
function cutAround([x, y]: Point, size: number, ratio: Ratio): Box {
  // A scene is 1600 by 900 around the origin, and size 1 takes its full height: 1600 wide for
  // horizontal, 675 for vertical.
  const height = 900 * size
  const width = height * { horizontal: 16 / 9, vertical: 3 / 4, square: 1 }[ratio]
  // Holds the middle far enough from both edges and returns where the cut starts. With size 0.7
  // the horizontal width is 1120, so a middle of -300 is moved to -240 and the cut starts at -800,
  // the scene's left edge.
  const within = (middle: number, length: number, edge: number) =>
    Math.min(edge - length / 2, Math.max(length / 2 - edge, middle)) - length / 2
  return [within(x, width, 800), within(y, height, 450), width, height]
}

export const makePictures = async (films: ReadonlyMap<string, Film>, folder: string) => {
  // Starting from nothing removes pictures whose subject is gone; with force, a folder that
  // doesn't exist yet is no error.
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })

  const drawings: Drawing[] = []
  const draw = (name: string, ratio: Ratio, box: Box, art: string) =>
    widths[ratio].forEach((width, i) => {
      // The first width keeps the plain name and the second gets '-large'. Square has one width
      // and so never a large file.
      drawings.push({ name: `${name}-${ratio}${i ? '-large' : ''}`, box, art, width })
    })
  const drawSmall = (name: string, art: string) => {
    drawings.push({ name: `${name}-square`, box: small, art, width: 400 })
  }
  const drawCovers = (name: string, cover: string, sides = '') => {
    for (const ratio of Object.keys(covers) as Ratio[])
      draw(name, ratio, covers[ratio], ratio === 'horizontal' ? cover + sides : cover)
  }

  for (const [slug, film] of films) drawCovers(`film-${slug}`, film.cover, film.coverSides)
  for (const { slug, cover } of channels) drawCovers(`channel-${slug}`, cover)
  for (const { slug, cover, episodes } of series) {
    drawCovers(`series-${slug}`, cover)
    for (const { slug, film, scene, part, look } of episodes) {
      // An episode borrows a moment from a film's scene, as if the scene lasted 12 seconds: part
      // 0.5 is drawn at second 6. A wrong film or scene name stops the run with an error.
      const art = films.get(film)?.scenes[scene]?.(part * 12, part)
      if (!art) throw new Error(`The episode ${slug} needs the scene ${scene} of ${film}`)
      draw(`episode-${slug}`, 'horizontal', cutAround(look ?? [0, 0], look ? 0.7 : 1, 'horizontal'), art)
    }
  }
  for (const [slug, film] of films) {
    for (const [name, scene] of Object.entries(film.scenes)) {
      // Scenes without an entry in stills are shown whole at part 0.6, which is second 4.2.
      const { look, size, part = 0.6 } = stills[slug]?.[name] ?? { look: [0, 0], size: 1 }
      for (const ratio of Object.keys(covers) as Ratio[])
        draw(`scene-${slug}-${name}`, ratio, cutAround(look, size, ratio), scene(part * 7, part))
    }
  }
  for (const [name, [background, disc, art]] of Object.entries(boxes)) {
    for (const ratio of Object.keys(boxCovers) as Ratio[])
      draw(
        `box-${name}`,
        ratio,
        boxCovers[ratio],
        rect(-200, -200, 400, 400, background) + circle(0, 0, 84, disc) + art,
      )
  }
  for (const [name, [disc, art]] of Object.entries(genres)) drawSmall(`genre-${name}`, circle(0, 0, 98, disc) + art)
  for (const [name, art] of Object.entries(genreIcons)) {
    const pen = 'fill="none" stroke="#000" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"'
    // Stretches the box of 24 to 192 and moves it to run from -96 to 96, leaving 4 free on each
    // side.
    drawSmall(`icon-${name}`, `<g transform="translate(-96 -96) scale(8)" ${pen}>${art}</g>`)
  }
  Object.entries(words).forEach(([word, art], i) => {
    const background = wordColours[i % wordColours.length] ?? '#fff'
    drawSmall(`word-${word}`, rect(-100, -100, 200, 200, background) + art)
  })
  avatars.forEach(([background, look], i) => {
    // The figure's origin lies far below the box's edge at 100, so only its upper part shows, from
    // about -336 to -180 in its own units.
    drawSmall(`avatar-${i + 1}`, rect(-100, -100, 200, 200, background) + at(0, 330, person(look), 1.28))
  })
  await paintAll(drawings, folder)

  // Picks the texts alone, which keeps the long strings of art out of the index.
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
  }
  writeFileSync(join(folder, 'index.json'), `${JSON.stringify(index, null, 2)}\n`)
}
