/*
 * Checks with tables of examples which card a notice gets and which addresses its item leads to.
 * The models are made with `create`, so fields that a row leaves out have the models' own
 * defaults.
 */
import { NotificationDataModel, NotificationItemModel, NotificationModel } from 'shared/models/Notification.ts'
import { expect, it } from 'vitest'
import { cardKindOf } from './cardKindOf.ts'
import { commentsAddress, playerAddress } from './itemAddresses.ts'

/**
 * `more` holds the fields beside `data`, such as the outer `type` that a reply depends on.
 */
const notice = (
  data: Parameters<typeof NotificationDataModel.create>[0],
  more: Partial<Omit<NotificationModel, 'data'>> = {},
) => NotificationModel.create({ ...more, data: NotificationDataModel.create(data) })

// The rows with 'series' and 'movie' show that media cards need 'info', which is also the default.
// 'leitner_review' gets its card even when critical.
it.each([
  [notice({ action: 'comment_reply', notificationType: 'warning' }, { type: 'Media' }), 'reply'],
  [notice({ action: 'comment_reply' }, { type: 'rewards' }), undefined],
  [notice({ action: 'series' }), 'media'],
  [notice({ action: 'movie', notificationType: 'critical' }), undefined],
  [notice({ action: 'new_leitner', notificationType: 'warning' }), undefined],
  [notice({ action: 'leitner_review', notificationType: 'critical' }), 'review'],
  [notice({ contentType: 'userName', notificationType: 'critical' }), 'userName'],
  [notice({}), undefined],
])('a notice gets the card that fits it: %#', (given, kind) => expect(cardKindOf(given)).toBe(kind))

// A playlist_id of 0 counts as none, yet the address of a video still says 'playlistId=0'. For the
// channel its channel_id 7 wins over id 99.
it.each([
  [{ type: 'episode', series_id: 12, season_id: 3, id: 45 }, 'series/12?seasonId=3&episodeId=45&openComments=true'],
  [{ type: 'episode', id: 45 }, undefined],
  [{ type: 'series', series_id: 5 }, 'series/5?openComments=true'],
  [{ type: 'Stream ', channel_id: 7, playlist_id: 0, id: 99 }, 'channels/7?playlistId=0&videoId=99&openComments=true'],
  [{ type: 'channel', channel_id: 7, id: 99 }, 'channels/7?openComments=true'],
  [{ type: 'movie', id: 0 }, undefined],
  [{ type: 'box', id: 4 }, undefined],
])('finds the comments on %j', (item, path) =>
  expect(commentsAddress('/home', NotificationItemModel.create(item))).toBe(path && `/home/${path}`),
)

it('plays films, episodes and videos, and nothing else', () => {
  // Each item has id 8 and series_id 2. The lacking season becomes the 0 in 'episode:2:0:8', and a
  // series gets no address although it has an id.
  const address = (type: string) => playerAddress('/home', NotificationItemModel.create({ type, id: 8, series_id: 2 }))
  expect(address('movie')).toBe(`/home/videoPlayer/${btoa('movie:8')}`)
  expect(address('episode')).toBe(`/home/videoPlayer/${btoa('episode:2:0:8')}`)
  expect(address('series')).toBeUndefined()
})
