/*
 * Serves the channels with their playlists and videos. The catalogue is the same for everyone,
 * while watched marks and subscriptions are kept in the account. Ids in a path are resolved from
 * the outside in, first the channel, then the playlist, then the video, and each step searches
 * only within the one before.
 */
import { type Context, Hono } from 'hono'
import { mediaJson } from '../answers/MediaJson.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { streamBox } from '../answers/videoSections.ts'
import { byId } from '../Refusal.ts'
import { idOf, queryOf, type SandboxEnv } from '../requests.ts'
import { channels, mostWatchedFirst, newestFirst, videos, videosOf } from '../world/catalogue.ts'
import { matching } from '../world/find.ts'

const channelOf = (context: Context) => byId(channels, idOf(context, 'id'))
/**
 * Searches only this channel's playlists, so the id of another channel's playlist isn't found
 * here.
 */
const playlistOf = (context: Context) => byId(channelOf(context).playlists, idOf(context, 'playlistId'))

/** Those who know no playlist name 0. */
const videoOf = (context: Context) => {
  // 0 is falsy and so opens the whole channel: channel 3, playlist 0, video 8 looks for 8 among
  // all videos of channel 3, while playlist 5 narrows the search to that playlist.
  const listed = idOf(context, 'playlistId') ? playlistOf(context).videos : videosOf(channelOf(context))
  return byId(listed, idOf(context, 'videoId'))
}

export const streamArea = () =>
  new Hono<SandboxEnv>()
    .get('/stream-box/', context => reply(context, { sections: streamBox(mediaJson(context)) }))
    .get('/stream-box/channels', context => {
      const query = queryOf(context)
      // Anything but 'newest', even no ordering at all, means most watched first.
      const ordered = query.maybeText('ordering') === 'newest' ? newestFirst(channels) : mostWatchedFirst(channels)
      // `search` counts only if `search_key` is missing.
      const found = matching(ordered, query.maybeText('search_key') ?? query.maybeText('search'))
      return replyPage(context, found, mediaJson(context).channel)
    })
    .get('/stream-box/channels/:id', context => {
      const write = mediaJson(context)
      const channel = channelOf(context)
      // The source of `similar_videos`, which are simply the ten most watched videos of the other
      // channels, or fewer if there aren't ten. Channels are compared by identity, so each video
      // has to point to the object in the catalogue.
      const others = videos.filter(video => video.channel !== channel)
      return reply(context, {
        ...write.channel(channel),
        latest_playlists: channel.playlists.map(playlist => write.playlist(playlist)),
        similar_videos: mostWatchedFirst(others)
          .slice(0, 10)
          .map(video => write.video(video)),
      })
    })
    .get('/stream-box/channels/:id/playlists-list', context => {
      const write = mediaJson(context)
      return reply(context, { playlists: channelOf(context).playlists.map(playlist => write.playlist(playlist)) })
    })
    .get('/stream-box/channels/:id/videos', context => {
      // Sorted by age, unlike the videos of a playlist below, which keep the playlist's order.
      const newest = newestFirst(videosOf(channelOf(context)))
      return replyPage(context, newest, mediaJson(context).item)
    })
    .get('/stream-box/channels/:id/playlists/:playlistId/videos', context =>
      replyPage(context, playlistOf(context).videos, mediaJson(context).item),
    )
    .get('/stream-box/channels/:id/playlists/:playlistId/videos/:videoId', context =>
      reply(context, mediaJson(context).video(videoOf(context))),
    )
    .post('/stream-box/channels/:id/playlists/:playlistId/videos/:videoId/toggle-watch', context => {
      context.var.account.watching.toggleWatched(videoOf(context))
      return reply(context)
    })
    .post('/stream-box/channels/:id/toggle-subscribe', context =>
      reply(context, { subscribe: context.var.account.watching.toggleSubscription(channelOf(context)) }),
    )
