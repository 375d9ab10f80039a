/*
 * Drives `NewWordBloc` as a form would: words are typed or suggested, looked up in two languages
 * and sent to a box. Dictionary answers wait in `answers` until a test releases them through
 * `learn`, which lets it choose their order, while `addLeitnerWordForm` is set to accept, refuse
 * or fail. The checks look at the form that was sent, at what `addWord` resolves with and at what
 * the user is told.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { Translate } from 'shared/models/Translate.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { NewWordBloc } from './NewWordBloc.ts'

installTestBlocs()

const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
const settled = () => new Promise(resolve => setTimeout(resolve))

/** Answers by language and word. They come when the test says so. */
let answers: Map<string, (answer: object | CallFailure) => void>
const addLeitnerWordForm = vi.fn()

beforeEach(() => {
  vi.clearAllMocks()
  answers = new Map()
  const translateWord = (language: string, word: string) => {
    // Stays open until `learn` calls the stored function. Asking again for the same word in the
    // same language puts a new function in place of the old one.
    const answer = new Promise((resolve, reject) =>
      answers.set(`${language} ${word}`, given => (given instanceof CallFailure ? reject : resolve)(given)),
    )
    return asCall(answer)
  }
  Bloc.mainDataManager = { translateWord, addLeitnerWordForm } as never
})

const known = (word: string, more: Partial<Translate> = {}) => ({
  status: true,
  data: Translate.create({
    word,
    translations: [`about ${word}`],
    pronunciation: '',
    type: 'noun',
    synonyms: [],
    antonyms: [],
    types: [],
    examples: [],
    ...more,
  }),
})

/**
 * Only the Persian answer can be varied; the English one always knows the word. Where nothing was
 * asked under a key, nothing happens.
 */
async function learn(word: string, persian: object | CallFailure = known(word)): Promise<void> {
  answers.get(`farsi ${word}`)?.(persian)
  answers.get(`english ${word}`)?.(known(word))
  await settled()
}

it('tells of the latest word, whatever answer comes last, and keeps what it had until then', async () => {
  const bloc = new NewWordBloc({ leitnerId: 4, categoryId: 0 })
  bloc.begin({ word: 'boat', translation: 'قایق', type: 'noun' })
  await learn('boat')
  for (const word of ['sea', 'seal']) {
    bloc.change({ word })
    // Not awaited, because it can't finish before `learn` has answered.
    void bloc.loadWordDetails()
  }
  // Definitions come from the English answer, the other details from the Persian one.
  expect(bloc.known?.definitions).toEqual(['about boat'])
  await learn('seal')
  // The answer for the older word comes last and must not replace what is known of `seal`.
  await learn('sea')
  expect(bloc).toMatchObject({ loading: false, known: { definitions: ['about seal'] } })
})

it('sends what the form holds', async () => {
  const bloc = new NewWordBloc({ leitnerId: 4, categoryId: 0 })
  bloc.begin({ word: 'book', translation: 'رزرو کردن', type: 'Verb' })
  await learn('book', known('book', { synonyms: ['reserve', 'order'] }))
  addLeitnerWordForm.mockResolvedValue({ status: true, data: { id: 9 } })
  expect(await bloc.addWord()).toEqual({ added: { id: 9 } })
  const [[box, form]] = addLeitnerWordForm.mock.calls as [[number, FormData]]
  // The chosen type wins over the dictionary's `noun` and is sent in small letters. Category 0
  // means none, so the form has no `category_id`.
  expect([box, Object.fromEntries(form)]).toEqual([
    4,
    { word: 'book', translation: 'رزرو کردن', type: 'verb', synonyms: 'reserve,order' },
  ])

  // A blank is trimmed to nothing, which leaves the form incomplete: no second call goes out.
  bloc.change({ translation: ' ' })
  expect(await bloc.addWord()).toBeUndefined()
  expect(addLeitnerWordForm).toHaveBeenCalledTimes(1)
})

it.each([
  ['says which box has the word already', { name: 'Sea words' }, { holder: { name: 'Sea words' } }, 0],
  ['tells any other refusal', undefined, undefined, 1],
])('%s', async (_, data, outcome, told) => {
  const bloc = new NewWordBloc({ leitnerId: 4, categoryId: 2 })
  bloc.change({ word: 'boat', translation: 'قایق' })
  addLeitnerWordForm.mockResolvedValue({ status: false, data })
  expect(await bloc.addWord()).toEqual(outcome)
  expect(tellUser).toHaveBeenCalledTimes(told)
  // No categories have been read here, and 2 is sent all the same: a category is left out once it
  // is known to be gone, not while it is merely unknown.
  expect(addLeitnerWordForm.mock.calls[0]?.[1].get('category_id')).toBe('2')
})

const gone = new CallFailure('status', 'not found', { status: 404, text: '' })

