import type { Cue } from '../studio/story.ts'

/** A subtitle file as a film offers it. */
export interface Captions {
  readonly language: string
  readonly label: string
  /** Its name, without what tells the format. */
  readonly file: string
}

export const usualCaptions: readonly Captions[] = [
  { language: 'en', label: 'English', file: 'en' },
  { language: 'fa', label: 'فارسی', file: 'fa' },
]

/** Longer codes, one without a label, and one whose file was never sent. */
export const fourLanguages: readonly Captions[] = [
  { language: 'eng', label: 'English', file: 'en' },
  { language: 'per', label: '', file: 'fa' },
  { language: 'deu', label: 'Deutsch', file: 'de' },
  { language: 'ara', label: 'العربية', file: 'ar' },
]

export const inCapitals = (cue: Cue): Cue => ({ ...cue, en: cue.en.toUpperCase() })

/** Two lines where one would do, and each stays on while the next one is there already. */
export const crowded = (cue: Cue): Cue => ({
  ...cue,
  end: cue.end + 1.4,
  en: inTwoLines(cue.en),
  fa: inTwoLines(cue.fa),
})

function inTwoLines(text: string): string {
  const middle = text.indexOf(' ', text.length / 2)
  return middle === -1 ? text : `${text.slice(0, middle)}\n${text.slice(middle + 1)}`
}

/** By the English lines. */
const german = new Map([
  ['Every Monday at nine, our team had a meeting.', 'Jeden Montag um neun hatte unser Team eine Besprechung.'],
  ['It was always long, and nobody enjoyed it.', 'Sie war immer lang, und niemand mochte sie.'],
  [
    'One day, we had a new manager, and all the chairs were gone.',
    'Eines Tages hatten wir eine neue Chefin, und alle Stühle waren weg.',
  ],
  [
    '"Today we stand," said Leila. "Each of you has one minute.',
    '„Heute stehen wir“, sagte Leila. „Jeder hat eine Minute.',
  ],
  ['Tell us one thing that you finished,', 'Sagt uns eine Sache, die ihr geschafft habt,'],
  ['and one thing that you need."', 'und eine, die ihr braucht.“'],
  [
    'Reza went first. "I finished the report. I need a quiet room."',
    'Reza fing an. „Der Bericht ist fertig. Ich brauche einen ruhigen Raum.“',
  ],
  ['Then it was my turn, and I was nervous.', 'Dann war ich dran, und ich war nervös.'],
])

export const inGerman = (cues: readonly Cue[]): readonly Cue[] =>
  cues.flatMap(cue => {
    const text = german.get(cue.en)
    return text ? { ...cue, en: text } : []
  })
