import type { AnswerLanguage } from 'shared/models/ExamItem.ts'
import { ExamType } from 'shared/models/ExamQuestion.ts'
import { literally } from 'shared/utils/texts.ts'
import { lookUp, senseOf } from '../world/dictionary.ts'
import { photosJson } from '../world/pictures.ts'
import { isScene } from '../world/wordPictures.ts'
import type { BoxWord } from './Box.ts'
import { mixed } from './mixed.ts'
import { type Choice, wordsForBlank, wrongChoices } from './wrongChoices.ts'

/** What questions about a word are made of. */
interface Material {
  readonly word: string
  readonly translation: string
  /** Empty: there is none that doesn't hold the word itself. */
  readonly definition: string
  readonly photos: readonly unknown[]
  /** Other words could be meant by the picture as well. */
  readonly isScene: boolean
  /** An English sentence with this very form of the word, and its translation. */
  readonly sentence?: readonly [english: string, persian: string]
  /** The part of speech. */
  readonly kind: string
}

interface Made {
  readonly question: object | undefined
  readonly answer: unknown
  readonly language?: AnswerLanguage
}

/** The seed decides where a matter of chance has to stay the same: it is another one for each word and type. */
type Maker = (material: Material, seed: string) => Made | undefined

/** The word where it stands alone in a sentence, not inside another one. */
const alone = (word: string) => new RegExp(`(?<![\\p{L}'])${literally(word)}(?![\\p{L}'])`, 'iu')

