/*
 * Plays a user who taps words, switches the language, walks back and forth and adds words, against
 * a backend in which nothing is answered until a test says so. Each backend call lands in a shared
 * map under a name such as "tide farsi" or "add tide", and the tests take it from there to resolve
 * or reject it. So a test decides in which order answers arrive, and can look at the bloc while a
 * request is still open. The map, the mocks and the stored language are shared by the tests and
 * are set anew before each one.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { nothingKnown, TranslateBloc } from './TranslateBloc.ts'

/** The calls that wait for the test to answer them, by what they ask for. */
const calls = new Map<string, { answer: (answer: ResponseEntity<unknown>) => void; fail: (kind: 'timeout') => void }>()
/**
 * A second call of the same name replaces the first in the map, so a test takes one before it
 * provokes the next.
 */
function call(name: string) {
  const { promise, resolve, reject } = Promise.withResolvers<ResponseEntity<unknown>>()
  const fail = (kind: 'timeout' | 'cancelled') => reject(new CallFailure(kind, kind))
  calls.set(name, { answer: resolve, fail })
  // Cancelling rejects the promise, so code that awaits a dropped request goes on instead of
  // hanging.
  return Object.assign(promise, { cancel: () => fail('cancelled') })
}
const backend = {
  translateWord: vi.fn((language: string, word: string, _context: string) => call(`${word} ${language}`)),
  addWordToLinkedLeitner: vi.fn((word: string) => call(`add ${word}`)),
}
Bloc.mainDataManager = backend as unknown as DataManager
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
/**
 * Spied on without a replacement: the real method still runs, and its calls are counted.
 */
const recordCanceled = vi.spyOn(PostHogAnalyticsEventRepository, 'recordWordMeaningCanceled')

const meaning = (word: string, translations: readonly string[]) => ({
  status: true,
  data: { ...nothingKnown(word), translations },
})
/** Takes the call that asks for this, once it is made. */
const asked = (name: string) =>
  vi.waitFor(() => {
    const found = calls.get(name)
    // Throwing makes waitFor try again. If it runs out of time, this is the message that the test
    // fails with.
    if (!found) throw new Error(`nobody asks for ${name}`)
    // Once taken, the name is free, so a repeated question waits for the new call and not for the
    // one answered before.
    calls.delete(name)
    return found
  })
const answer = async (name: string, reply: ResponseEntity<unknown>) => (await asked(name)).answer(reply)

const film = { type: 'movie', id: 101 }
/**
 * The id to compare with box(7) and box(8) below.
 */
const ownBox = async () => 7

let bloc: TranslateBloc
const tap = (word: string) => bloc.translate({ word, contextText: `The ${word}.`, isFromDialog: true })
beforeEach(async () => {
  vi.clearAllMocks()
  calls.clear()
  // The stored language outlives a test. The first one leaves "english" behind, and without this
  // the next would wait in vain for "went farsi".
  await PlayerCache.writeTranslationLanguage('farsi')
  installTestBlocs()
  bloc = new TranslateBloc()
})

describe('a tapped word', () => {
  it('keeps each answer under the language that it was asked for', async () => {
    const tapped = tap('tide')
    await answer('tide farsi', meaning('tide', ['جزر و مد']))
    await tapped
    // The language changes and the request goes out before the first await inside, so the next
    // line already sees the new state.
    const switched = bloc.switchTranslationLanguage('english')
    expect(bloc.activeTranslation).toBeUndefined()
    // The Farsi answer is known, so ask returns before it cancels anything, and the English
    // request stays open.
    void bloc.switchTranslationLanguage('farsi')
    expect(bloc.activeTranslation?.translations).toEqual(['جزر و مد'])
    await answer('tide english', meaning('tide', ['the rise and fall of the sea']))
    await switched
    // The late English answer was filed under its own language and didn't replace what is being
    // read.
    expect(bloc.activeTranslation?.translations).toEqual(['جزر و مد'])
    // This comes from the kept answers: no third request is made, as the count below confirms.
    await bloc.switchTranslationLanguage('english')
    expect(bloc.activeTranslation?.translations).toEqual(['the rise and fall of the sea'])
    expect(backend.translateWord).toHaveBeenCalledTimes(2)
    expect(await PlayerCache.readTranslationLanguage()).toBe('english')
  })

  it('stands for its headword too, where the dictionary lists no other forms', async () => {
    const tapped = tap('went')
    await answer('went farsi', meaning('go', ['رفتن']))
    await tapped
    expect(bloc.forms).toContain('go')
    expect(bloc.forms).toContain('went')
  })

  it('gives way to the next one, with one request each', async () => {
    const first = tap('tide')
    // The first request has to be out before the second tap. Otherwise the first look-up would end
    // while the stored language is read, and there would be nothing to cancel.
    await vi.waitFor(() => expect(calls.size).toBe(1))
    const second = tap('moon')
    await answer('moon farsi', meaning('moon', ['ماه']))
    // Nobody answers "tide farsi". The first tap settles all the same, because the second one
    // cancels its request.
    await Promise.all([first, second])
    expect(bloc).toMatchObject({ word: 'moon', trouble: undefined, previousWord: undefined })
    expect(bloc.activeTranslation?.word).toBe('moon')
    expect(backend.translateWord).toHaveBeenCalledTimes(2)
    expect(recordCanceled).toHaveBeenCalledOnce()
  })

  it('opens others, with a way back and forth that forgets what was ahead', async () => {
    // The look-up is started where the argument is written, so its request is on the way when it
    // is answered here.
    const open = async (word: string, opened: Promise<void>) => {
      await answer(`${word} farsi`, meaning(word, [word]))
      await opened
    }
    await open('big', tap('big'))
    await open('large', bloc.openRelatedWord('large'))
    // Needs no answer from the test, since "big" keeps the one it got.
    await bloc.showPreviousWord()
    expect(bloc).toMatchObject({ word: 'big', previousWord: undefined, nextWord: 'large' })
    // Opened from "big", this cuts off "large": the history goes from big, large to big, huge.
    await open('huge', bloc.openRelatedWord('huge'))
    expect(bloc).toMatchObject({ word: 'huge', previousWord: 'big', nextWord: undefined })
    // A related word is asked for with the line of the word that was tapped.
    expect(backend.translateWord).toHaveBeenLastCalledWith('farsi', 'huge', 'The big.')
  })

  it('is asked for again after a trouble, and may be unknown', async () => {
    const tapped = tap('blorp')
    ;(await asked('blorp farsi')).fail('timeout')
    await tapped
    expect(bloc.trouble).toMatchObject({ kind: 'failed' })
    const again = bloc.ask()
    expect(bloc.trouble).toBeUndefined()
    // Success without data stands for an unknown word: it becomes an entry with no translations,
    // not a trouble.
    await answer('blorp farsi', { status: true })
    await again
    expect(bloc).toMatchObject({ trouble: undefined, activeTranslation: { translations: [] } })
    // Without a first translation there is nothing to send, so add returns early.
    expect(await bloc.addWord(film, ownBox)).toBeUndefined()
    expect(backend.addWordToLinkedLeitner).not.toHaveBeenCalled()
  })
})

