/*
 * Hands small caption files, tidy and careless, to parseSubtitle and compares the lines that come
 * back. The first tables check how times, headings and text are told apart. Later ones check what
 * is decided for a file as a whole, such as turning Persian rows or dropping repeated ones, so
 * their helpers put many cues into one file. The last tests use unreadable, very long and random
 * input.
 */
import { expect, it } from 'vitest'
import { seededRandom } from '../../testing/seededRandom.ts'
import { parseSubtitle } from './parseSubtitle.ts'

type Line = [start: number, end: number, text: string]

const read = (file: string) => parseSubtitle(file).map(({ start, end, text }): Line => [start, end, text])

const hi: Line = [1, 2, 'Hi']
const bye: Line = [3, 4, 'Bye']

// Digits after the seconds count as milliseconds: "1,5" is 1 + 5/1000 = 1.005. 100 hours give 100
// * 3600 + 1 = 360001. An arrow without times on both sides starts no cue: before the first cue it
// is passed over, later it stays in the text.
it.each<[string, string, Line[]]>([
  ['one digit and a full stop', '1\n00:00:01,5 --> 00:00:02.250\nHi', [[1.005, 2.25, 'Hi']]],
  ['no number', '00:00:01,000 --> 00:00:02,000\nHi', [hi]],
  ['a place on the screen', '1\n00:00:01,000 --> 00:00:02,000 X1:10 Y1:20\nHi', [hi]],
  ['no spaces at the arrow', '1\n00:00:01,000-->00:00:02,000\nHi', [hi]],
  ['short arrows', '1\n00:00:01,000 -> 00:00:02,000\nHi', [hi]],
  ['tabs at the arrow', '1\n00:00:01,000\t-->\t00:00:02,000\nHi', [hi]],
  ['blanks in its times', '1\n00: 01: 04,500 --> 00 : 01 : 05 , 250\nHi', [[64.5, 65.25, 'Hi']]],
  ['short hours', '1\n0:00:01,000 --> 0:00:02,000\nHi', [hi]],
  ['100 hours', '1\n100:00:01,000 --> 100:00:02,000\nHi', [[360001, 360002, 'Hi']]],
  ['no milliseconds', '1\n00:00:01 --> 00:00:02\nHi', [hi]],
  ['a colon before the milliseconds', '1\n00:00:01:000 --> 00:00:02:000\nHi', [hi]],
  ['short times', 'WEBVTT\n\n00:01.500 --> 00:03.000\nHi', [[1.5, 3, 'Hi']]],
  ['settings', 'WEBVTT\n\n00:01.000 --> 00:02.000 align:start line:0%\n<v Mina>Hi</v>', [hi]],
  ['a cue right below the header', 'WEBVTT\n00:01.000 --> 00:02.000\nHi', [hi]],
  ['a header and nothing else', 'WEBVTT - later', []],
  ['stray lines and arrows', 'hello\n\n--> \n\n00:00:01,000 --> 00:00:02,000\nHi --> there', [[1, 2, 'Hi --> there']]],
])('reads a file with %s', (_, file, lines) => {
  expect(read(file)).toEqual(lines)
})

const [one, two] = ['00:00:01,000 --> 00:00:02,000', '00:00:03,000 --> 00:00:04,000']

// A heading goes when two of its three signs hold, so "12" stays as text while the "2" below it is
// dropped. An end before its start, or over 60 seconds after it, becomes the next start, here 3.
// The replace changes only the first "01", so that cue runs from 2 to 2: it must be dropped before
// ends are mended, or it would last until 3.
it.each<[string, string, Line[]]>([
  ['no empty line between cues', `1\n${one}\nHi\n2\n${two}\nBye`, [hi, bye]],
  ['neither empty lines nor numbers', `${one}\nHi\n${two}\nBye`, [hi, bye]],
  ['a space in the empty line', `1\n${one}\nHi\n \n2\n${two}\nBye`, [hi, bye]],
  ['an empty line after every line', `1\n\n${one}\n\nHi\n\n2\n\n${two}\n\nBye\n\n`, [hi, bye]],
  ['an empty line inside a cue', `1\n${one}\nHi\n\nthere\n\n2\n${two}\nBye`, [[1, 2, 'Hi there'], bye]],
  ['a number as its text', `1\n${one}\n12\n\n2\n${two}\nBye`, [[1, 2, '12'], bye]],
  ['numbers in Persian', `۱\n${one}\nHi\n\n۲\n${two}\nBye`, [hi, bye]],
  ['names', `WEBVTT\n\nintro\n${one}\nHi\n\nthe end\n${two}\nBye`, [hi, bye]],
  [
    'notes, styles and regions',
    `WEBVTT\n\nSTYLE\n::cue {}\n\n${one}\nHi\n\nNOTE a\nb\n\nREGION\nid:1\n\n2\n${two}\nBye\n\nNOTE\nend`,
    [hi, bye],
  ],
  ['two cues at the same time', `${two}\nBye\n\n${one}\nHi\n\n${one}\nthere`, [[1, 2, 'Hi there'], bye]],
  ['a cue that is there twice', `${one}\nHi\n\n${one}\nHi`, [hi]],
  ['an end before its start', `00:00:01,000 --> 00:00:00,500\nHi\n\n${two}\nBye`, [[1, 3, 'Hi'], bye]],
  ['an end hours too late', `00:00:01,000 --> 02:00:02,000\nHi\n\n${two}\nBye`, [[1, 3, 'Hi'], bye]],
  ['a cue of music only', `${one}\nHi\n\n${one.replace('01', '02')}\n- ([MUSIC])\n\n${two}\nBye`, [hi, bye]],
  ['marks that nobody sees', `${one}\nHi\n\n${one.replace('01', '02')}\n\u202b\u200e\n\n${two}\nBye`, [hi, bye]],
  ['capital letters only', `${one}\nWHERE ARE YOU?`, [[1, 2, 'Where are you?']]],
])('loses nothing to %s', (_, file, lines) => {
  expect(read(file)).toEqual(lines)
})

