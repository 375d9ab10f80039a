import { type Context, Hono } from 'hono'
import { pageOfItems } from '../answers.ts'
import { idOf, queryOf, reply, type SandboxEnv } from '../requests.ts'
import { streamBox } from '../state/boxSections.ts'
import { channels, mostWatchedFirst, newestFirst, videos, videosOf } from '../world/catalogue.ts'
import { byId, matching } from '../world/find.ts'
import { mediaCall } from './mediaCall.ts'

const channelOf = (context: Context) => byId(channels, idOf(context, 'id'))
const playlistOf = (context: Context) => byId(channelOf(context).playlists, idOf(context, 'playlistId'))
const videoOf = (context: Context) => byId(playlistOf(context).videos, idOf(context, 'videoId'))

export const streamArea = () =>
  new Hono<SandboxEnv>()
    .get('/stream-box/', context => reply(context, { sections: streamBox(mediaCall(context).write) }))
    .get('/stream-box/channels', context => {
      const query = queryOf(context)
      const found = matching(mostWatchedFirst(channels), query.maybeText('search_key') ?? query.maybeText('search'))
      return reply(context, pageOfItems(found, query, mediaCall(context).write.channel))
    })
    .get('/stream-box/channels/:id', context => {
      const { write } = mediaCall(context)
      const channel = channelOf(context)
      const others = videos.filter(({ playlist }) => playlist.channel !== channel)
      return reply(context, {
        ...write.channel(channel),
        latest_playlists: channel.playlists.map(playlist => write.playlist(playlist)),
        similar_videos: mostWatchedFirst(others)
          .slice(0, 10)
          .map(video => write.video(video)),
      })
    })
    .get('/stream-box/channels/:id/playlists-list', context => {
      const { write } = mediaCall(context)
      return reply(context, { playlists: channelOf(context).playlists.map(playlist => write.playlist(playlist)) })
    })
    .get('/stream-box/channels/:id/videos', context => {
      const newest = newestFirst(videosOf(channelOf(context)))
      return reply(context, pageOfItems(newest, queryOf(context), mediaCall(context).write.item))
    })
    .get('/stream-box/channels/:id/playlists/:playlistId/videos', context =>
      reply(context, pageOfItems(playlistOf(context).videos, queryOf(context), mediaCall(context).write.item)),
    )
    .get('/stream-box/channels/:id/playlists/:playlistId/videos/:videoId', context =>
      reply(context, mediaCall(context).write.video(videoOf(context))),
    )
    .post('/stream-box/channels/:id/playlists/:playlistId/videos/:videoId/toggle-watch', context => {
      context.var.account.watching.toggleWatched(videoOf(context))
      return reply(context)
    })
    .post('/stream-box/channels/:id/toggle-subscribe', context =>
      reply(context, { subscribe: context.var.account.watching.toggleSubscription(channelOf(context)) }),
    )
