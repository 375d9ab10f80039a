/*
 * Fills an account with boxes, words and progress, as if it had been used for months. First the
 * account's own boxes are made, then a friend makes some and shares them, and at the end words in
 * the boxes are given a state and the boxes a time of last use. This order matters, because the
 * last step goes through the boxes that exist by then. The friend's account is changed as well,
 * and one shared box is left waiting for its link to be opened.
 */
import type { Account } from '../accounts.ts'
import type { Box, BoxWord } from '../state/Box.ts'
import type { Known } from '../state/Knowledge.ts'
import type { NewWord } from '../state/Learning.ts'
import { keyOf, recordingsOf } from './boxTitles.ts'
import { channels, films, series } from './catalogue.ts'
import { entries } from './dictionary.ts'
import { photosNamed } from './pictures.ts'
import { daysAgo } from './time.ts'
import { wordFrom, wordsFrom } from './wordFrom.ts'

/** From new to known, one after the other: so every list and every step of the schedule has something to show. */
const stages: readonly (Partial<Known> & { readonly dueIn?: number })[] = [
  { status: 'learning', level: 1, dueIn: -1 },
  { status: 'learning', level: 2, dueIn: -2, isDifficult: true, mistakes: 3 },
  { status: 'knew', level: 5 },
  { status: 'learning', level: 3, dueIn: 4 },
  {},
  { status: 'learning', level: 1, dueIn: 1 },
  { status: 'learning', level: 4, dueIn: -1, mistakes: 1 },
  { status: 'skipped' },
  { status: 'learning', level: 5, dueIn: 9 },
  {},
  { status: 'knew', level: 2 },
  { status: 'learning', level: 2, dueIn: 0 },
]

/**
 * Goes through the stages in turn and starts over after the twelfth, so word 13 gets the same as
 * word 1. A stage without a status leaves its word untouched, as a new one.
 */
function learn({ learning, calendar }: Account, words: readonly BoxWord[]): void {
  words.forEach((word, i) => {
    // Takes dueIn out, since it counts from today while the knowledge wants a date. Stages without
    // it are due today.
    const { dueIn = 0, ...stage } = stages[i % stages.length] ?? {}
    if (stage.status) learning.knowledge.change(word, { ...stage, dueOn: calendar.in(dueIn) })
  })
}

/** What somebody has collected in some months: many boxes, and one with a category for each week. */
function collect({ learning }: Account): void {
  // Remembers the words given out so far, so that the boxes for titles and weeks do not repeat
  // them.
  const taken = new Set<string>()
  const add = (box: Box, words: readonly NewWord[], categoryIds: readonly number[] = []) => {
    for (const word of words) {
      taken.add(word.word)
      learning.add(box, { ...word, categoryIds })
    }
  }
  // Words are marked as taken only when they are added, so each result has to be added before the
  // next is asked for.
  const free = (words: Iterable<string>, count: number) =>
    [...words]
      .filter(word => !taken.has(word))
      .slice(0, count)
      .map(word => wordFrom(word))

  const first = learning.defaultBox
  add(
    first,
    wordsFrom('everybody, while, through, believe, quietly, journey, midnight, keeper, raise, wrap, slowly, reach'),
  )
  // Typed by hand and never looked up.
  for (const word of ['wanderlust', 'petrichor', 'hygge']) learning.add(first, { word, translation: '' })

  const trip = learning.create({ en: 'Before my trip', fa: 'پیش از سفر' }, photosNamed('box-travel'))
  add(trip, wordsFrom('station, seat, train, late, miss=نرسیدن به, wait, early, return'), [
    learning.addCategory(trip, { en: 'At the station', fa: 'در ایستگاه' }, photosNamed('word-train')).id,
  ])
  add(trip, wordsFrom('bread, lunch, plate, glass=لیوان, order, please, thank'), [
    learning.addCategory(trip, { en: 'In the café', fa: 'در کافه' }, photosNamed('box-food')).id,
  ])
  add(trip, wordsFrom('left=چپ, direction, behind, between, cross, outside, far'))
  learning.addToPlayer(trip, String(0xff41d0b6))

  // The words that were tapped in films, a series and a channel.
  for (const title of [...films.slice(0, 7), series[0], channels[0]]) {
    // There may be no series or channel at all.
    if (!title) continue
    const box = learning.create(title.title, photosNamed(title.picture), { title: keyOf(title) })
    const heard = recordingsOf(title.kind, title.id).flatMap(({ words }) => [...words.keys()])
    // The set drops words that are heard more than once; otherwise one word could fill several of
    // the nine places.
    add(box, free(new Set(heard), 9))
  }

  const weeks = learning.create({ en: 'Week by week', fa: 'هفته به هفته' }, photosNamed('box-time'))
  const words = entries.map(({ word }) => word)
  // Asks for 30 words and then 44 times 2, 118 together. If the dictionary runs out, the later
  // categories stay empty.
  for (let week = 1; week <= 45; week++) {
    const name = { en: `Week ${week}`, fa: `هفتهٔ ${week.toLocaleString('fa')}` }
    // Every fourth week has no photos, so that this case can be seen too.
    const category = learning.addCategory(weeks, name, week % 4 ? photosNamed('box-time') : [])
    // The first week was a busy one: no category holds more.
    add(weeks, free(words, week === 1 ? 30 : 2), [category.id])
  }

  for (const box of learning.boxesOf('admin').slice(0, 10)) {
    // A plain string has no two languages to build the new name from.
    if (typeof box.name === 'string') continue
    const { en, fa } = box.name
    learning.copy(box, { en: `My ${en.toLowerCase()} words`, fa: `واژه‌های ${fa} من` })
  }
}

