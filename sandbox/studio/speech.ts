/*
 * Gives a story its sound: speech from Festival, computed notes, and one WAV file that holds them
 * together. A single run of a script writes a file for each line, and these are read back as
 * samples between -1 and 1, the same form in which notes are made. Sounds are then added at their
 * start times, given in seconds. They must all have the shared sample rate, since nothing here
 * converts it.
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Story } from './story.ts'

export const sampleRate = 32000

/** Lower levels are read more slowly. */
const pace = { A1: 0.68, A2: 0.72, B1: 0.76, B2: 0.8 }

/** Reads every line aloud with Festival's "slt" voice, one sound per line. */
export const speak = (story: Story, folder: string): Float32Array[] => {
  mkdirSync(folder, { recursive: true })
  const file = (i: number) => join(folder, `${i}.wav`)
  const says = story.lines.map(({ en }, i) => {
    // A double quote would end the string in the script too early.
    const text = en.replaceAll('"', '').replaceAll('’', "'")
    return `(utt.save.wave (utt.synth (Utterance Text "${text}")) "${file(i)}" 'riff)`
  })
  const script = join(folder, 'say.scm')
  writeFileSync(
    script,
    `(voice_cmu_us_slt_arctic_hts)
(set! hts_engine_params (append hts_engine_params '(("-r" ${pace[story.level]}))))
${says.join('\n')}`,
  )
  // Waits until Festival has ended, so the files are there when they are read.
  execFileSync('festival', ['-b', script])
  return story.lines.map((_, i) => trimSilence(readWav(file(i))))
}

const readWav = (file: string) => {
  const bytes = readFileSync(file)
  // Skips the word "data" and the four bytes of length after it: found at 36, the samples begin at
  // 44.
  const start = bytes.indexOf('data') + 8
  return Float32Array.from({ length: (bytes.length - start) >> 1 }, (_, i) => bytes.readInt16LE(start + i * 2) / 32768)
}

const trimSilence = (sound: Float32Array) => {
  const loud = (value: number) => Math.abs(value) > 0.012
  // Keeps 1280 samples on either side, so that soft beginnings and endings are not cut off.
  const margin = sampleRate * 0.04
  const first = sound.findIndex(loud)
  const last = sound.findLastIndex(loud)
  return sound.slice(Math.max(0, first - margin), last + margin)
}

/** A few plucked notes, like those of a thumb piano. */
export const melody = (notes: readonly number[], step: number) => {
  const sound = new Float32Array(Math.ceil((notes.length * step + 1.6) * sampleRate))
  notes.forEach((note, i) => {
    const start = Math.round(i * step * sampleRate)
    // Notes count semitones from 440 Hz: 12 gives 880, -12 gives 220.
    const turn = (2 * Math.PI * 440 * 2 ** (note / 12)) / sampleRate
    for (let n = 0; start + n < sound.length; n++) {
      const age = n / sampleRate
      const attack = Math.min(1, age / 0.006)
      const tone =
        Math.sin(turn * n) * Math.exp(-age * 3.2) +
        Math.sin(turn * 2 * n) * 0.25 * Math.exp(-age * 6) +
        Math.sin(turn * 5.4 * n) * 0.08 * Math.exp(-age * 22)
      // Adds, because earlier notes are still ringing.
      sound[start + n] = (sound[start + n] ?? 0) + tone * attack * 0.16
    }
  })
  return sound
}

/** Lays sounds over each other and writes them as one WAV file. */
export const mix = (
  sounds: readonly { readonly start: number; readonly sound: Float32Array }[],
  duration: number,
  file: string,
) => {
  const track = new Float32Array(Math.ceil(duration * sampleRate))
  for (const { start, sound } of sounds) {
    const offset = Math.round(start * sampleRate)
    // Cuts what would run past the end; a sound that starts after it becomes empty.
    const part = sound.subarray(0, Math.max(0, track.length - offset))
    part.forEach((value, i) => {
      track[offset + i] = (track[offset + i] ?? 0) + value
    })
  }
  const bytes = Buffer.alloc(44 + track.length * 2)
  bytes.write('RIFF', 0)
  bytes.writeUInt32LE(bytes.length - 8, 4)
  bytes.write('WAVEfmt ', 8)
  bytes.writeUInt32LE(16, 16)
  bytes.writeUInt16LE(1, 20)
  bytes.writeUInt16LE(1, 22)
  bytes.writeUInt32LE(sampleRate, 24)
  bytes.writeUInt32LE(sampleRate * 2, 28)
  bytes.writeUInt16LE(2, 32)
  bytes.writeUInt16LE(16, 34)
  bytes.write('data', 36)
  bytes.writeUInt32LE(track.length * 2, 40)
  track.forEach((value, i) => {
    // Sounds that overlap can add up to more than 1, which would not fit into 16 bits.
    const level = Math.max(-1, Math.min(1, value))
    bytes.writeInt16LE(Math.round(level * 32767), 44 + i * 2)
  })
  writeFileSync(file, bytes)
}