describe('adding a word', () => {
  // A refusal that names the box which holds the word already.
  const box = (id: number) => ({ status: false, data: Leitner.create({ id, name: 'Sea words' }) })
  beforeEach(async () => {
    const tapped = tap('tide')
    await answer('tide farsi', meaning('tide', ['جزر و مد', 'کشند']))
    await tapped
  })

  it('happens once for two quick taps', async () => {
    // The first call marks the word as leaving before it awaits anything, so the second finds the
    // mark and gives up.
    const taps = [bloc.addWord(film, ownBox), bloc.addWord(film, ownBox)]
    await answer('add tide', { status: true })
    expect(await Promise.all(taps)).toMatchObject([{ added: undefined }, undefined])
    // Of the two meanings, the first one is sent.
    expect(backend.addWordToLinkedLeitner).toHaveBeenCalledExactlyOnceWith('tide', 'جزر و مد', 101, 'movie')
  })

  it('leaves the next word free, and a tap on the same one again does nothing meanwhile', async () => {
    const first = bloc.addWord(film, ownBox)
    const open = async (word: string) => {
      const tapped = tap(word)
      await answer(`${word} farsi`, meaning(word, [word]))
      await tapped
    }
    await open('moon')
    expect(bloc.isAddingWord).toBe(false)
    const second = bloc.addWord(film, ownBox)
    await open('tide')
    // This is a new look-up of "tide", but the mark hangs on the word's text, so the adding begun
    // before still counts.
    expect(bloc.isAddingWord).toBe(true)
    expect(await bloc.addWord(film, ownBox)).toBeUndefined()
    await answer('add moon', { status: true })
    await answer('add tide', { status: true })
    expect(await Promise.all([first, second])).toMatchObject([{ added: undefined }, { added: undefined }])
    expect(bloc.isAddingWord).toBe(false)
  })

  it('counts as done when the answer was lost and the film’s own box has the word now', async () => {
    // No answer has been lost yet, so the refusal is taken at its word, even though it names the
    // title's own box.
    const known = bloc.addWord(film, ownBox)
    await answer('add tide', box(7))
    expect(await known).toMatchObject({ holder: { id: 7 } })

    const lose = async () => {
      const lost = bloc.addWord(film, ownBox)
      ;(await asked('add tide')).fail('timeout')
      expect(await lost).toBeUndefined()
    }
    await lose()
    expect(tellUser).toHaveBeenCalledOnce()
    // The attempt before may have got through. Box 7 is the one that was meant, so its refusal now
    // counts as success.
    const again = bloc.addWord(film, ownBox)
    await answer('add tide', box(7))
    expect(await again).toMatchObject({ added: undefined, box: { id: 7 } })

    // Each attempt uses up the note of a lost answer, so it has to be lost once more for the last
    // case.
    await lose()
    const elsewhere = bloc.addWord(film, ownBox)
    // Box 8 is not the 7 that was meant, so the lost attempt can't explain it, and the holder is
    // reported.
    await answer('add tide', box(8))
    expect(await elsewhere).toMatchObject({ holder: { id: 8 } })
  })
})