/** The shortest way to say it, unless that names the word. */
function definitionOf(word: string, meaning: string): string {
  const [definition = ''] = meaning.split(/[;(]/)
  const forms = [word, ...(lookUp(word)?.forms ?? [])]
  return forms.some(form => alone(form).test(definition)) ? '' : definition.trim()
}

function materialFor({ word, translation, meaning = '', type = 'noun', photos }: BoxWord): Material {
  const entry = lookUp(word)
  const examples = entry ? senseOf(entry, translation).examples : []
  const [english, persian] = examples.find(([english = '']) => alone(word).test(english)) ?? []
  return {
    word,
    translation,
    definition: definitionOf(word, meaning),
    photos: photosJson(photos),
    isScene: isScene(photos),
    sentence: english && persian ? [english, persian] : undefined,
    kind: type,
  }
}

/** The right one may stand anywhere. */
const among = <T>(right: T, wrong: readonly T[], seed: string): readonly T[] =>
  mixed([...new Set([right, ...wrong])], seed)

/** Other words of the same kind, to choose between. */
const othersFor = ({ word, translation, kind }: Material, seed: string) => wrongChoices(word, translation, kind, seed)

const amongOthers = (part: keyof Choice, answer: string, material: Material, seed: string) =>
  among(
    answer,
    othersFor(material, seed).map(other => other[part]),
    seed,
  )

const blank: Maker = ({ word, sentence, kind }, seed) => {
  const question = sentence?.[0].replace(alone(word), '{{WORD}}')
  return question
    ? { question: { question, choices: among(word, wordsForBlank(kind, seed), seed) }, answer: word }
    : undefined
}

const withImage = ({ photos }: Material, made: Made | undefined): Made | undefined =>
  made && photos.length > 0 ? { ...made, question: { ...made.question, image: photos } } : undefined

/** From the first look at a word to writing it by heart. Without what it needs, a question is not made. */
const makers: Readonly<Record<ExamType, Maker>> = {
  imaginationCard: () => ({ question: undefined, answer: undefined }),
  multipleChoiceAudio: (material, seed) => {
    const { word, translation } = material
    const choices = amongOthers('translation', translation, material, seed)
    return { question: { question: word, choices }, answer: translation, language: 'fa' }
  },
  multipleChoiceImage: (material, seed) => {
    const { word, translation } = material
    if (material.isScene) return undefined
    const choices = amongOthers('word', word, material, seed)
    return withImage(material, { question: { question: translation, choices }, answer: word })
  },
  multipleChoiceSentence: (material, seed) => {
    const [english, persian] = material.sentence ?? []
    if (!english || !persian) return undefined
    const choices = amongOthers('sentence', persian, material, seed)
    return { question: { question: english, choices }, answer: persian, language: 'fa' }
  },
  matchingVisual: (material, seed) => {
    const { word, translation } = material
    const [other] = othersFor(material, seed)
    const isTrue = !other || mixed([true, false], seed)[0] === true
    const shown = isTrue ? translation : other.translation
    return withImage(material, {
      question: { question: word, translation: shown, choices: ['true', 'false'] },
      answer: isTrue,
    })
  },
  matchingWords: (material, seed) => {
    const all = [material, ...othersFor(material, seed)]
    const pairs = Object.fromEntries(all.map(({ word, translation }) => [word, translation]))
    return { question: { question: Object.keys(pairs), choices: Object.values(pairs) }, answer: pairs }
  },
  fillInBlankTypeWord: blank,
  fillInBlankTypeAudio: blank,
  fillInBlankTypeImage: (material, seed) => withImage(material, blank(material, seed)),
  quickRecallSentence: (material, seed) => {
    const { word, definition } = material
    if (!definition) return undefined
    return { question: { question: definition, choices: amongOthers('word', word, material, seed) }, answer: word }
  },
  fillInBlankTypeSentence: ({ sentence }) => {
    const answer = sentence?.[0].replace(/[.,!?;:"“”]/g, '').split(' ')
    return answer && { question: { question: sentence?.[0], choices: answer, answer: { answer } }, answer }
  },
  quickRecallImage: material =>
    withImage(material, { question: { question: material.translation }, answer: material.word }),
  quickRecallAudio: ({ word }) => ({ question: { question: word }, answer: word }),
  writeWhatYouHear: ({ word }) => ({ question: { question: word }, answer: word }),
  writeTheWord: ({ word, translation }) => ({ question: { question: translation }, answer: word }),
  // The letters of the answer become keys: signs that nobody sees would make it a riddle.
  writeTheTranslation: ({ word, translation }) =>
    /^\p{L}+$/u.test(translation) ? { question: { question: word }, answer: translation, language: 'fa' } : undefined,
}

/** A word that nobody has translated leaves gaps. */
const lacksText = ({ question, answer }: Made): boolean =>
  [answer, ...Object.values(question ?? {})].flat().includes('')

const order = Object.keys(makers) as ExamType[]
const questionsPerWord = 5

/**
 * A few questions about a word, from the easier to the harder ones; other words get other types. Who answers well sees
 * only the first two: so some words begin with a type of their own, and a whole exam can be of one wished type.
 */
export function questionsAbout(word: BoxWord, level: number, wished?: ExamType) {
  const common = { word_id: word.id, learning_level: level }
  const material = materialFor(word)
  const make = (type: ExamType) => {
    const made = makers[type](material, `${type} ${word.id}`)
    if (!made || lacksText(made)) return []
    const { question, answer, language = 'en' } = made
    return {
      ...common,
      id: word.id * 100 + order.indexOf(type),
      type: ExamType.wireText(type),
      question,
      answer: answer === undefined ? undefined : { answer },
      answer_language: language,
    }
  }
  const own = wished ? [make(wished)].flat() : []
  if (own.length) return own.flatMap(question => [question, { ...question, id: question.id + 50 }])

  const questions = order.flatMap(make)
  const ofType = (type: ExamType) => questions.filter(question => question.type === ExamType.wireText(type))
  const { asks } = word
  const first = typeof asks === 'string' ? ofType(asks) : asks ? [{ ...common, ...asks, id: word.id * 100 + 99 }] : []
  const [card, ...others] = questions
  const start = (word.id * (questionsPerWord - 1)) % others.length
  const chosen = new Set(others.concat(others).slice(start, start + questionsPerWord - 1))
  const usual = [level === 0 ? card : undefined, ...others.filter(question => chosen.has(question))]
  return [...new Set([...first, ...usual])].filter(question => question !== undefined)
}
