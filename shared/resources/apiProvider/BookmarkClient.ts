/*
 * Sends one bookmark toggle for the item that `type` and `id` name together.
 */
import { nothing } from '../../models/ResponseEntity.ts'
import { area } from '../area.ts'

export const BookmarkClient = area('v1/bookmark-box/bookmarks/', ({ post }) => ({
  toggleBookmark: (type: string, id: number) => post('toggle', nothing, { type, id }, { outlivesPage: true }),
}))
