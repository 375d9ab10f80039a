/*
 * Turns a story and its drawn scenes into a folder with the encoded film, subtitles in two
 * languages and a story.json. Speech is made first, because the length of the spoken lines sets
 * all other times. `timeline` turns those lengths into cues, shots and camera views; the sound is
 * mixed at the cue starts, and `drawAt` answers what the picture looks like at a given second.
 * Sound and frames are kept in a temporary folder until they have been encoded.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { basename, join } from 'node:path'
import { cream, teal } from './art/colors.ts'
import { at, ease, fade, type Point, rect } from './art/svg.ts'
import type { Film, Scene } from './scenes/cast.ts'
import { melody, mix, sampleRate, speak } from './speech.ts'
import { stills } from './stills.ts'
import { type Cue, type Story, srt, vtt } from './story.ts'
import { encode, fps, renderFrames, type Shape, wide } from './video.ts'

const titleSeconds = 3.2
const endSeconds = 2.4
const fadeSeconds = 0.4

/**
 * Seconds that a view has to last before a new line may change it.
 */
const closerAfter = 7.5
const whole = { x: 0, y: 0, size: 1 }

interface Shot {
  readonly scene: Scene
  readonly start: number
}

/**
 * `x` and `y` are the point in the middle of the picture and `size` the share of the scene that is
 * visible, so a smaller number looks closer.
 */
interface View {
  readonly start: number
  readonly x: number
  readonly y: number
  readonly size: number
}

/**
 * Places the spoken lines one after the other, with a breath between them. A clip in another shape begins without a
 * title and looks only at the middle of things, since it has no room for a whole scene.
 */
const timeline = (story: Story, film: Film, spoken: readonly Float32Array[], isClip: boolean) => {
  const shots: Shot[] = isClip ? [] : [{ scene: titleCard(story, film), start: 0 }]
  const views: View[] = isClip ? [] : [{ ...whole, start: 0 }]
  let closeUp: Point | undefined
  let now = isClip ? 1 : titleSeconds
  const cues = story.lines.map((line, i): Cue => {
    const scene = line.scene ? film.scenes[line.scene] : undefined
    if (line.scene && !scene) throw new Error(`${story.slug} has no scene "${line.scene}"`)
    if (scene) {
      // The first shot has to start at 0 even though a clip's first line waits until second 1;
      // otherwise there would be nothing to draw before it. Later shots start 0.1 seconds ahead.
      const start = shots.length ? now - 0.1 : 0
      const { look: [x, y] = [0, 0], size = 1 } = stills[story.slug]?.[line.scene ?? ''] ?? {}
      closeUp = isClip ? undefined : film.close?.[line.scene ?? '']
      shots.push({ scene, start })
      views.push({ ...(isClip ? { x, y, size } : whole), start })
      now += 0.5
    } else if (closeUp && now - (views.at(-1)?.start ?? 0) > closerAfter) {
      // Alternates: a full view moves to the close-up, a close one goes back to the whole scene.
      const [x, y] = views.at(-1)?.size === 1 ? closeUp : [0, 0]
      views.push({ x, y, size: x || y ? 0.66 : 1, start: now - 0.1 })
    }
    const start = now
    // Samples divided by samples per second; a line without sound takes no time.
    const end = start + (spoken[i]?.length ?? 0) / sampleRate
    // A longer pause follows the end of a sentence, also when a closing quote comes after the
    // mark, and a short one follows a comma.
    now = end + (/[.?!:]"?$/.test(line.en) ? 0.6 : 0.22)
    return { start: tidy(start), end: tidy(end), en: line.en, fa: line.fa }
  })
  // Rounded up to a full frame, so that pictures and sound cover the same length.
  return { cues, shots, views, duration: Math.ceil((now + endSeconds) * fps) / fps }
}

const tidy = (seconds: number) => Math.round(seconds * 1000) / 1000

const titleCard =
  (story: Story, film: Film): Scene =>
  t => {
    const shown = ease(t, 0.2, 0.9)
    const width = story.title.length * 33 + 130
    return (
      at(0, -60, film.cover + (film.coverSides ?? '')) +
      fade(
        shown,
        rect(-width / 2, 268, width, 112, cream, 56) +
          `<text y="342" text-anchor="middle" font-family="Quicksand" font-weight="700" font-size="56" fill="${teal}">${story.title}</text>`,
      )
    )
  }

/** The camera cuts from view to view; pictures melt into each other. */
const drawAt = (shots: readonly Shot[], views: readonly View[], duration: number) => (now: number) => {
  const i = shots.findLastIndex(({ start }) => start <= now)
  const draw = (index: number) => {
    const shot = shots[index]
    if (!shot) return ''
    // A shot lasts until the next one starts, the last until the film ends.
    const end = shots[index + 1]?.start ?? duration
    const t = now - shot.start
    // While a shot fades out, `now` is already past its end. Looking up the view just before the
    // end keeps the old picture from jumping to the camera of the new one.
    const view = views.findLast(({ start }) => start <= Math.min(now, end - 0.01)) ?? whole
    // A view at x = 100 with size 0.66 is enlarged about 1.52 times and shifted by -152, which
    // brings that point to 0.
    return at(
      -view.x / view.size,
      -view.y / view.size,
      shot.scene(t, Math.min(1, t / (end - shot.start))),
      1 / view.size,
    )
  }
  const age = now - (shots[i]?.start ?? 0)
  // Both shots are drawn during the first 0.4 seconds; at an age of 0.1 the new one is a quarter
  // visible over the old one.
  return i > 0 && age < fadeSeconds ? draw(i - 1) + fade(age / fadeSeconds, draw(i)) : draw(i)
}

/**
 * A shape other than the imported `wide` is treated as a clip, without a title card. The work
 * folder is named after the last part of `target`, so two targets with the same last part can't be
 * made at the same time.
 */
export const makeFilm = async (story: Story, film: Film, target: string, shape: Shape = wide) => {
  const work = join(tmpdir(), 'studio', basename(target))
  // Leftovers of an interrupted run would otherwise mix with the new frames.
  rmSync(work, { recursive: true, force: true })

  const spoken = speak(story, join(work, 'speech'))
  const { cues, shots, views, duration } = timeline(story, film, spoken, shape !== wide)
  const sound = join(work, 'sound.wav')
  mix(
    [
      { start: 0.2, sound: melody([-9, -5, -2, 3, 7], 0.26) },
      ...cues.map((cue, i) => ({
        start: cue.start,
        sound: spoken[i] ?? new Float32Array(),
      })),
      { start: duration - endSeconds, sound: melody([7, 3, -2, -9], 0.24) },
    ],
    duration,
    sound,
  )
  const frames = join(work, 'frames')
  await renderFrames(Math.round(duration * fps), drawAt(shots, views, duration), frames, shape)
  // The old result is removed only after the new frames are finished, so an error in speech or
  // drawing leaves it in place.
  rmSync(target, { recursive: true, force: true })
  mkdirSync(target, { recursive: true })
  encode(frames, sound, target, shape)

  const save = (name: string, text: string) => writeFileSync(join(target, name), text)
  for (const language of ['en', 'fa'] as const) {
    save(`${language}.vtt`, vtt(cues, language))
    save(`${language}.srt`, srt(cues, language))
  }
  save('story.json', `${JSON.stringify({ duration: tidy(duration), cues }, null, 2)}\n`)
  rmSync(work, { recursive: true })
}
