import type { AnswerLanguage } from 'shared/models/ExamItem.ts'
import { ExamType } from 'shared/models/ExamQuestion.ts'
import { literally } from 'shared/utils/texts.ts'
import { lookUp, senseOf } from '../world/dictionary.ts'
import { photosJson } from '../world/pictures.ts'
import type { BoxWord } from './Box.ts'
import { type Choice, wordsForBlank, wrongChoices } from './wrongChoices.ts'

/** What questions about a word are made of. */
interface Material {
  readonly word: string
  readonly translation: string
  /** Empty: there is none that doesn't hold the word itself. */
  readonly definition: string
  readonly photos: readonly unknown[]
  /** An English sentence with this very form of the word, and its translation. */
  readonly sentence?: readonly [english: string, persian: string]
  /** Other words of the same kind, to choose between. */
  readonly others: readonly Choice[]
  /** Words that can't stand in the sentence. */
  readonly misfits: readonly string[]
  /** Decides where a matter of chance has to stay the same. */
  readonly seed: number
}

interface Made {
  readonly question: object | undefined
  readonly answer: unknown
  readonly language?: AnswerLanguage
}

/** The word where it stands alone in a sentence, not inside another one. */
const alone = (word: string) => new RegExp(`(?<![\\p{L}'])${literally(word)}(?![\\p{L}'])`, 'iu')

/** The shortest way to say it, unless that names the word. */
function definitionOf(word: string, meaning: string): string {
  const [definition = ''] = meaning.split(/[;(]/)
  const forms = [word, ...(lookUp(word)?.forms ?? [])]
  return forms.some(form => alone(form).test(definition)) ? '' : definition.trim()
}

function materialFor({ id, word, translation, meaning = '', type = 'noun', photos }: BoxWord): Material {
  const entry = lookUp(word)
  const examples = entry ? senseOf(entry, translation).examples : []
  const [english, persian] = examples.find(([english = '']) => alone(word).test(english)) ?? []
  return {
    word,
    translation,
    definition: definitionOf(word, meaning),
    photos: photosJson(photos),
    sentence: english && persian ? [english, persian] : undefined,
    others: wrongChoices(word, translation, type, id),
    misfits: wordsForBlank(type, id),
    seed: id,
  }
}

/** The right one stands at another place each time. */
function among<T>(right: T, wrong: readonly T[], seed: number): readonly T[] {
  const choices = [...new Set(wrong)].filter(choice => choice !== right)
  choices.splice(seed % (choices.length + 1), 0, right)
  return choices
}

const words = ({ word, others, seed }: Material) =>
  among(
    word,
    others.map(other => other.word),
    seed,
  )
const translations = ({ translation, others, seed }: Material) =>
  among(
    translation,
    others.map(other => other.translation),
    seed,
  )

const blank = (material: Material): Made | undefined => {
  const { word, sentence, misfits, seed } = material
  const question = sentence?.[0].replace(alone(word), '{{WORD}}')
  return question ? { question: { question, choices: among(word, misfits, seed) }, answer: word } : undefined
}

const withImage = ({ photos }: Pick<Material, 'photos'>, made: Made | undefined): Made | undefined =>
  made && photos.length > 0 ? { ...made, question: { ...made.question, image: photos } } : undefined

/** From the first look at a word to writing it by heart. Without what it needs, a question is not made. */
const makers: Readonly<Record<ExamType, (material: Material) => Made | undefined>> = {
  imaginationCard: () => ({ question: undefined, answer: undefined }),
  multipleChoiceAudio: material => ({
    question: { question: material.word, choices: translations(material) },
    answer: material.translation,
    language: 'fa',
  }),
  multipleChoiceImage: material =>
    withImage(material, {
      question: { question: material.translation, choices: words(material) },
      answer: material.word,
    }),
  multipleChoiceSentence: ({ sentence, others, seed }) =>
    sentence && {
      question: {
        question: sentence[0],
        choices: among(
          sentence[1],
          others.map(other => other.sentence),
          seed,
        ),
      },
      answer: sentence[1],
      language: 'fa',
    },
  matchingVisual: ({ word, translation, photos, others: [other], seed }) => {
    const isTrue = !other || seed % 2 === 0
    return withImage(
      { photos },
      {
        question: { question: word, translation: isTrue ? translation : other.translation, choices: ['true', 'false'] },
        answer: isTrue,
      },
    )
  },
  matchingWords: ({ word, translation, others }) => {
    const pairs = { [word]: translation, ...Object.fromEntries(others.map(other => [other.word, other.translation])) }
    return { question: { question: Object.keys(pairs), choices: Object.values(pairs) }, answer: pairs }
  },
  fillInBlankTypeWord: blank,
  fillInBlankTypeAudio: blank,
  fillInBlankTypeImage: material => withImage(material, blank(material)),
  quickRecallSentence: material =>
    material.definition
      ? { question: { question: material.definition, choices: words(material) }, answer: material.word }
      : undefined,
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
  const material = materialFor(word)
  const common = { word_id: word.id, learning_level: level }
  const questions = order.flatMap((type, place) => {
    const made = makers[type](material)
    if (!made || lacksText(made)) return []
    const { question, answer, language = 'en' } = made
    return {
      ...common,
      id: word.id * 100 + place,
      type: ExamType.wireText(type),
      question,
      answer: answer === undefined ? undefined : { answer },
      answer_language: language,
    }
  })
  const ofType = (type: ExamType) => questions.filter(question => question.type === ExamType.wireText(type))
  const own = wished ? ofType(wished) : []
  if (own.length) return own.flatMap(question => [question, { ...question, id: question.id + 50 }])

  const { asks } = word
  const first = typeof asks === 'string' ? ofType(asks) : asks ? [{ ...common, ...asks, id: word.id * 100 + 99 }] : []
  const [card, ...others] = questions
  const start = (word.id * (questionsPerWord - 1)) % others.length
  const chosen = new Set(others.concat(others).slice(start, start + questionsPerWord - 1))
  const usual = [level === 0 ? card : undefined, ...others.filter(question => chosen.has(question))]
  return [...new Set([...first, ...usual])].filter(question => question !== undefined)
}
