/*
 * Turns the JSON of a channel's video into one record, whether the entry is the video itself or a
 * channel that carries it under `video`. `fromChannelEntry` runs before the fields are read and
 * returns just the keys that it changes. It asks `ofPlaylist` for the playlist's values first, so
 * that both shapes of entry get them.
 */
import { asList, constant, flag, int, isAbsent, isJson, type Json, list, real, shown, text } from './fields.ts'
import { Genre } from './Genre.ts'
import { aspectRatio } from './looseFields.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Subtitle } from './Subtitle.ts'
import { Vocab } from './Vocab.ts'

/** A video of a channel. */
export const StreamVideo = record(
  'StreamVideo',
  {
    kind: constant('stream'),
    id: int,
    playlist_id: int,
    channel_id: int,
    channel_name: text,
    title: shown(text),
    level: text,
    description: shown(text),
    duration: int,
    publish_date: text,
    is_watched: flag.nullAs(false),
    watchers_count: int,
    like_count: int,
    order: int,
    photos: list(Photo),
    transcode_url: text.from('transcode_url', 'path'),
    rating: real.or(0),
    next_url: text,
    prev_url: text,
    knowledge_status: Vocab,
    is_favorite: flag,
    is_bookmarked: flag.nullAs(false),
    favorites_count: int,
    comments_count: int,
    last_time: int.nullAs(0),
    need_change_ip: flag.or(false),
    updated_at: text,
    created_at: text,
    ratio: aspectRatio,
    playlist_name: text.writtenAs(false),
    auto_caption: flag,
    subtitles: list(Subtitle),
    number: int,
    playlist_title: shown(text).from('playlist_title', 'playlist_name'),
    genres: list(Genre),
  },
  {
    read: fromChannelEntry,
    leavesOut: 'absent nested',
    notCompared: ['last_time', 'need_change_ip', 'updated_at', 'created_at', 'ratio', 'playlist_name', 'auto_caption'],
  },
)
export type StreamVideo = RecordOf<typeof StreamVideo>

/** A channel can carry one video: the video's own values win, but for the photos. A playlist can be nested too. */
function fromChannelEntry(json: Json): Json {
  const { video } = json
  // Spreading undefined adds nothing, so an entry without a nested playlist keeps its flat
  // `playlist_id` and `playlist_title`.
  const moved = {
    ...ofPlaylist(json),
    subtitles: asList(json.subtitles),
  }
  if (!isJson(video)) return moved
  // The outer `id` belongs to the channel here, so it can stand in for `channel_id` but not for
  // `id`. With { id: 7, title: 'Science', video: { id: 70, title: '' } } the result has id 70,
  // channel_id 7 and 'Science' as both titles. `||` lets an empty title fall back, while `??`
  // keeps an empty description.
  return {
    ...moved,
    id: video.id,
    channel_id: json.channel_id ?? json.id,
    channel_name: json.channel_name ?? json.title,
    title: video.title || json.title,
    description: video.description ?? json.description,
    duration: video.duration ?? json.duration,
    publish_date: video.publish_date ?? json.publish_date,
    photos: json.photos ?? video.photos,
    genres: video.genres ?? json.genres,
  }
}

/**
 * The nested id wins over the flat one, but the flat title wins over the nested names.
 */
function ofPlaylist({ playlist, playlist_id, playlist_title }: Json): Json | undefined {
  if (!isJson(playlist)) return undefined
  const title = playlist_title ?? playlist.title ?? playlist.name ?? playlist.playlist_title
  // Without the check, `String` would make the text 'undefined' or 'null' of a missing title.
  return { playlist_id: playlist.id ?? playlist_id, playlist_title: isAbsent(title) ? undefined : String(title) }
}
