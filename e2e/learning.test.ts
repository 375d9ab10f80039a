/*
 * Runs boxes of words, exams, check-ins, player colours and sharing against a backend, through the
 * calls of DataManager and without a browser. One backend serves the whole file, so tests that
 * write do it as newcomers, whose boxes and counts start out untouched; the sample user is only
 * read. Refusals come in two forms: some calls answer with status false and say which box is in
 * the way, others fail, and failureOf turns that failure into a value to compare.
 */
import { films } from 'sandbox/world/catalogue.ts'
import { DailyCheckInStatus } from 'shared/models/DailyCheckInItem.ts'
import { examAnswerToSubmitEntry } from 'shared/models/ExamItem.ts'
import { ExamType } from 'shared/models/ExamQuestion.ts'
import { LeitnerRootType } from 'shared/models/LeitnerRootSection.ts'
import { isLastPage } from 'shared/models/PageAbleContent.ts'
import type { ShareItem } from 'shared/models/Share.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Backend, failureOf, firstPage, given, startBackend } from './backend.ts'

let backend: Backend
beforeAll(async () => {
  backend = await startBackend()
})
afterAll(() => backend.close())

/**
 * Adds the words one after another, because lists show the newest first and tests compare that
 * order. The answers to the single words are not looked at, so a word refused with status false
 * shows only in a later count.
 */
async function newBox(call: DataManager, name: string, ...words: readonly string[]) {
  const box = given((await call.createLeitner(name)).data?.id)
  for (const word of words) await call.addLeitnerWord(box, word)
  return box
}

it('the start page of the boxes has a section of every type', async () => {
  const call = await backend.signIn()
  const types = new Set<string | undefined>()
  // Goes on until a page says of itself that it is the last, so the number of pages need not be
  // known.
  for (let page = 1, isLast = false; !isLast; page++) {
    const { data } = await call.getLeitnerRoot(page)
    for (const section of data?.result ?? []) {
      types.add(section.type)
      // The items of this section carry types of their own, which count towards the expected set
      // too.
      if (section.type === 'all_words') for (const { type } of section.items ?? []) types.add(type)
    }
    isLast = isLastPage(given(data))
  }
  // Sets must match exactly: a type that is missing fails here, and so does one that the model
  // does not know.
  expect(types).toEqual(new Set(LeitnerRootType.members))
})

it('a word is added once, filtered, moved to a category and deleted, and nobody else sees it', async () => {
  const call = await backend.newcomer()
  const box = await newBox(call, 'Harbour', 'boat', 'sea')
  const category = given((await call.createLeitnerCategory(box, 'On deck')).data?.id)
  const word = given((await call.addLeitnerWord(box, 'lighthouse')).data?.id)
  // Gives only the words, in the order of the answer, so the comparisons below check the sorting
  // as well.
  const wordsWhere = async (filter: object) =>
    (await call.getWords({ ...firstPage, ...filter })).data?.result?.map(each => each.word)

  expect(await wordsWhere({ leitner_id: box })).toEqual(['lighthouse', 'sea', 'boat'])
  const other = await newBox(call, 'Other')
  // The plural is refused although it goes to another box: a word counts once for the user,
  // whatever its form, and the answer names the box that has it.
  expect(await call.addLeitnerWord(other, 'lighthouses')).toMatchObject({ status: false, data: { name: 'Harbour' } })

  await call.addKnowledgeBox({ word_id: word, is_difficult: true })
  expect(await wordsWhere({ is_difficult: 1 })).toEqual(['lighthouse'])
  await call.syncWordCategories(box, word, { categories: [category] })
  // The word was marked as difficult before it came into the category, and the category counts it
  // in both numbers.
  expect((await call.getLeitnerCategory(box, category)).data).toMatchObject({
    words_count: 1,
    difficult_words_count: 1,
  })

  const stranger = await backend.newcomer()
  // A stranger gets the same 404 for reading and for deleting, as if the box did not exist. The
  // steps after this show that the box is still there.
  expect(await failureOf(stranger.getLeitnerWord(box, word))).toMatchObject({ status: 404 })
  expect(await failureOf(stranger.deleteLeitner(box))).toMatchObject({ status: 404 })

  await call.deleteLeitnerWord(box, word)
  expect(await wordsWhere({ leitner_id: box })).toEqual(['sea', 'boat'])
  // Three words less one leaves two, and the only difficult one has gone with it.
  expect((await call.getLeitner(box)).data).toMatchObject({
    knowledge_box: { vocab_count: 2 },
    difficult_words_count: 0,
  })
})