/**
 * Starts lie one second apart, so no cues are joined and their order stays, though all have the
 * same end.
 */
const textsIn = (cues: readonly string[]) =>
  read(cues.map((cue, at) => `0:0${at} --> 0:09\n${cue}\n\n`).join('')).map(([, , text]) => text)

it('reads a Persian file the same when it was made for players that lay out every row from the left', () => {
  const ways = [
    ['دیر شد.', '.دیر شد'],
    ['- کجا بودی؟\n- خونه‌ی علی!', 'کجا بودی؟ -\n!خونه‌ی علی -'],
    ['<i>...و بعد رفت.</i>', '<i>.و بعد رفت...</i>'],
    ['{\\an8}گفت: «من 10:30 میام.»', '{\\an8}«.گفت: «من 10:30 میام'],
    ['_ بیا!', '!بیا _'],
    ['♪ دلم گرفته امشب...', '...دلم گرفته امشب ♪'],
    ['\u200f- چی؟!', '\u200f- چی؟!'],
    ['- Well...', '- Well...'],
  ]
  // A column is read as one file, since the order is judged from all its rows together. In the
  // second one, five rows begin with a closing mark and none ends with one.
  const [right, fromLeft] = [0, 1].map(way => textsIn(ways.map(row => row[way] ?? '')))
  expect(right?.slice(0, 3)).toEqual(['دیر شد.', '- کجا بودی؟ - خونه‌ی علی!', '...و بعد رفت.'])
  expect(fromLeft).toEqual(right)
})

// For the slip, one misplaced full stop counts 1 and two ellipses at the ends of rows count -2, so
// nothing moves. Sixty rows without marks count 0, so a single "!" decides. Dashes alone move if
// over a tenth of them follow a finished sentence: here one of three does.
it.each([
  ['nothing in a clip without full stops', ['- سلام', '...و بعد رفت'], ['- سلام', '...و بعد رفت']],
  ['nothing for a slip', ['سلام...', 'نه...', '.دیر شد'], ['سلام...', 'نه...', '.دیر شد']],
  ['what few marks there are', ['چی شد\n'.repeat(60), '!نه'], ['چی شد '.repeat(60).trim(), 'نه!']],
  ['no row that is right already', ['.دیر شد', '!نه', 'بیا، علی.'], ['دیر شد.', 'نه!', 'بیا، علی.']],
  ['dashes alone', ['سلام -\nخوبی؟ -', 'بیا -', 'خب —'], ['- سلام - خوبی؟', '- بیا', 'خب —']],
  ['no dash of somebody who breaks off', ['من داشتم -', 'چی؟'], ['من داشتم -', 'چی؟']],
  ['no dashes where they come first', ['.دیر شد', '- .سلام', '- چی؟'], ['دیر شد.', '- سلام.', '- چی؟']],
])('moves %s', (_, cues, texts) => {
  expect(textsIn(cues)).toEqual(texts)
})

const rolling = (cues: readonly string[]) =>
  read(cues.map((cue, at) => `0:0${at} --> 0:0${at + 1}\n${cue}\n\n`).join('')).map(line => line.join(' '))

it('shows each row of rolling captions once, but twice what is said twice', () => {
  const plain = [
    'the night train',
    'the night train\ngoes',
    'goes\ngoes',
    'goes',
    ' \nto the sea',
    'to the sea\nnow',
    'now\ngo',
  ]
  // The cue from 3 to 4 adds nothing, so it only moves the end of the line before it from 3 to 4.
  // In the cue from 2 to 3 the upper "goes" is the repeat and the lower one is new.
  const lines = ['0 1 the night train', '1 2 goes', '2 4 goes', '4 5 to the sea', '5 6 now', '6 7 go']
  expect(rolling(plain)).toEqual(lines)
  expect(rolling(plain.map(cue => cue.replace(/\w+$/, '<0:01.5><c>$&</c>')))).toEqual(lines)
  expect(rolling(['one', 'one\ntwo', 'one\ntwo\nthree', 'two\nthree\nfour'])).toEqual([
    '0 1 one',
    '1 2 two',
    '2 3 three',
    '3 4 four',
  ])
})

