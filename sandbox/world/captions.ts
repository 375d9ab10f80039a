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

/** Changes how the lines of a film are written. */
export type Writer = (cues: readonly Cue[]) => readonly Cue[]

export const inCapitals: Writer = cues => cues.map(cue => ({ ...cue, en: cue.en.toUpperCase() }))

/** Two lines where one would do, and each stays on while the next one is there already. */
export const crowded: Writer = cues =>
  cues.map(cue => ({ ...cue, end: cue.end + 1.4, en: inTwoLines(cue.en), fa: inTwoLines(cue.fa) }))

/** Each stands for so many lines of the story. */
const fromCinema: readonly (readonly [spoken: number, en: string, fa: string])[] = [
  [1, '"W-who ate the cake?" she asked.', 'پرسید: «ک-کیک را کی خورد؟»'],
  [
    2,
    '- "Not me," said Father. "I was washing the car."\n- "Not me," said Ali. "I was playing football."',
    '- پدر گفت: «من نه. داشتم ماشین را می‌شستم.»\n- علی گفت: «من نه. داشتم فوتبال بازی می‌کردم.»',
  ],
  [1, 'The dog said nothing, but his nose was clean.', 'سگ چیزی نگفت، اما پوزه‌اش تمیز بود.'],
  [
    3,
    "Then Ali's little sister looked at the floor. There were small brown marks from the table to the door. They followed the marks into the garden,",
    'آن‌وقت خواهر کوچک علی به زمین نگاه کرد. از میز تا در، لکه‌های کوچک قهوه‌ای بود. رد لکه‌ها را تا توی باغ گرفتند،',
  ],
  [1, '& looked behind the big apple tree.', 'و پشت درخت بزرگ سیب را نگاه کردند.'],
]

/** Two speakers in one line, a very long one, and Persian that comes a moment later. The rest is as usual. */
export const asInCinema: Writer = cues => {
  let next = 0
  const rewritten = fromCinema.flatMap(([spoken, en, fa]) => {
    const [first, last] = [cues[next], cues[next + spoken - 1]]
    next += spoken
    return first && last ? { start: first.start, end: last.end, en, fa, faDelay: 0.3 } : []
  })
  return [...rewritten, ...cues.slice(next)]
}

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
  [
    '"I finished nothing," I said, "because I need help."',
    '„Ich habe nichts geschafft“, sagte ich, „weil ich Hilfe brauche.“',
  ],
  ['The room was silent for a moment.', 'Einen Moment lang war es still im Raum.'],
  [
    'Then Reza raised his hand. "I can help you after lunch."',
    'Da hob Reza die Hand. „Ich kann dir nach dem Mittagessen helfen.“',
  ],
  ["By four o'clock, we had solved the problem together.", 'Um vier Uhr hatten wir das Problem gemeinsam gelöst.'],
  ['I learned something important that day.', 'An diesem Tag habe ich etwas Wichtiges gelernt.'],
  ['Asking for help is not weak. It saves time.', 'Um Hilfe zu bitten ist keine Schwäche. Es spart Zeit.'],
  ['The chairs came back on Tuesday,', 'Am Dienstag kamen die Stühle zurück,'],
  ['but our meetings are still five minutes long.', 'aber unsere Besprechungen dauern immer noch fünf Minuten.'],
])

export const inGerman = (cues: readonly Cue[]): readonly Cue[] =>
  cues.flatMap(cue => {
    const text = german.get(cue.en)
    return text ? { ...cue, en: text } : []
  })