it('a tapped word goes into the box of its film', async () => {
  const call = await backend.newcomer()
  const film = given(films[0]).id
  // No box belongs to the film yet. The first tapped word makes it, and it takes its name from the
  // English title.
  expect((await call.getLinkedLeitner('movie', film)).data).toBeUndefined()
  const { data: box } = await call.addWordToLinkedLeitner('Trains', 'قطار', film, 'movie')
  expect(box).toMatchObject({ name: films[0]?.title.en })
  expect((await call.getLinkedLeitner('movie', film)).data).toMatchObject({
    id: box?.id,
    knowledge_box: { vocab_count: 1 },
  })
  // Tapped as “Trains”, yet both forms are coloured, so that the player can mark either of them in
  // a subtitle.
  expect((await call.getSubtitleUserWords()).data?.items).toMatchObject({ train: 0xffffffff, trains: 0xffffffff })
  // The ready-made box “Travel” has it too: its colour outshines the white.
  await call.addLeitnerToPlayer(1, String(0xfff9371c))
  expect((await call.getSubtitleUserWords()).data?.items).toMatchObject({ train: 0xfff9371c, trains: 0xfff9371c })
  await call.removeLeitnerFromPlayer(1)
  // One entry for both forms, under the base form and with the translation that was given on
  // tapping.
  expect((await call.getMediaWords('movie', film)).data).toMatchObject([{ word: 'train', translation: 'قطار' }])
  // The base form is refused after “Trains” was added, and the answer leads to the box that has
  // it.
  expect(await call.addWordToLinkedLeitner('train', '', film, 'movie')).toMatchObject({
    status: false,
    data: { id: box?.id },
  })
})

it('a phrase that was tapped in a film is one of its words', async () => {
  const call = await backend.newcomer()
  const film = given(films[0]).id
  // The phrase is looked up as it stands in the film and comes back in its base form.
  const { data: meaning } = await call.translateWord('farsi', 'fell asleep', '')
  expect(meaning).toMatchObject({ word: 'fall asleep', from_ai: false })
  const { data: box } = await call.addWordToLinkedLeitner('fell asleep', given(meaning?.translations[0]), film, 'movie')
  expect((await call.getMediaWords('movie', film)).data).toMatchObject([{ word: 'fall asleep' }])
  // The colours are keyed by the words of the subtitle, so the tapped form must be among them, not
  // just “fall asleep”.
  expect((await call.getSubtitleUserWords()).data?.items).toMatchObject({ 'fell asleep': 0xffffffff })
  const scope = { leitner_id: box?.id, knowledge_box_type: 'movie', knowledge_box_id: film }
  expect((await call.canStartExam(scope)).data).toMatchObject({ all_words_count: 1 })
})

it('an exam asks with every type of question, and its right answers move words up', async () => {
  const call = await backend.newcomer()
  const scope = { leitner_id: 2, exam_source: 'leitner' }
  expect((await call.canStartExam(scope)).data).toMatchObject({ words_count: 20, all_words_count: 20 })

  const types = new Set<string | undefined>()
  // Two rounds of ten use up the twenty words of the box.
  for (let round = 0; round < 2; round++) {
    const { data: items = [] } = await call.startExam({ ...scope, count: 10 }, 'learning')
    expect(items).toHaveLength(10)
    for (const { questions } of items) {
      // Types are gathered from all questions of an item, though only its first two are answered.
      for (const { type } of questions) types.add(type)
      const answers = questions.slice(0, 2).map((question, i) => examAnswerToSubmitEntry(i, question))
      expect((await call.submitExam({ answers })).status).toBe(true)
    }
  }
  expect([...types].sort()).toEqual([...ExamType.members].sort())

  // words_count holds what can be asked now, all_words_count the whole box. After right answers
  // the first falls from 20 to 0 while the second stays, and all twenty words have gone from level
  // 0 to level 1. The reset further down makes them due again.
  expect((await call.canStartExam(scope)).data).toMatchObject({ words_count: 0, all_words_count: 20 })
  expect((await call.getReviewStats()).data?.review_stats).toMatchObject({
    level_0: { words_count: 0 },
    level_1: { words_count: 20 },
  })
  expect((await call.getRecentlyLeitners()).data).toMatchObject([{ id: 2, state: 'learning' }])
  expect((await call.getDailyCheckIns('daily')).data?.map(({ status }) => status)).toContain('completed')

  await call.resetLeitner(2)
  expect((await call.canStartExam(scope)).data).toMatchObject({ words_count: 20 })
})

it('one box begins with every type of question, and with odd ones that can be answered', async () => {
  const call = await backend.newcomer()
  const types: unknown[] = []
  // Answered words have moved up a level, so each round brings others. Only the first question of
  // a word counts here.
  for (let round = 0; round < 3; round++) {
    const { data: items = [] } = await call.startExam({ leitner_id: 14, exam_source: 'leitner', count: 10 }, 'learning')
    for (const { word, questions } of items) {
      const question = given(questions[0])
      types.push(question.type)
      const answers = [examAnswerToSubmitEntry(0, question)]
      await call.submitExam({ answers })
      // A wrong answer would leave it where it was.
      expect((await call.getLeitnerWord(14, given(word.id))).data?.learning_level, question.type).toBe(1)
    }
  }
  // A list and not a set, so the order is fixed too: the known types first, then names the model
  // does not list, and at last a question without a type.
  expect(types).toEqual([
    ...ExamType.members,
    'matchingWords',
    'writeTheWord',
    'writeTheTranslation',
    'fillInBlankTypeSentence',
    'quickRecallImage',
    'quickRecallSentence',
    undefined,
  ])
})

