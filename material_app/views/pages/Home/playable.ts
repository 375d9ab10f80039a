/*
 * Decides which recent activities can be gone on with, and whether the current user or someone
 * else created them.
 */
import { locator } from 'material_app/start/locator.ts'
import { type LastActivityItem, lastActivityMedia } from 'shared/models/LastActivityItem.ts'

/**
 * Number() lets an id held as text match too. Without a user the comparison is with 0.
 */
export const ownerOf = ({ creator_id }: LastActivityItem) =>
  creator_id === Number(locator().user.user?.id ?? 0) ? 'user' : 'admin'

/** What this release knows how to go on with. */
export const playable = (items: readonly LastActivityItem[]): readonly LastActivityItem[] =>
  items.filter(item => item.type === 'leitner' || lastActivityMedia(item))
