/*
 * Takes commands that lose something through their question twice: "no" must leave the data alone,
 * and "yes" must make the change exactly once. Each row names what is shown, the command, its two
 * answers and the object and method that would do the work. That method is replaced by a spy, so
 * nothing is really deleted or reset.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import type { ComponentType } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { Word } from 'shared/models/Word.ts'
import { afterEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import AccountPage from '../../pages/Account/AccountPage.tsx'
import DownloaderPage from '../../pages/Downloads/DownloaderPage.tsx'
import { categoryCommands } from '../Categories/categoryCommands.ts'
import { leitnerCommands } from '../Leitner/leitnerCommands.ts'
import { playlistCommands } from '../Playlists/playlistCommands.ts'
import { wordCommands } from '../Words/wordCommands.tsx'
import { type Command, CommandMenu } from './CommandMenu.tsx'

/**
 * Makes a page that holds nothing but a menu. The commands come as a function, so none are built
 * while this module loads, before the test has installed its blocs.
 */
const menuOf = (commands: () => readonly Command[]) => () => <CommandMenu commands={commands} />
const ownBox = Leitner.create({ id: 5, type: 'user' })
const word = menuOf(() => wordCommands(Word.create({ id: 7 }), 'user'))
const box = menuOf(() => leitnerCommands(ownBox))
const category = menuOf(() => categoryCommands(LeitnerCategory.create({ id: 3 }), ownBox))
const playlist = menuOf(() => playlistCommands(StreamPlayList.create({ id: 2, type: 'playlist' })))
/** The one that refuses comes first. */
const answers = ['No', 'Yes']
const moreAnswers = ['Never mind', 'Yes, I’m sure']

afterEach(() => vi.restoreAllMocks())

// The owner is a function for the same reason: locator() is asked only once the test has installed
// the blocs.
it.each<[string, ComponentType, string, readonly string[], () => object, string]>([
  ['signing out', AccountPage, 'Sign out', ['No, stay', 'Yes, sign out'], () => locator().user, 'signOut'],
  ['deleting a download', DownloaderPage, 'Delete', moreAnswers, () => downloads, 'remove'],
  ['deleting all downloads', DownloaderPage, 'Delete all', moreAnswers, () => downloads, 'clear'],
  ['starting a word over', word, 'Start over', answers, () => locator().words, 'reset'],
  ['starting a box over', box, 'Start over', answers, () => locator().boxes, 'reset'],
  ['deleting a box', box, 'Delete', answers, () => locator().boxes, 'remove'],
  ['starting a category over', category, 'Start over', answers, () => locator().categories, 'reset'],
  ['deleting a category', category, 'Delete', answers, () => locator().categories, 'remove'],
  ['deleting a playlist', playlist, 'Delete', answers, () => locator().playlists, 'remove'],
])('%s takes a "no" for a no', async (_, shown, command, [no = '', yes = ''], owner, change) => {
  // The buttons below are found by their English names, so the texts must be there before anything
  // renders.
  await loadTexts('en')
  // Whatever method is asked of the data manager gives a call that never settles, so no answer
  // arrives to change what is shown.
  const never = () => asCall(new Promise(() => undefined))
  Bloc.mainDataManager = new Proxy({}, { get: () => never }) as typeof Bloc.mainDataManager
  installTestBlocs({ user: new UserBloc(), settings: {}, connection: { subscribe: () => () => undefined } })
  // The downloads page needs a finished download before there is something to delete.
  const task = DownloaderTaskInfo.create({ mediaId: 101, type: 'movie', status: 'downloaded', downloadedVolume: 9 })
  // tasks is read through a getter, so the getter is what gets replaced.
  vi.spyOn(downloads, 'tasks', 'get').mockReturnValue([task])
  Object.assign(downloads, { isLoaded: true })
  // The cast to 'change' only satisfies the types; at run time the method named in the row is
  // replaced, and it reports success.
  const changed = vi.spyOn(owner() as { change(): Promise<boolean> }, change as 'change').mockResolvedValue(true)
  await renderPages({ '/home': shown })

  // Exact, or "Delete" would match "Delete all" as well.
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  // Some commands are buttons on the page and others are items of a menu. If no button has the
  // command's name, the menu is opened first; then whichever of the two is there gets clicked.
  const ask = async () => {
    if (!button(command).query()) await button('Show menu').click()
    await button(command)
      .or(page.getByRole('menuitem', { name: command, exact: true }))
      .click()
  }
  await ask()
  await button(no).click()
  // Waits for the question to go away, so that a change set off by the answer has had its chance
  // and the next question isn't mixed up with this one.
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
  expect(changed).not.toHaveBeenCalled()
  await ask()
  await button(yes).click()
  // The change follows the answer asynchronously, hence the wait. Once in total also means that
  // the earlier "no" added no call.
  await vi.waitFor(() => expect(changed).toHaveBeenCalledOnce())
})
