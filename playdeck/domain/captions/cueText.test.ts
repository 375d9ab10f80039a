import { expect, it } from 'vitest'
import { seededRandom } from '../../testing/seededRandom.ts'
import { cleanCueText, tokenizeCueText } from './cueText.ts'

it.each([
  ['{\\an8}Hello, <i>world</i> [MUSIC]', 'Hello world', 'Hello world'],
  ['[ موسیقی ]', '', ''],
  ['(Door opens)\n- Who is it?', 'Door opens - Who is it?', 'Door opens - Who is it ?'],
  ['First\\Nsecond\\hthird', 'First second third', 'First second third'],
  ['...wait!', '...wait!', '. ..wait!'],
  ['The U.S. Army', 'The U.S. Army', 'The U.S . Army'],
  ['I <3 you', 'I <3 you', 'I 3 you'],
  ['Broken \ud83d letter 😀', 'Broken \ufffd letter 😀', 'Broken \ufffd letter 😀'],
])('reads %j', (cue, text, tokens) => {
  expect(cleanCueText(cue)).toBe(text)
  expect(tokenizeCueText(text).join(' ')).toBe(tokens)
})

/** The same rules one after the other, as slowly as they are written down. */
const slowly = {
  clean: (cue: string) =>
    withoutBraces(cue)
      .replace(/<[^>]*>/g, ' ')
      .replace(/\/[a-z]+\//gi, ' ')
      .replaceAll('\\h', ' ')
      .replace(/\\[a-z]+\\/gi, ' ')
      .replace(/\\\\n|\\\\r|\\\\t/g, ' ')
      .replace(/\\N|\\n|\\r|\\t/g, ' ')
      .replace(/\\[nNrRtTfFvV]/g, ' ')
      .replace(/(?<![\ud800-\udbff])[\udc00-\udfff]|[\ud800-\udbff](?![\udc00-\udfff])/g, '\ufffd')
      .replace(/\[\s*(music|موسیقی|موزیک)\s*\]/gi, ' ')
      .replace(/[()[\],]/g, '')
      .replace(/\s+/g, ' ')
      .trim(),
  tokenize: (text: string) =>
    text
      .split(' ')
      .map(word => word.replace(/[<>]/g, ''))
      .flatMap(word => /^([$&+,:;=?@#|<>.^*()%!-])(.+)$/s.exec(word)?.slice(1) ?? trailing(word))
      .filter(Boolean),
}
const trailing = (word: string) => /^(.+)([$&+,:;=?@#|<>.^*()%!-])$/s.exec(word)?.slice(1) ?? [word]

function withoutBraces(cue: string): string {
  let depth = 0
  return [...cue]
    .filter(character => {
      const isInside = depth > 0
      if (character === '{') depth++
      if (character === '}' && isInside) depth--
      return character !== '{' && !isInside
    })
    .join('')
}

it('reads any mixture of words, marks and broken styling by the same rules', () => {
  const pieces =
    'Hello|world|I’m|سلام|😀|\ud83d| | | |\n|\n|\t|\u00a0|,|.|...|!|?|-|:|"|\'|&|#|(|)|[|]|{|}|{\\an8}|<|>|<i>|</i>|<font color="#fff">|<br/>|[MUSIC]|[ موزیک ]|/|/or/|\\|\\h|\\N|\\n|\\\\n|\\\\N|\\pos\\|♪'.split(
      '|',
    )
  const random = seededRandom(7)
  for (let round = 0; round < 5000; round++) {
    const cue = Array.from({ length: random(14) }, () => pieces[random(pieces.length)]).join('')
    const text = cleanCueText(cue)
    expect(text, JSON.stringify(cue)).toBe(slowly.clean(cue))
    expect(tokenizeCueText(text), JSON.stringify(cue)).toEqual(slowly.tokenize(text))
  }
})
