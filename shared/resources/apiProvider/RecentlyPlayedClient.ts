/*
 * Records what was played and lists it page by page. Both calls use the area's own address, so
 * only the HTTP method separates them.
 */
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { RecentlyPlayed } from '../../models/RecentlyPlayed.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { area } from '../area.ts'

export const RecentlyPlayedClient = area('v1/recently-played/', ({ get, post }) => ({
  addRecentlyPlayed: (type: string, id: number) => post('', nothing, { type, id }, { repeatable: true, waits: false }),
  getRecentlyPlayed: (page: PageQuery) => get('', pageOf(RecentlyPlayed), { query: { ...page } }),
}))
