import { execFile, execFileSync } from 'node:child_process'
import { mkdirSync, readdirSync, statSync, writeFileSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'

export const fps = 12
const segmentSeconds = 6

/** Each is named after its shorter side. */
const qualities = [
  { lines: 720, crf: 33, codec: 'avc1.4d401f' },
  { lines: 480, crf: 34, codec: 'avc1.4d401e' },
  { lines: 360, crf: 35, codec: 'avc1.4d401e' },
]

/** Width and height in relation to each other. */
export type Shape = readonly [width: number, height: number]
export const wide: Shape = [16, 9]

function sizeOf(lines: number, [width, height]: Shape): readonly number[] {
  // Codecs want even numbers.
  const scale = (side: number) => 2 * Math.round((lines * side) / Math.min(width, height) / 2)
  return [scale(width), scale(height)]
}

/** Evens out the voice and brings it to the loudness people expect. */
const voice =
  'highpass=f=70,acompressor=threshold=-22dB:ratio=3:attack=4:release=90,loudnorm=I=-17:TP=-1.5:LRA=7,aresample=32000'

const run = promisify(execFile)

/** Draws all frames as PNG files, as many at once as there are cores. Each drawing is 900 units high. */
export const renderFrames = async (
  count: number,
  draw: (seconds: number) => string,
  folder: string,
  shape: Shape = wide,
) => {
  const [width = 0, height = 0] = sizeOf(720, shape)
  const units = (900 * width) / height
  mkdirSync(folder, { recursive: true })
  let next = 0
  const work = async () => {
    while (next < count) {
      const i = next++
      const file = join(folder, String(i).padStart(5, '0'))
      writeFileSync(
        `${file}.svg`,
        `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${-units / 2} -450 ${units} 900">${draw(i / fps)}</svg>`,
      )
      await run('rsvg-convert', [`${file}.svg`, '-o', `${file}.png`])
    }
  }
  await Promise.all(Array.from({ length: availableParallelism() }, work))
}

/** Every quality carries its own sound, so that each one can be saved alone. */
export const encode = (frames: string, sound: string, target: string, shape: Shape = wide) => {
  const outputs = qualities.flatMap(({ lines, crf }, i) => {
    const folder = join(target, `${lines}p`)
    mkdirSync(folder, { recursive: true })
    return [
      ...['-map', `[v${i}]`, '-map', `[a${i}]`],
      ...['-c:v', 'libx264', '-profile:v', 'main', '-preset', 'veryslow'],
      ...['-tune', 'animation', '-crf', String(crf), '-pix_fmt', 'yuv420p'],
      ...['-level', lines > 480 ? '3.1' : '3.0', '-s', sizeOf(lines, shape).join('x')],
      // Frames that wait for later ones would shift the picture against the subtitles.
      ...['-bf', '0', '-g', String(fps * segmentSeconds), '-sc_threshold', '0'],
      ...['-c:a', 'aac', '-b:a', '32k', '-ac', '1'],
      ...['-f', 'hls', '-hls_time', String(segmentSeconds)],
      ...['-hls_playlist_type', 'vod', '-hls_segment_filename'],
      ...[join(folder, '%03d.ts'), join(folder, 'video.m3u8')],
    ]
  })
  const each = (name: string) => qualities.map((_, i) => `[${name}${i}]`).join('')
  const filters = [`[0:v]split=${qualities.length}${each('v')}`, `[1:a]${voice},asplit=${qualities.length}${each('a')}`]
  execFileSync('ffmpeg', [
    ...['-v', 'error', '-y', '-framerate', String(fps)],
    // The encoder puts one sound frame of silence first; without this the film would start with a gap.
    ...['-i', join(frames, '%05d.png'), '-itsoffset', '0.032', '-i', sound],
    ...['-filter_complex', filters.join(';')],
    ...outputs,
  ])
  writeFileSync(join(target, 'master.m3u8'), masterPlaylist(target, shape))
}

const masterPlaylist = (target: string, shape: Shape) => {
  const variants = qualities.map(({ lines, codec }) => {
    const folder = join(target, `${lines}p`)
    const sizes = readdirSync(folder)
      .filter(name => name.endsWith('.ts'))
      .map(name => statSync(join(folder, name)).size)
    const peak = (Math.max(...sizes) * 8) / segmentSeconds
    return `#EXT-X-STREAM-INF:BANDWIDTH=${Math.ceil(peak / 1000) * 1000},RESOLUTION=${sizeOf(lines, shape).join('x')},FRAME-RATE=${fps}.000,CODECS="${codec},mp4a.40.2"\n${lines}p/video.m3u8\n`
  })
  return `#EXTM3U\n#EXT-X-VERSION:3\n#EXT-X-INDEPENDENT-SEGMENTS\n${variants.reverse().join('')}`
}
