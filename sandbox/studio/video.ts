import { execFile, execFileSync } from 'node:child_process'
import { mkdirSync, readdirSync, statSync, writeFileSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'

export const fps = 12
const segmentSeconds = 6

const qualities = [
  { height: 720, width: 1280, crf: 33, codec: 'avc1.4d401f' },
  { height: 480, width: 854, crf: 34, codec: 'avc1.4d401e' },
  { height: 360, width: 640, crf: 35, codec: 'avc1.4d401e' },
]

/** Evens out the voice and brings it to the loudness people expect. */
const voice =
  'highpass=f=70,acompressor=threshold=-22dB:ratio=3:attack=4:release=90,loudnorm=I=-17:TP=-1.5:LRA=7,aresample=32000'

const run = promisify(execFile)

/** Draws all frames as PNG files, as many at once as there are cores. */
export const renderFrames = async (count: number, draw: (seconds: number) => string, folder: string) => {
  mkdirSync(folder, { recursive: true })
  let next = 0
  const work = async () => {
    while (next < count) {
      const i = next++
      const file = join(folder, String(i).padStart(5, '0'))
      writeFileSync(
        `${file}.svg`,
        `<svg xmlns="http://www.w3.org/2000/svg" width="1280" height="720" viewBox="-800 -450 1600 900">${draw(i / fps)}</svg>`,
      )
      await run('rsvg-convert', [`${file}.svg`, '-o', `${file}.png`])
    }
  }
  await Promise.all(Array.from({ length: availableParallelism() }, work))
}

/** Every quality carries its own sound, so that each one can be saved alone. */
export const encode = (frames: string, sound: string, target: string) => {
  const outputs = qualities.flatMap(({ height, width, crf }, i) => {
    const folder = join(target, `${height}p`)
    mkdirSync(folder, { recursive: true })
    return [
      ...['-map', `[v${i}]`, '-map', `[a${i}]`],
      ...['-c:v', 'libx264', '-profile:v', 'main', '-preset', 'veryslow'],
      ...['-tune', 'animation', '-crf', String(crf), '-pix_fmt', 'yuv420p'],
      ...['-level', height > 480 ? '3.1' : '3.0', '-s', `${width}x${height}`],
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
  writeFileSync(join(target, 'master.m3u8'), masterPlaylist(target))
}

const masterPlaylist = (target: string) => {
  const variants = qualities.map(({ height, width, codec }) => {
    const folder = join(target, `${height}p`)
    const sizes = readdirSync(folder)
      .filter(name => name.endsWith('.ts'))
      .map(name => statSync(join(folder, name)).size)
    const peak = (Math.max(...sizes) * 8) / segmentSeconds
    return `#EXT-X-STREAM-INF:BANDWIDTH=${Math.ceil(peak / 1000) * 1000},RESOLUTION=${width}x${height},FRAME-RATE=${fps}.000,CODECS="${codec},mp4a.40.2"\n${height}p/video.m3u8\n`
  })
  return `#EXTM3U\n#EXT-X-VERSION:3\n#EXT-X-INDEPENDENT-SEGMENTS\n${variants.reverse().join('')}`
}
