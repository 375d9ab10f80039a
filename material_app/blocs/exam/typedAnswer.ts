import type { Question } from 'shared/models/ExamItem.ts'

/**
 * What is to be typed: the answer without what dictionaries say about it, unless that is heard, too. Of several meanings
 * it is the first one: "۱. ماه (در آسمان)، قمر" asks for "ماه".
 */
export function typedAnswer({ type, question, answer }: Question): string {
  if (typeof answer !== 'string') return ''
  if (type === 'writeTheTranslation') return firstMeaning(answer, question?.question)
  return type === 'writeTheWord' || type === 'quickRecallImage' ? withoutNotes(answer) : answer
}

const listNumber = /(?:^|\s)\(?\p{Nd}{1,2}\s*[.:)ـ–-]+(?=\P{Nd}*\p{L})/u
/** "n.", "noun:" and the like before a Persian meaning. */
const label = /(?:^|\s)[a-z]+[.:]+(?=.*\p{Script=Arabic})/iu
/** Numbers hold some of these signs themselves. */
const separators: readonly RegExp[] = [
  /[;؛|\n]/,
  /(?<!\p{Nd})[,،]|[,،](?!\p{Nd})/u,
  /(?<!\p{Nd})\/|\/(?!\p{Nd})/u,
  /\s[–—-]\s/,
]
const note = /\((?:[^()]|\([^()]*\))*\)?|\[[^[\]]*\]?/g

const says = (text: string) => /(?!ـ)[\p{L}\p{Nd}]/u.test(text)

function withoutNotes(text: string): string {
  const bare = text.replace(note, '').trim()
  return says(bare) ? bare : text
}

/** What parts the asked words belongs to their meaning, too: "I came, I saw, I conquered". */
function firstMeaning(meanings: string, asked = ''): string {
  const firstOf = (text: string, separator: RegExp) =>
    (separator.test(asked) ? undefined : text.split(separator).find(says)) ?? text
  return separators.reduce(firstOf, withoutNotes([listNumber, label].reduce(firstOf, meanings))).trim()
}
