/*
 * Tables of the calls about boxes, words, reviews and exams. Some rows use a box that the sandbox
 * already has, which spares them any preparation; others build a box through `ownBox` first, so
 * that what they change or delete is theirs alone. `friendsBox` does the same for a second
 * account, for the calls that open a shared link. The tables are split by subject and by whether
 * the answer carries data.
 */
import { films } from 'sandbox/world/catalogue.ts'
import { examAnswerToSubmitEntry } from 'shared/models/ExamItem.ts'
import { ShareItem } from 'shared/models/Share.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { firstPage, formOf, given } from '../backend.ts'
import type { Rows, Walk } from './Rows.ts'

/** A ready-made box, its first category and a word in it. */
const [box, category, word] = [2, 21, 201]
/**
 * Taken from the sandbox's catalogue as the module loads, so the rows follow the catalogue instead
 * of repeating an id.
 */
const film = given(films[0]).id

/** A box of the user's own, with a category and a word. */
async function ownBox(call: DataManager) {
  // The order matters: category and word both need the id that the new box is given.
  const box = given((await call.createLeitner('Walk')).data?.id)
  const category = given((await call.createLeitnerCategory(box, 'Steps')).data?.id)
  // The box's id is part of the word, so two boxes never get the same one: box 57 gets "stroll
  // 57". The word is added without naming the category, so it isn't placed in it by this call.
  const word = given((await call.addLeitnerWord(box, `stroll ${box}`, 'قدم زدن')).data?.id)
  return { box, category, word }
}

/** A box that a friend sends a link to, and the friend's code in that link. */
async function friendsBox({ backend }: Walk) {
  // The friend is a newcomer, hence not the account behind `walk.call`, which later opens the
  // link.
  const friend = await backend.newcomer()
  const { box } = await ownBox(friend)
  const { data } = await friend.generateShareLink(ShareItem.create({ type: 'leitner', leitner_id: box }))
  // The code is the last part of the link's path: from ".../7/abc" it takes "abc". A slash or
  // query at the end of the link would break this.
  return { box, code: given(data?.link.split('/').pop()) }
}

/**
 * Shared by the rows that ask whether an exam can start and those that start one; the latter add a
 * `count`.
 */
const exam = { leitner_id: box, exam_source: 'leitner' }

export const boxRows = {
  getLeitners: ({ call }) => call.getLeitners(firstPage, { type: 'user', ordering: 'last_activity' }),
  getLeitner: ({ call }) => call.getLeitner(box),
  createLeitner: ({ call }) => call.createLeitner('Walk', '/media/pictures/box-food-square.webp'),
  // The inner call makes the box and must be done before its id can be passed on.
  updateLeitner: async ({ call }) => call.updateLeitner((await ownBox(call)).box, 'Longer walk'),
  rateLeitner: ({ call }) => call.rateLeitner(box, 5),
  getLinkedLeitner: ({ call }) => call.getLinkedLeitner('movie', film),
  getUsedLeitnerColors: ({ call }) => call.getUsedLeitnerColors(),
  getLeitnerDefaultCovers: ({ call }) => call.getLeitnerDefaultCovers(),
  getLeitnerCategories: ({ call }) => call.getLeitnerCategories(box, firstPage),
  getLeitnerCategory: ({ call }) => call.getLeitnerCategory(box, category),
  createLeitnerCategory: async ({ call }) => call.createLeitnerCategory((await ownBox(call)).box, 'More steps'),
  updateLeitnerCategory: async ({ call }) => {
    const own = await ownBox(call)
    return call.updateLeitnerCategory(own.box, own.category, 'Big steps')
  },
  getCategoryDefaultCovers: ({ call }) => call.getCategoryDefaultCovers(),
  getSharedLeitner: async walk => {
    // These names hide the ready-made `box` of the module: the id and the code must come from the
    // same link.
    const { box, code } = await friendsBox(walk)
    return walk.call.getSharedLeitner(box, code)
  },
  // Clones the ready-made box by its id alone, without a friend's code.
  cloneSharedLeitner: ({ call }) => call.cloneSharedLeitner(box, 'My own food'),
} satisfies Rows