it('the check-ins of a month show every sign', async () => {
  // English months begin in January, when there is nothing before them.
  const call = await backend.signIn(undefined, undefined, 'fa')
  const { data } = await call.getDailyCheckIns('monthly')
  const week = await call.getDailyCheckIns('daily')
  // The month and the week are put together; what is expected is that both cover every status
  // between them.
  const signs = [...given(data), ...given(week.data)].map(({ status }) => status)
  expect(new Set(signs)).toEqual(new Set(DailyCheckInStatus.members))
})

it('the player takes three boxes, each in its own colour', async () => {
  const call = await backend.newcomer()
  // Colours are sent as decimal text, 0xfff9371c as “4294522652”, and come back as numbers.
  const link = (box: number, color: number) => call.addLeitnerToPlayer(box, String(color))
  await link(1, 0xfff9371c)
  expect(await failureOf(link(2, 0xfff9371c))).toMatchObject({
    status: 400,
    body: { message: 'Another box has this colour' },
  })
  await link(2, 0xfff97c1c)
  await link(3, 0xfff9c81c)
  // This colour is still free, so the refusal can only come from the limit of three. Taking box 1
  // out makes room, and the same call then succeeds.
  expect(await failureOf(link(4, 0xff41d0b6))).toMatchObject({ status: 400 })
  await call.removeLeitnerFromPlayer(1)
  await link(4, 0xff41d0b6)
  const { data } = await call.getUsedLeitnerColors()
  // In the order of linking, without the box that was removed.
  expect(data?.colors.map(({ color }) => color)).toEqual([0xfff97c1c, 0xfff9c81c, 0xff41d0b6])
})

it('a box reaches a friend only through its link', async () => {
  const [call, friend] = [await backend.newcomer(), await backend.newcomer()]
  const box = await newBox(call, 'Picnic', 'bread', 'apple')
  const { data } = await call.generateShareLink({ type: 'leitner', leitner_id: box } as ShareItem)
  // Cuts the link at the path of this very box, so that the code is what remains behind it. A link
  // to another box would leave the code empty.
  const [, code = ''] = data?.link.split(`/leitners/${box}/shared-by/`) ?? []

  const secret = await newBox(call, 'Secret')
  // The code belongs to one box: with the number of another box of the same owner it opens
  // nothing.
  expect(await failureOf(friend.getSharedLeitner(secret, code))).toMatchObject({ status: 404 })
  expect((await friend.getSharedLeitner(box, code)).data).toMatchObject({
    name: 'Picnic',
    word_count: 2,
    added_before: false,
  })
  await friend.acceptSharedLeitner(box, code)
  expect((await friend.getLeitners(firstPage, { type: 'shared' })).data?.result).toMatchObject([
    { id: box, type: 'shared' },
  ])
  // Accepting lets a friend read the box, not write in it. The copy made next is the friend's own,
  // with both words.
  expect(await failureOf(friend.addLeitnerWord(box, 'cake'))).toMatchObject({ status: 404 })
  const { data: copy } = await friend.cloneSharedLeitner(box, 'My picnic')
  expect(copy).toMatchObject({ type: 'user', knowledge_box: { vocab_count: 2 } })
})

it('a box that its owner has deleted stays in the lists of others, and can only be removed there', async () => {
  const [call, friend] = [await backend.newcomer(), await backend.newcomer()]
  const box = await newBox(call, 'Gone soon', 'bread')
  const { data } = await call.generateShareLink({ type: 'leitner', leitner_id: box } as ShareItem)
  await friend.acceptSharedLeitner(box, given(data?.link.split('/').pop()))
  // Done before the owner deletes the box, to show later that it can still be taken off the
  // player.
  await friend.addLeitnerToPlayer(box, String(0xfff9371c))
  await call.deleteLeitner(box)
  const shared = async () => (await friend.getLeitners(firstPage, { type: 'shared' })).data?.result
  expect(await shared()).toMatchObject([{ id: box }])
  expect(await failureOf(friend.getLeitner(box))).toMatchObject({ status: 404 })
  const all = { leitner_type: 'shared', exam_source: 'leitner' }
  // The words are gone for exams too, although the box is still listed.
  expect((await friend.canStartExam(all)).data).toMatchObject({ all_words_count: 0 })
  await friend.removeLeitnerFromPlayer(box)
  expect(await shared()).toMatchObject([{ added_to_player: false }])
  // The friend deletes only the entry in the own list; the box itself is gone already.
  await friend.deleteLeitner(box)
  expect(await shared()).toEqual([])
})

it('leads to a box that the sample friend shares', async () => {
  // The redirect is not followed, because its Location header holds what is needed: the number of
  // the box and the code.
  const answer = await fetch(`${backend.address}/api/friends-box`, { redirect: 'manual' })
  const [, box, code] = /leitners\/(\d+)\/shared-by\/(\w+)/.exec(answer.headers.get('Location') ?? '') ?? []
  const { data } = await (await backend.signIn()).getSharedLeitner(Number(box), given(code))
  expect(data).toMatchObject({ added_before: false, shared_by: { username: 'sara.a' } })
})
