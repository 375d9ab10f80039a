type Note = readonly [pitch: number, from: number, length: number]

const right: readonly Note[] = [
  [659, 0, 0.12],
  [988, 0.1, 0.3],
]
const wrong: readonly Note[] = [
  [233, 0, 0.16],
  [185, 0.14, 0.3],
]

let output: AudioContext | undefined
let resting: ReturnType<typeof setTimeout> | undefined
/** In milliseconds: an open output costs battery, also when nothing is heard. */
const longestSilence = 60_000
const longestDelay = 1000

/** The two short sounds that follow an answer. */
export const answerSounds = {
  /** Browsers let a page make sounds only from a press on. */
  open(): void {
    try {
      output ??= new AudioContext()
      void output.resume().catch(() => undefined)
      clearTimeout(resting)
      resting = setTimeout(() => void output?.suspend().catch(() => undefined), longestSilence)
    } catch {
      // This device makes no sounds.
    }
  },

  play(isRight: boolean): void {
    answerSounds.open()
    const asked = performance.now()
    const begin = () => {
      // A browser that refuses sounds takes them at some later press: then nobody knows what they mean.
      if (!output || performance.now() - asked > longestDelay) return
      for (const note of isRight ? right : wrong) playNote(output, note)
    }
    void output?.resume().then(begin, () => undefined)
  },
}

function playNote(output: AudioContext, [pitch, from, length]: Note): void {
  const start = output.currentTime + from
  const tone = new OscillatorNode(output, { type: 'triangle', frequency: pitch })
  const volume = new GainNode(output, { gain: 0 })
  volume.gain.linearRampToValueAtTime(0.2, start + 0.01)
  volume.gain.exponentialRampToValueAtTime(0.001, start + length)
  tone.connect(volume).connect(output.destination)
  tone.start(start)
  tone.stop(start + length)
}
