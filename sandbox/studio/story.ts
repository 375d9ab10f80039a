/**
 * Describes a story in English and Persian and writes timed cues as subtitles. Cues count in
 * seconds; they are numbered from 1, their times are written out, and the two formats differ only
 * in the heading and in the mark before the thousandths.
 */
interface Line {
  readonly en: string
  readonly fa: string
  /** Names the picture that starts with this line. */
  readonly scene?: string
}

export interface Story {
  readonly slug: string
  readonly title: string
  readonly titleFa: string
  readonly level: 'A1' | 'A2' | 'B1' | 'B2'
  readonly description: string
  readonly descriptionFa: string
  readonly lines: readonly Line[]
}

export interface Cue {
  readonly start: number
  readonly end: number
  readonly en: string
  readonly fa: string
  /** How many seconds after the English line the Persian one comes and goes. */
  readonly faDelay?: number
}

const clock = (seconds: number, point: string) => {
  // Rounds once, before the parts are split, so that 59.9996 becomes 00:01:00.000 and never shows
  // 60 seconds.
  const thousandths = Math.round(seconds * 1000)
  const part = (size: number, of: number, length = 2) =>
    String(Math.floor(thousandths / size) % of).padStart(length, '0')
  return `${part(3_600_000, 100)}:${part(60_000, 60)}:${part(1000, 60)}${point}${part(1, 1000, 3)}`
}

const blocks = (cues: readonly Cue[], language: 'en' | 'fa', point: string) =>
  cues
    .map((cue, i) => {
      // Moves both ends, so a Persian line stays as long as its cue.
      const delay = language === 'fa' ? (cue.faDelay ?? 0) : 0
      const [start, end] = [cue.start, cue.end].map(time => clock(time + delay, point))
      return `${i + 1}\n${start} --> ${end}\n${cue[language]}\n`
    })
    .join('\n')

export const vtt = (cues: readonly Cue[], language: 'en' | 'fa') => `WEBVTT\n\n${blocks(cues, language, '.')}`

export const srt = (cues: readonly Cue[], language: 'en' | 'fa') => blocks(cues, language, ',')