it('shows each row of rolling captions once where every one comes after a pause', () => {
  const words = ['moo', 'moo', 'very good', 'woof']
  // The second cue lasts 10 milliseconds; a mere repeat counts as rolling only below 50. The blank
  // row on top of the first cue marks its words as new, which keeps the second "moo".
  const cues = words.map(
    (row, at) => `0:0${at}.2 --> 0:0${at}.900\n \n${row}\n\n0:0${at}.900 --> 0:0${at}.910\n${row}\n \n\n`,
  )
  expect(read(cues.join('')).map(([, , text]) => text)).toEqual(words)
})

const verse = ['Row row\nyour boat', 'your boat\ndown', 'the stream', 'life is', 'a dream']

/**
 * Three of the five cues with new words roll, which would be enough. What saves this song is that
 * one cue begins with two new rows, while none rolls on from a single row.
 */
const nextRowToo = ['Row row\nyour boat', 'your boat\ndown', 'down\nthe', 'the\nstream', 'stream']

it.each([
  ['a song whose rows repeat', [...verse, ...verse, ...verse]],
  ['a song that shows the next row, too', ['♪', ...nextRowToo]],
  [
    'a lesson that says each word twice',
    ['Cow', 'Cow\nA cow says moo', 'Dog', 'Dog\nA dog barks', 'Cat', 'Cat\nA cat'],
  ],
])('leaves %s as it is', (_, cues) => {
  expect(rolling(cues)).toEqual(cues.map((cue, at) => `${at} ${at + 1} ${cue.replace('\n', ' ')}`))
})

const early = '00:00:00,000 --> 00:00:00,500'

// Either part becomes one cue of more than 1000 characters: blocks without arrows stay text of the
// first cue, and cues with the same times are joined.
it.each([
  ['arrows are missing', `${early}\nAnd\n\n${`${early.replace('-->', '')}\nso on\n\n`.repeat(100)}`],
  ['times are all the same', Array.from({ length: 200 }, (_, i) => `${early}\nline ${i}\n\n`).join('')],
])('does not take a part of the file whose %s for one long line', (_, part) => {
  const lines = parseSubtitle(`${part}${one}\nHi\n\n${two}\nBye`)
  // Lines are numbered after the long one is dropped, so the index still begins at 0.
  expect(lines.map(({ index, text }) => `${index} ${text}`)).toEqual(['0 Hi', '1 Bye'])
})

// Only a lone \r is turned into \n before reading. The other two contain \n already, and their \r
// counts as a blank.
it.each(['\r\n', '\r', '\r\r\n'])('reads files with %j at the end of their lines', lineEnd => {
  expect(read(`1\n${one}\nHi\n\n2\n${two}\nBye\n`.replaceAll('\n', lineEnd))).toEqual([hi, bye])
})

// Two of these hold an arrow, but without a time on both sides. A bare WebVTT header gives an
// empty list instead of failing.
it.each(['', '<!doctype html><!-- 12 --> <p>Please sign in</p>', '{"status":false}', '\0\u0001--> PNG'])(
  'does not take %j for a subtitle',
  file => {
    expect(() => parseSubtitle(file)).toThrow('no captions')
  },
)

// A pattern that backtracks could take minutes on some 200,000 characters of one mark. The limit
// is for all the files together.
it('is not held up by a file of nothing but marks', () => {
  const start = performance.now()
  for (const mark of ['{', '<a', '/a', '\\a', '[ ', ',', '&#1', ' \n', '\n1', 'AM ', '1:', '\n\nNOTE ']) {
    parseSubtitle(`${one}\n${mark.repeat(200_000 / mark.length)}\n${two}\nBye`)
  }
  expect(performance.now() - start).toBeLessThan(5000)
})

// The fixed seed makes the same 2000 files in each run, so a failure can be repeated. Only texts
// are compared, since an end of 0 is replaced while reading.
it('shows every word in its order, however carelessly a file is written', () => {
  const random = seededRandom(11)
  const pick = (...choices: string[]) => choices[random(choices.length)] ?? ''
  for (let round = 0; round < 2000; round++) {
    const spoken = Array.from({ length: 6 }, (_, i) => `word${i}`)
    const cues = spoken.map((word, i) => {
      const number = pick('', `${i + 1}\n`, ` ${i + 1} \n`)
      const start = pick(`00:00:0${i},000`, `0:0${i}`, `00:0${i}.0`, `100:00:0${i}`).replace('100', '00')
      const end = pick('00:00:09,000', '0:09', '00:00:00,000')
      const text = pick(word, `<i>${word}</i>`, `{\\an8}${word}`, `${word}\n\n`, `[MUSIC] ${word}`)
      return `${number}${start}${pick(' --> ', '-->', '\t-->  ')}${end}${pick('', ' line:0')}\n${text}${pick('\n', '\n\n', '\n \n')}`
    })
    const file = pick('', 'WEBVTT\n\n', '\ufeff') + cues.join('')
    expect(
      read(file).map(([, , text]) => text),
      file,
    ).toEqual(spoken)
  }
})
