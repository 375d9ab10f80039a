/*
 * Builds three records on one set of fields: the playlist has just these, the video adds its
 * length and publishing date, and the item adds a fixed kind and one of each nested. A change to
 * `entry` therefore reaches all three.
 */
import { constant, int, list, shown, text } from './fields.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'

/**
 * This is a plain object of fields, not a record, so the records below can spread it.
 */
const entry = { id: int, title: shown(text), level: text, photos: list(Photo), created_at: text, updated_at: text }

export const SubscribedContentChannelPlaylist = record('SubscribedContentChannelPlaylist', entry)
export type SubscribedContentChannelPlaylist = RecordOf<typeof SubscribedContentChannelPlaylist>

export const SubscribedContentChannelVideo = record('SubscribedContentChannelVideo', {
  ...entry,
  duration: int,
  publish_date: text,
})
export type SubscribedContentChannelVideo = RecordOf<typeof SubscribedContentChannelVideo>

/** The newest video of a channel to which the user subscribed. */
export const SubscribedContentChannelItem = record('SubscribedContentChannelItem', {
  kind: constant('subscribedChannel'),
  ...entry,
  video: SubscribedContentChannelVideo,
  playlist: SubscribedContentChannelPlaylist,
})
export type SubscribedContentChannelItem = RecordOf<typeof SubscribedContentChannelItem>
