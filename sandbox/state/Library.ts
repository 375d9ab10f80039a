/*
 * Keeps two fixed lists, bookmarks and favourites, beside any number of playlists that can be
 * created, renamed and deleted. Renaming and deleting go through one check that refuses the fixed
 * lists, whereas titles can be added to or removed from every kind. Lists are changed in place, so
 * whoever holds one sees its new name and items.
 */
import type { MediaLibraryType } from 'shared/models/MediaType.ts'
import { byId, Refusal } from '../Refusal.ts'
import type { Title } from '../world/catalogue.ts'

export interface LibraryList {
  readonly id: number
  readonly type: MediaLibraryType
  readonly createdAt: string
  title: string | undefined
  /** The last one first. */
  items: readonly Title[]
}

const staysHere = { en: 'This list can’t be changed', fa: 'این فهرست را نمی‌شود تغییر داد' }

/** The lists in which one user keeps films, episodes and videos. */
export class Library {
  readonly bookmarks: LibraryList
  readonly favorites: LibraryList
  private readonly newId: () => number
  private playlists: readonly LibraryList[] = []

  constructor(newId: () => number) {
    // This must come before the two lists, because make already draws an id from it.
    this.newId = newId
    this.bookmarks = this.make('bookmark')
    this.favorites = this.make('favorite')
  }

  private make(type: MediaLibraryType, title?: string): LibraryList {
    return { id: this.newId(), type, createdAt: new Date().toISOString(), title, items: [] }
  }

  get lists(): readonly LibraryList[] {
    return [...this.playlists, this.favorites, this.bookmarks]
  }

  list(id: number): LibraryList {
    return byId(this.lists, id)
  }

  create(title: string): LibraryList {
    const list = this.make('playlist', title)
    this.playlists = [list, ...this.playlists]
    return list
  }

  rename(id: number, title: string): LibraryList {
    return Object.assign(this.changeable(id), { title })
  }

  delete(id: number): void {
    const deleted = this.changeable(id)
    this.playlists = this.playlists.filter(list => list !== deleted)
  }

  private changeable(id: number): LibraryList {
    const list = this.list(id)
    if (list.type !== 'playlist') throw new Refusal(422, staysHere)
    return list
  }

  add(list: LibraryList, title: Title): void {
    // Adding a title again moves it to the front without a duplicate: C added to [A, B, C] gives
    // [C, A, B]. Titles are compared by identity.
    list.items = [title, ...list.items.filter(each => each !== title)]
  }

  remove(list: LibraryList, title: Title): void {
    list.items = list.items.filter(each => each !== title)
  }

  toggleBookmark(title: Title): void {
    if (this.bookmarks.items.includes(title)) this.remove(this.bookmarks, title)
    else this.add(this.bookmarks, title)
  }
}
