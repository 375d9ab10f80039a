/*
 * Answers the requests about single words: finding them, adding them to boxes, marking how well
 * they are known, and changing or deleting them. A handler opens a `BoxCall` on its context and
 * takes from it the learning state, the writer for answers and, where the path names them, the box
 * and the word. All routes that add a word end in `add`, which looks for the word in the user's
 * boxes before it asks for a box to put it in.
 */
import { type Context, Hono } from 'hono'
import { PlaylistItemType } from 'shared/models/MediaType.ts'
import { KnowledgeStatus } from 'shared/models/Word.ts'
import { decline, reply, replyPage } from '../answers/reply.ts'
import { notFound } from '../Refusal.ts'
import { bodyOf, type Input, queryOf, type SandboxEnv, safeInt } from '../requests.ts'
import type { Box, BoxWord } from '../state/Box.ts'
import { wordsOfQuery, wordsOfTitle } from '../state/findWords.ts'
import type { NewWord } from '../state/Learning.ts'
import { keepPicture } from '../uploads.ts'
import { boxTitleOf, keyOf } from '../world/boxTitles.ts'
import { photosNamed, photosOf } from '../world/pictures.ts'
import { checkWord } from '../world/spelling.ts'
import { wordFrom } from '../world/wordFrom.ts'
import { BoxCall } from './boxCall.ts'

/** A word that was tapped somewhere is kept under its headword: "went" as "go". */
const tappedWord = (body: Input): NewWord => wordFrom(body.text('word'), body.maybeText('translation'))

/** A word from the form is kept as the user wrote it. */
async function typedWord(body: Input): Promise<NewWord> {
  const word = body.text('word')
  // `wordFrom` only fills the gaps here: its meaning, type and photos count where the form sends
  // none. A typed translation goes through it as well.
  const known = wordFrom(word, body.maybeText('translation'))
  const picture = body.maybeFile('images[0][file]')
  const categoryId = body.maybeInt('category_id')
  // A picture that was sent replaces the known photos instead of joining them. `category_id` 7
  // becomes [7]; a missing one or 0 becomes an empty list.
  return {
    word,
    translation: known.translation,
    meaning: body.maybeText('synonyms') ?? known.meaning,
    type: body.maybeText('type') ?? known.type,
    photos: picture ? photosOf(keepPicture(new Uint8Array(await picture.arrayBuffer()), 'images')) : known.photos,
    categoryIds: categoryId ? [categoryId] : [],
  }
}

/** Adds the word, unless a box of the user holds it: then the answer is a "no" with that box. */
function add(
  context: Context<SandboxEnv>,
  word: NewWord,
  boxFor: () => Box,
  answer: (box: Box, added: BoxWord) => unknown,
) {
  const { learning, write } = new BoxCall(context)
  const holder = learning.boxWith(word.word)
  if (holder) return decline(context, write.box(holder))
  // `boxFor` may create a box, so it is called only after the word was found in none. Called
  // earlier, a declined word would leave a new, empty box behind.
  const box = boxFor()
  // The argument `learning.add` runs before `answer`, so the box is written with the new word
  // already in it.
  return reply(context, answer(box, learning.add(box, word)))
}

