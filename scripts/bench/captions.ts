/*
 * Measures three costs of captions: reading a file, finding the line for a moment, and colouring
 * words. Each measurement prepares its data first and gives only the work itself to fastest(),
 * which keeps the shortest of 60 runs. The first two read made-up films, and the results come back
 * as text beside the limits they are meant to keep.
 */
import { parse } from '@plussub/srt-vtt-parser'
import { parseSubtitle } from 'playdeck/domain/captions/parseSubtitle.ts'
import { SubtitleColoring } from 'playdeck/domain/captions/SubtitleColoring.ts'
import { SubtitleManager } from 'playdeck/domain/captions/SubtitleManager.ts'
import { seededRandom } from 'playdeck/testing/seededRandom.ts'
import SrtParser from 'srt-parser-2'
import { fastest } from './fastest.ts'

const words =
  'the night train takes a young man to his old friend, who lives by the cold sea and never sleeps; why?'.split(' ')

/** Two lines every three seconds, now and then in italics, with the line ends that most files have. */
function film(seconds: number): string {
  // A new generator with the same seed for each film, so the same length gives the same text.
  const random = seededRandom(3)
  const sentence = () => Array.from({ length: 7 }, () => words[random(words.length)]).join(' ')
  // Second 3 becomes 00:00:03,250. The hours start again after a day, which the longest film here,
  // 30,000 seconds, does not reach.
  const time = (second: number) => `${new Date(second * 1000).toISOString().slice(11, 19)},250`
  return Array.from({ length: seconds / 3 }, (_, i) => {
    const text = `${sentence()}\r\n${i % 10 ? `- ${sentence()}.` : `<i>${sentence()}!</i>`}`
    return `${i + 1}\r\n${time(i * 3)} --> ${time(i * 3 + 2)}\r\n${text}\r\n\r\n`
  }).join('')
}

function parsing(): string {
  const long = film(30_000)
  // Cuts at the last blank line within the first million characters, so that no cue is torn, then
  // lengthens the last text with dots to the exact size.
  const file = long.slice(0, long.lastIndexOf('\r\n\r\n', 1_000_000)).padEnd(1_000_000, '.')
  const other = new SrtParser()
  const works = [() => parseSubtitle(file), () => parse(file).entries, () => other.fromSrt(file)]
  const cues = works.map(work => work().length)
  // Times can be compared only if all three did the same work, so a different number of cues stops
  // the benchmark.
  if (new Set(cues).size > 1) throw new Error(`The parsers do not find the same cues: ${cues}`)
  const [own = 0, ...others] = fastest(60, works)
  const [plussub, srtParser2] = others.map(ms => `${ms.toFixed(0)} ms`)
  // With 6 ms against 8 and 20, the ratio is 0.75: it is taken to the faster of the other two.
  return (
    `${own.toFixed(0)} ms; @plussub/srt-vtt-parser ${plussub}, srt-parser-2 ${srtParser2}: ` +
    `${(own / Math.min(...others)).toFixed(2)} × the fastest (at most 1)`
  )
}

/** The cost of each of 72,000 looks at the captions: a film played once, or a clip over and over. */
function following(): string {
  const looks = 72_000
  // Parsing and loading happen here, outside the function that is timed.
  const follow = (seconds: number, step: number) => {
    const manager = new SubtitleManager()
    manager.setLines(parseSubtitle(film(seconds)), 'en')
    return () => {
      for (let look = 0; look < looks; look++) manager.moveTo((look * step) % seconds)
    }
  }
  // 72,000 steps of 0.1 seconds make 7,200 seconds: the film once, or the clip 120 times. The
  // large steps land far from the last look, and start again at the end.
  const works = [follow(7200, 0.1), follow(60, 0.1), follow(7200, 1234.5), follow(60, 12.345)]
  // From milliseconds for all looks to nanoseconds for one: 7.2 ms would be 100 ns.
  const [inFilm, inClip, filmJumps, clipJumps] = fastest(60, works).map(ms => `${((ms / looks) * 1e6).toFixed(0)} ns`)
  return `${inFilm} in a film of two hours, ${inClip} in a clip of a minute; after a jump ${filmJumps} and ${clipJumps}`
}

/** One more word among 10,000, and the line on screen looks again. */
function colouring(): string {
  const coloring = new SubtitleColoring()
  // The number behind each word makes 10,000 different keys out of the few words.
  coloring.setTokenColors(new Map(Array.from({ length: 10_000 }, (_, i) => [`${words[i % words.length]} ${i}`, '1'])))
  const [ms = 0] = fastest(60, [
    () => {
      coloring.updateTokenColor('lantern', '2')
      coloring.findSubtitleMatches('The night train takes a lantern to the cold sea.')
    },
  ])
  return `${ms.toFixed(3)} ms (at most 2)`
}

export const captionFigures = (): string[] => [
  `Parsing 1,000,000 characters of SRT: ${parsing()}`,
  `Finding the current line: ${following()}`,
  `Colouring one more word among 10,000: ${colouring()}`,
]