export const wordRows = {
  // The app hands over every key of the filter, also those without a value.
  getWords: ({ call }) => call.getWords(firstPage, { leitner_id: null, is_difficult: 1, status: null }),
  getReviewStatsWords: ({ call }) => call.getReviewStatsWords(firstPage, { level: 1, is_review_state: 1 }),
  getLeitnerWords: ({ call }) => call.getLeitnerWords(box, firstPage, category),
  getLeitnerWord: ({ call }) => call.getLeitnerWord(box, word),
  addLeitnerWord: async ({ call }) => call.addLeitnerWord((await ownBox(call)).box, 'amble'),
  addLeitnerWordForm: async ({ call }) => {
    const own = await ownBox(call)
    // Form fields are text, hence `String` around the category's id. The index in `images[0]` ties
    // the file to its ratio; a second picture would need `images[1]` for both. The four bytes are
    // the beginning of a JPEG, in keeping with the file's name and type.
    const form = formOf({
      word: 'saunter',
      translation: 'پرسه زدن',
      type: 'verb',
      category_id: String(own.category),
      'images[0][file]': new File([Uint8Array.of(0xff, 0xd8, 0xff, 0xe0)], '1.jpg', { type: 'image/jpeg' }),
      'images[0][ratio]': '16:9',
    })
    return call.addLeitnerWordForm(own.box, form)
  },
  addWordToLinkedLeitner: async ({ backend }) =>
    (await backend.newcomer()).addWordToLinkedLeitner('trains', 'قطار', film, 'movie'),
  addWordToDefaultLeitner: async ({ backend }) => (await backend.newcomer()).addWordToDefaultLeitner('rain'),
  syncWordCategories: async ({ call }) => {
    const own = await ownBox(call)
    // `ownBox` leaves word and category side by side, so this call has a real change to make.
    return call.syncWordCategories(own.box, own.word, { categories: [own.category] })
  },
  checkWord: ({ call }) => call.checkWord('umbrela'),
  getMediaWords: ({ call }) => call.getMediaWords('movie', film),
} satisfies Rows

export const reviewRows = {
  getReviewStats: ({ call }) => call.getReviewStats(),
  getReviewStatsLeitners: ({ call }) => call.getReviewStatsLeitners(1, firstPage),
  getTotalLeitners: ({ call }) => call.getTotalLeitners(firstPage),
  getTotalKnowledgeMap: ({ call }) => call.getTotalKnowledgeMap(),
  getRecentlyLeitners: ({ call }) => call.getRecentlyLeitners(),
  getConnectedLeitners: ({ call }) => call.getConnectedLeitners(),
  getDailyCheckIns: ({ call }) => call.getDailyCheckIns('weekly'),
  getLeitnerRoot: ({ call }) => call.getLeitnerRoot(1, ['exam', 'last_activity', 'learning_stats']),
  canStartExam: ({ call }) => call.canStartExam(exam),
  startExam: ({ call }) => call.startExam({ ...exam, count: 10 }, 'exam'),
} satisfies Rows

/** Their answer is a "yes" and no more. */
export const learningCommands = {
  submitExam: async ({ call }) => {
    // An exam has to be started first, since the answers are built from its questions. The answer
    // is a list, of which the first item is used.
    const [item] = given((await call.startExam({ ...exam, count: 10 }, 'learning')).data)
    const answered = given(item).questions.slice(0, 2)
    // At most two of the questions are answered, with the indexes 0 and 1, so an exam need not be
    // complete to be submitted.
    return call.submitExam({ answers: answered.map((question, i) => examAnswerToSubmitEntry(i, question)) })
  },
  deleteLeitner: async ({ call }) => call.deleteLeitner((await ownBox(call)).box),
  resetLeitner: async ({ call }) => call.resetLeitner((await ownBox(call)).box),
  addLeitnerToPlayer: async ({ call }) => call.addLeitnerToPlayer((await ownBox(call)).box, '4280986102'),
  // The box was never added to the player, so taking it out must succeed even when there is
  // nothing to take out.
  removeLeitnerFromPlayer: async ({ call }) => call.removeLeitnerFromPlayer((await ownBox(call)).box),
  deleteLeitnerCategory: async ({ call }) => {
    const own = await ownBox(call)
    return call.deleteLeitnerCategory(own.box, own.category)
  },
  resetLeitnerCategory: async ({ call }) => {
    const own = await ownBox(call)
    return call.resetLeitnerCategory(own.box, own.category)
  },
  acceptSharedLeitner: async walk => {
    // The friend's account makes the box and the link, and the account of the walk accepts it, so
    // the two sides are different users.
    const { box, code } = await friendsBox(walk)
    return walk.call.acceptSharedLeitner(box, code)
  },
  resetLeitnerWord: async ({ call }) => {
    // Resets a word that was added a moment ago; the ready-made `word`, which other rows read,
    // keeps its progress.
    const own = await ownBox(call)
    return call.resetLeitnerWord(own.box, own.word)
  },
  deleteLeitnerWord: async ({ call }) => {
    const own = await ownBox(call)
    return call.deleteLeitnerWord(own.box, own.word)
  },
  addKnowledgeBox: ({ call }) => call.addKnowledgeBox({ word_id: word, is_difficult: true, status: 'learning' }),
} satisfies Rows