/** Boxes that a friend made from films, and shares. */
function receive({ learning }: Account, friend: Account): void {
  // Makes the box in the friend's account and only offers it; the caller decides whether it is
  // accepted.
  const share = (name: Box['name'], picture: string, words: readonly NewWord[]) => {
    const box = friend.learning.create(name, photosNamed(picture))
    for (const word of words) friend.learning.add(box, word)
    return friend.learning.offer(box)
  }
  for (const { title, picture, recording } of films.slice(0, 20)) {
    const name = { en: `Sara’s words from “${title.en}”`, fa: `واژه‌های سارا از «${title.fa}»` }
    const words = [...recording.words.keys()].slice(0, 6).map(word => wordFrom(word))
    learning.accept(share(name, picture, words))
  }
  const gone = share({ en: 'Sara’s old notes', fa: 'یادداشت‌های قدیمی سارا' }, 'box-school', wordsFrom('forget, lose'))
  learning.accept(gone)
  // Deleted only after it was accepted, so the account has taken over a box that the friend no
  // longer has.
  friend.learning.delete(gone.id)
  const kitchen = { en: 'Sara’s kitchen words', fa: 'واژه‌های آشپزخانهٔ سارا' }
  learning.accept(share(kitchen, 'box-food', wordsFrom('fork, bowl, mix=مخلوط کردن, fridge, tea, cheese')))
  // Offered but not accepted: this is the box that the friend's link leads to.
  share(picnic, 'box-nature', wordsFrom('basket, bread, apple, cheese, cake, tree, sun'))
}

export const friendsName = 'sara.a'
/**
 * The link finds its box by this very object, not by its text, so an equal copy of the name would
 * not be found.
 */
const picnic = { en: 'Sara’s picnic words', fa: 'واژه‌های پیک‌نیک سارا' }

/** The link to a box that waits to be taken over, as a friend sends it. */
export function friendsLink(friend: Account): string {
  const box = friend.learning.boxesOf('user').find(({ name }) => name === picnic)
  return `/leitners/${box?.id}/shared-by/${friend.shareCode}`
}

export function furnishBoxes(account: Account, friend: Account): void {
  const { learning } = account
  collect(account)
  receive(account, friend)
  // Counts on the order of the ready-made boxes, where travel and food come first.
  const [travel, food] = learning.boxesOf('admin')
  if (travel && food) {
    learn(account, food.words)
    // Only six words are begun, so the others stay new.
    learn(account, travel.words.slice(0, 6))
    learning.use(travel, daysAgo(9))
    learning.use(food, daysAgo(1))
    learning.addToPlayer(food, String(0xfff97c1c))
  }
  learning.boxesOf('user').forEach((box, i) => {
    learn(account, box.words)
    // Spreads the boxes over time: 0.2 days ago, then 1.7, then 3.2.
    learning.use(box, daysAgo(0.2 + i * 1.5))
  })
}
