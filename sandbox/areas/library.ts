/*
 * Serves the titles a user has saved: bookmarks, favorites and playlists. Each of the three is
 * reached through a small function that picks the list for the current request, and the same
 * detail, search and per-kind handlers are built around that function. Reading goes from list to
 * filter to a page written with mediaJson. Changes are handed to the account's library, with the
 * title in question read from the body by titleIn.
 */
import { type Context, Hono } from 'hono'
import { mediaJson } from '../answers/MediaJson.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { bodyOf, idOf, queryOf, type SandboxEnv } from '../requests.ts'
import type { LibraryList } from '../state/Library.ts'
import type { Title } from '../world/catalogue.ts'
import { isFoundBy } from '../world/find.ts'
import { titleIn } from './titleIn.ts'

/**
 * Called anew for each request, because the list depends on the account and, for playlists, also
 * on the id in the path.
 */
type FindList = (context: Context<SandboxEnv>) => LibraryList

/** The parts of a list, each kind by itself, and a search through all of them. */
const itemsOf = (findList: FindList) => {
  // Filters before paging, so that pages are cut from items of the one kind.
  const ofKind = (kind: Title['kind']) => (context: Context<SandboxEnv>) => {
    const items = findList(context).items.filter(item => item.kind === kind)
    return replyPage(context, items, mediaJson(context).item)
  }
  return new Hono<SandboxEnv>()
    .get('/search', context => {
      const search = queryOf(context).maybeText('search_key') ?? ''
      // An episode is known by its series.
      const namesOf = (item: Title) => (item.kind === 'episode' ? [item.title, item.season.series.title] : [item.title])
      // One matching name is enough, so an episode is found by its own title or by that of its
      // series.
      const found = findList(context).items.filter(item => namesOf(item).some(name => isFoundBy(search, name)))
      return replyPage(context, found, mediaJson(context).item)
    })
    .get('/episodes', ofKind('episode'))
    .get('/movies', ofKind('movie'))
    .get('/streams', ofKind('stream'))
}

const details = (findList: FindList) => (context: Context<SandboxEnv>) =>
  reply(context, mediaJson(context).fullLibrary(findList(context)))

const bookmarks: FindList = context => context.var.account.library.bookmarks
const favorites: FindList = context => context.var.account.library.favorites
/**
 * Reads `id` from the path, so it only fits routes that have one. The items routes get theirs from
 * the path they are mounted under.
 */
const playlist: FindList = context => context.var.account.library.list(idOf(context, 'id'))

export const libraryArea = () =>
  new Hono<SandboxEnv>()
    .get('/bookmark-box/bookmarks/', details(bookmarks))
    .post('/bookmark-box/bookmarks/toggle', async context => {
      context.var.account.library.toggleBookmark(titleIn(await bodyOf(context)))
      return reply(context)
    })
    .route('/bookmark-box/bookmarks', itemsOf(bookmarks))
    .get('/favorites/', details(favorites))
    .route('/favorites', itemsOf(favorites))
    .get('/user-playlist/playlists/', context => {
      const { account } = context.var
      const write = mediaJson(context)
      return replyPage(context, account.library.lists, write.library)
    })
    .post('/user-playlist/playlists/', async context => {
      const { account } = context.var
      const write = mediaJson(context)
      return reply(context, write.library(account.library.create((await bodyOf(context)).text('title'))))
    })
    .get('/user-playlist/playlists/:id', details(playlist))
    .put('/user-playlist/playlists/:id', async context => {
      const { account } = context.var
      const write = mediaJson(context)
      const title = (await bodyOf(context)).text('title')
      return reply(context, write.library(account.library.rename(idOf(context, 'id'), title)))
    })
    .delete('/user-playlist/playlists/:id', context => {
      context.var.account.library.delete(idOf(context, 'id'))
      return reply(context)
    })
    .post('/user-playlist/playlists/:id/items/add', async context => {
      // Arguments are evaluated from left to right: the playlist is looked up before the body is
      // read, so a failing lookup ends the call first. Removing below works in the same order.
      context.var.account.library.add(playlist(context), titleIn(await bodyOf(context)))
      return reply(context)
    })
    .post('/user-playlist/playlists/:id/items/remove', async context => {
      context.var.account.library.remove(playlist(context), titleIn(await bodyOf(context)))
      return reply(context)
    })
    .route('/user-playlist/playlists/:id/items', itemsOf(playlist))