// After a 404 the categories are read again. If 2 is missing from them, it is to blame and the
// next form goes without it; if it is still there, the failure is told as such and 2 is sent
// again.
it.each([
  ['its category was deleted elsewhere, and then goes on without it', [1], null, 'refused'],
  ['something else is gone', [1, 2], '2', 'failed'],
])('says so when %s', async (_, left, category, kind) => {
  // Fresh blocs for each case, as the first one leaves category 2 marked as gone.
  installTestBlocs()
  const result = left.map(id => LeitnerCategory.create({ id }))
  Object.assign(Bloc.mainDataManager, {
    getLeitnerCategories: async () => ({ status: true, data: { result, meta: {} } }),
  })
  const bloc = new NewWordBloc({ leitnerId: 4, categoryId: 2 })
  bloc.change({ word: 'boat', translation: 'قایق' })
  addLeitnerWordForm.mockRejectedValueOnce(gone)
  await bloc.addWord()
  expect(tellUser).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ kind }))
  addLeitnerWordForm.mockResolvedValue({ status: true, data: { id: 9 } })
  expect(await bloc.addWord()).toEqual({ added: { id: 9 } })
  expect(addLeitnerWordForm.mock.lastCall?.[1].get('category_id')).toBe(category)
})

it('asks on when the dictionary can not be reached, but not when it lacks the word', async () => {
  const bloc = new NewWordBloc({ leitnerId: 4, categoryId: 0 })
  bloc.begin({ word: 'zorb', translation: '', type: '' })
  await learn('zorb', new CallFailure('timeout', 'no answer'))
  expect(bloc.trouble).toMatchObject({ kind: 'failed' })
  // The word is the same as before, but `trouble` is set, so it is asked for again.
  void bloc.loadWordDetails()
  await learn('zorb', new CallFailure('status', 'not found', { status: 404, text: '' }))
  expect(bloc).toMatchObject({ trouble: undefined, known: { synonyms: [] } })
  answers.clear()
  // The 404 counted as an answer and left no trouble, so the same word raises no further question.
  void bloc.loadWordDetails()
  expect(answers.size).toBe(0)
})

// The backend may have taken the word although its answer was lost. When the second try is refused
// because box 4, the very box it was meant for, has the word, that counts as added; box 5 is
// reported as the holder.
it.each([
  ['cut off', new CallFailure('timeout', 'no answer'), 4, { added: undefined }],
  ['lost behind a gateway', new CallFailure('status', 'late', { status: 504, text: '' }), 4, { added: undefined }],
  ['cut off, while another box has the word', new CallFailure('timeout', 'no answer'), 5, { holder: { id: 5 } }],
])('counts a word as added whose first answer was %s', async (_, failure, id, outcome) => {
  const bloc = new NewWordBloc({ leitnerId: 4, categoryId: 0 })
  bloc.change({ word: 'boat', translation: 'قایق' })
  const { learningChanges } = locator()
  const before = learningChanges.takenOfMany
  addLeitnerWordForm.mockRejectedValueOnce(failure)
  expect(await bloc.addWord()).toBeUndefined()
  // Even the lost answer counts as a change, so that lists are read again. The count is compared
  // with `before` because earlier tests have raised it.
  expect([tellUser.mock.calls.length, learningChanges.takenOfMany]).toEqual([1, before + 1])
  addLeitnerWordForm.mockResolvedValue({ status: false, data: { id, name: 'Sea words' } })
  expect(await bloc.addWord()).toMatchObject(outcome)
})

it('sends nothing that belongs to the word typed before', async () => {
  const bloc = new NewWordBloc({ leitnerId: 4, categoryId: 0 })
  bloc.begin({ word: 'boat', translation: 'قایق', type: 'noun' })
  await learn('boat', known('boat', { synonyms: ['ship'] }))
  // Keyboards leave a blank behind what they complete.
  bloc.change({ word: 'New York ', translation: 'نیویورک ' })
  void bloc.loadWordDetails()
  addLeitnerWordForm.mockResolvedValue({ status: true })
  const sent = async () => {
    await bloc.addWord()
    return Object.fromEntries(addLeitnerWordForm.mock.lastCall?.[1])
  }
  // Neither the type `noun` nor the synonym `ship` may go along, as both belong to `boat`.
  const plain = { word: 'New York', translation: 'نیویورک' }
  expect(await sent()).toEqual(plain)
  // The question was asked under the trimmed word. An empty type in the answer adds no `type` to
  // the form.
  await learn('New York', known('New York', { type: '', synonyms: ['the Big Apple'] }))
  expect(await sent()).toEqual({ ...plain, synonyms: 'the Big Apple' })
  // Some phones bend apostrophes. Dictionaries don't.
  bloc.change({ word: 'can’t\u00a0wait' })
  // The bent apostrophe becomes a straight one and the no-break space a plain one.
  expect(await sent()).toMatchObject({ word: "can't wait" })
})
