/*
 * Builds a made-up exam question for any exam type, from one word and a small stock of choices. A
 * table maps each type to a function that gives the question, its answer and the answer's
 * language. sampleQuestion calls that function, wraps the outcome in JSON form and has
 * ExamModel.fromJson read it, so a sample passes through the parser and is not put together as a
 * model by hand.
 */
import { ExamModel } from 'shared/models/Exam.ts'
import { ExamType } from 'shared/models/ExamQuestion.ts'
import { samplePicture } from './samplePicture.ts'

const details = (translation: string) => ({
  word: 'umbrella',
  translations: [translation],
  pronunciation: '/ʌmˈbrelə/',
  type: 'noun',
  synonyms: ['parasol', 'brolly'],
  antonyms: [],
  types: [{ type: 'plural', word: 'umbrellas', pronunciation: '/ʌmˈbreləz/' }],
  examples: [{ example: 'Take an umbrella, it is raining.', translate: 'چتر ببر، باران می‌آید.' }],
})

const word = {
  id: 1,
  leitner_id: 1,
  word: 'umbrella',
  translation: 'چتر',
  type: 'noun',
  learning_level: 2,
  translation_metadata: { en: details('You hold it over your head to stay dry in the rain.'), fa: details('چتر') },
}

/**
 * A function, so that samplePicture reads location.href when a question is asked for and not while
 * the module loads.
 */
const image = () => [{ url: samplePicture('scene-the-yellow-umbrella-bus-horizontal'), ratio: '16:9' }]
const words = ['boat', 'umbrella', 'bread', 'lighthouse']
/**
 * In the same order as the words: meanings[1] belongs to words[1]. Answers below are spelled
 * exactly like one of their choices, so a change here has to be made there too.
 */
const meanings = ['قایق', 'چتر', 'نان', 'فانوس دریایی']
const sentence = 'Take an umbrella, it is raining.'
const blank = { question: 'Take an {{WORD}}, it is raining.', choices: words }
/**
 * Without comma and full stop the sentence splits into six tiles: Take, an, umbrella, it, is,
 * raining. In this order they are the answer too.
 */
const tiles = sentence.replace(/[,.]/g, '').split(' ')
/**
 * Two words share one meaning, so matchingWords gets four choices of which two read the same.
 */
const pairs = { in: 'در', at: 'در', rain: 'باران', umbrella: 'چتر' }

/**
 * The language is that of the answer. Where it is left out, sampleQuestion takes 'en'.
 */
type Parts = readonly [question: unknown, answer: unknown, language?: 'fa']

/**
 * Keyed by the whole of ExamType, so a new type does not compile until it has its parts here.
 */
const parts: Readonly<Record<ExamType, () => Parts>> = {
  imaginationCard: () => [undefined, undefined],
  multipleChoiceAudio: () => [{ question: 'umbrella', choices: meanings }, 'چتر', 'fa'],
  multipleChoiceSentence: () => [
    { question: sentence, choices: ['چتر ببر، باران می‌آید.', 'قایق کنار فانوس دریایی است.', 'نان تازه است.'] },
    'چتر ببر، باران می‌آید.',
    'fa',
  ],
  multipleChoiceImage: () => [{ question: 'چتر', choices: words, image: image() }, 'umbrella'],
  quickRecallSentence: () => [{ question: 'It keeps you dry when it rains.', choices: words }, 'umbrella'],
  fillInBlankTypeWord: () => [blank, 'umbrella'],
  fillInBlankTypeAudio: () => [blank, 'umbrella'],
  fillInBlankTypeImage: () => [{ ...blank, image: image() }, 'umbrella'],
  fillInBlankTypeSentence: () => [{ question: sentence, choices: tiles, answer: { answer: tiles } }, tiles],
  matchingVisual: () => [{ question: 'umbrella', translation: 'چتر', image: image() }, true],
  matchingWords: () => [{ question: Object.keys(pairs), choices: Object.values(pairs) }, pairs],
  quickRecallAudio: () => [{ question: 'umbrella' }, 'umbrella'],
  writeWhatYouHear: () => [{ question: 'umbrella' }, 'umbrella'],
  quickRecallImage: () => [{ question: 'چتر', image: image() }, 'umbrella'],
  writeTheWord: () => [{ question: 'چتر' }, 'umbrella'],
  writeTheTranslation: () => [{ question: 'umbrella' }, 'چتر', 'fa'],
}

/** A question of this type about an umbrella. */
export function sampleQuestion(type: ExamType): ExamModel {
  const [question, answer, language = 'en'] = parts[type]()
  const wireType = ExamType.wireText(type)
  return ExamModel.fromJson({
    word,
    question: { id: 1, type: wireType, question, answer: { answer }, answer_language: language },
  })
}