export const wordsArea = () =>
  new Hono<SandboxEnv>()
    .on('GET', ['/words', '/review-stats/words'], context => {
      const { learning, write } = new BoxCall(context)
      return replyPage(context, wordsOfQuery(learning, queryOf(context)), write.placed)
    })
    .get('/media/words', context => {
      const { learning, write } = new BoxCall(context)
      const query = queryOf(context)
      const kind = query.oneOf('type', PlaylistItemType.members)
      const words = wordsOfTitle(learning, kind, query.int('id'), query.maybeInt('leitner_id'))
      return reply(context, { items: words.map(write.placed) })
    })
    .post('/check-word', async context => reply(context, checkWord((await bodyOf(context)).text('word'))))
    .post('/words/add-to-default-leitner', async context => {
      const { learning, write } = new BoxCall(context)
      return add(context, tappedWord(await bodyOf(context)), () => learning.defaultBox, write.box)
    })
    .post('/words/add-to-linked-leitner', async context => {
      const { learning, write } = new BoxCall(context)
      const body = await bodyOf(context)
      const title = boxTitleOf(body.oneOf('type', PlaylistItemType.members), body.int('id'))
      // This stands before any box is looked for or made, so an unknown title changes nothing.
      if (!title) throw notFound()
      // The key that finds the box is the one it is created with. The first word from a title
      // makes the box, and the next one from the same title lands in it.
      const boxFor = () =>
        learning.boxOfTitle(keyOf(title)) ??
        learning.create(title.title, photosNamed(title.picture), { title: keyOf(title) })
      return add(context, tappedWord(body), boxFor, write.box)
    })
    .post('/knowledge-box', async context => {
      const { learning } = new BoxCall(context)
      const body = await bodyOf(context)
      // The path names no box here, so the word's id alone has to lead to both.
      const { box, word } = learning.wordById(body.int('word_id'))
      const status = body.maybeOneOf('status', KnowledgeStatus.members)
      // A flag that was sent wins, also when it is false. Otherwise the status "difficult" sets
      // the mark, and `|| undefined` turns the false of other statuses into "not mentioned":
      // "knew" alone leaves the mark as it is.
      const isDifficult = body.maybeFlag('is_difficult') ?? (status === 'difficult' || undefined)
      if (isDifficult !== undefined) learning.knowledge.change(word, { isDifficult })
      // Whoever takes back that they knew a word has it as it was before: new, if no exam was passed with it.
      const isNewAgain = status === 'learning' && learning.knowledge.of(word).level === 0
      // "difficult" is not stored as a status, since it became the mark above. "learning" is
      // stored as "none" at level 0 and as "learning" at level 2.
      if (status && status !== 'difficult') learning.knowledge.change(word, { status: isNewAgain ? 'none' : status })
      learning.use(box)
      return reply(context)
    })
    .get('/leitners/:boxId/words', context => {
      const { learning, write, box } = new BoxCall(context)
      return replyPage(context, wordsOfQuery(learning, queryOf(context), box.id), write.placed)
    })
    .post('/leitners/:boxId/words', async context => {
      // Routes that change what a box holds take `ownBox`, while those that only read take `box`.
      const { learning, write, ownBox } = new BoxCall(context)
      const body = await bodyOf(context)
      // One address serves both ways of adding, and the content type tells them apart. Without
      // that header the word counts as tapped.
      const isForm = context.req.header('Content-Type')?.includes('multipart')
      const word = isForm ? await typedWord(body) : tappedWord(body)
      // Each id goes through `category` before the word is stored, and the result is dropped. If
      // this throws, the box has not been changed. A word may come without `categoryIds`, hence
      // the empty list.
      for (const id of word.categoryIds ?? []) learning.category(ownBox, id)
      return add(context, word, () => ownBox, write.word)
    })
    .get('/leitners/:boxId/words/:wordId', context => {
      const { write, box, word } = new BoxCall(context)
      return reply(context, write.word(box, word))
    })
    .delete('/leitners/:boxId/words/:wordId', context => {
      const { learning, ownBox, word } = new BoxCall(context)
      learning.deleteWord(ownBox, word)
      return reply(context)
    })
    .post('/leitners/:boxId/words/:wordId/reset', context => {
      const { learning, word } = new BoxCall(context)
      // `forget` takes a list, hence the brackets. The word itself stays in its box.
      learning.knowledge.forget([word])
      return reply(context)
    })
    .post('/leitners/:boxId/words/:wordId/sync-categories', async context => {
      const { learning, write, ownBox, word } = new BoxCall(context)
      const categoryIds = (await bodyOf(context)).list('categories', safeInt)
      for (const id of categoryIds) learning.category(ownBox, id)
      // The list that was sent replaces the old one: after [3, 5], sending [5] leaves only 5, and
      // an empty list removes all. The spread makes a new object, so the answer is written from
      // what `change` returns, not from `word`.
      return reply(context, write.word(ownBox, learning.change(ownBox, { ...word, categoryIds })))
    })
