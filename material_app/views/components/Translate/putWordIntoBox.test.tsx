/*
 * Follows a looked-up word into a box the viewer picked, with the server's answer held back until
 * a test gives it. The setup looks up "sea", opens a film page and starts the call without
 * awaiting it. One test then answers with success and checks count and colours; the other answers
 * with a duplicate while a different page is on top.
 */
import { ActionsRepository } from 'material_app/blocs/player/ActionsRepository.ts'
import { PlayedWords } from 'material_app/blocs/player/PlayedWords.ts'
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { locator } from 'material_app/start/locator.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Word } from 'shared/models/Word.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { putWordIntoBox } from './putWordIntoBox.ts'

const film = Movie.create({ id: 12 })
const sea = { word: 'sea', translations: ['دریا'], types: [{ word: 'seas' }] }
const red = 0xffff0000
const box = Leitner.create({ id: 7, type: 'user', name: 'Words from the train', color: red })

/** A player on whose page "sea" was looked up, and the way to answer when it is put into the film's own box. */
async function open() {
  await loadTexts('en')
  installTestBlocs()
  const answer = Promise.withResolvers<object>()
  Bloc.mainDataManager = {
    translateWord: () => asCall(Promise.resolve({ status: true, data: sea })),
    addLeitnerWord: () => asCall(answer.promise),
  } as unknown as typeof Bloc.mainDataManager
  const controller = new PlaydeckController()
  const player = {
    controller,
    actions: new ActionsRepository(controller),
    words: new PlayedWords({ currentMedia: film }),
  } as VideoPlayerHelpers
  // The same id as the chosen box, which makes that box the film's own; its count starts at 0 and
  // should become 1.
  player.words.linkedLeitner = { id: 7, count: 0 }
  // The call under test reads the word, its forms and the page on top before it first waits.
  // Lookup and pages must therefore be ready before it starts.
  await locator().lookedUp.translate({ word: 'sea', contextText: 'The sea.', isFromDialog: false })
  const { stack } = await renderPages({ '/film': () => 'Film', '/film/box': () => 'Box' })
  const put = putWordIntoBox(player, box)
  return { player, stack, put, answer: answer.resolve }
}

it('counts and colours a word that the viewer puts into the film’s own box, also for a player that opens later', async () => {
  const { player, put, answer } = await open()
  answer({ status: true, data: Word.create({ id: 3, word: 'sea' }) })
  await put
  expect(player.words.linkedLeitner).toEqual({ id: 7, count: 1 })
  expect(locator().boxes.linked.get('movie:12')).toEqual({ id: 7, count: 1 })
  // "Sea" checks that capitals make no difference, and "seas" that a form from the word's types is
  // coloured too, both in the box's red.
  expect(['Sea', 'seas'].map(form => player.words.coloring.tokenColor(form))).toEqual([red, red])
})

it('tells of a word that is in a box already only where the film is', async () => {
  const { player, stack, put, answer } = await open()
  // Replaced so that choosing to go on needs no real film, and the call can be counted.
  const play = vi.spyOn(player.controller, 'play').mockResolvedValue(undefined)
  void stack.open('/film/box')
  await expect.poll(() => stack.top.address).toBe('/film/box')
  answer({ status: false, data: box })
  // Long enough for a dialog to open.
  await new Promise(resolve => setTimeout(resolve, 100))
  // The dialog belongs to the page on which the call began, so the box page must stay without
  // overlays.
  expect(stack.top.overlays).toEqual([])
  await stack.back()
  await page.getByRole('button', { name: 'Continue watching' }).click()
  // The call settles only after the dialog is answered, so this wait comes after the click.
  await put
  expect(play).toHaveBeenCalledOnce()
})
