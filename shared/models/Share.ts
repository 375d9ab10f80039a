import { plainName } from '../utils/texts.ts'
import { enumeration, int, type MemberOf, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** What is shared. Written, it is the body that asks for a link; the share sheet has other names for the ids. */
export const ShareItem = record(
  'ShareItem',
  {
    type: text,
    title: text,
    movie_id: int.from('movie_id', 'movieId'),
    series_id: int.from('series_id', 'seriesId'),
    season_id: int.from('season_id', 'seasonId'),
    episode_id: int.from('episode_id', 'episodeId'),
    channel_id: int.from('channel_id', 'channelId'),
    playlist_id: int.from('playlist_id', 'playlistId'),
    video_id: int.from('video_id', 'videoId'),
    leitner_id: int.from('leitner_id', 'leitnerId'),
  },
  // Without its id, a film would be taken for the app itself.
  { leavesOut: 'absent', strict: true },
)
export type ShareItem = RecordOf<typeof ShareItem>

/** Nothing in particular: the app itself is shared, and needs no link of the backend. */
export function isAppShare({ type, title, ...ids }: ShareItem): boolean {
  return type !== 'affiliate' && Object.values(ids).every(id => id === undefined)
}

export const ShareModel = record('ShareModel', { link: text.required(), text })
export type ShareModel = RecordOf<typeof ShareModel>

export const SocialMediaType = enumeration('SocialMediaType', [
  'email',
  'website',
  'linkedin',
  'instagram',
  'telegram',
  'none',
])
export type SocialMediaType = MemberOf<typeof SocialMediaType>

const persianTitles = new Map<string, SocialMediaType>([
  ['ایمیل', 'email'],
  ['وبسایت', 'website'],
  ['لینکدین', 'linkedin'],
  ['اینستاگرام', 'instagram'],
  ['تلگرام', 'telegram'],
])

/** The backend names a link only by its title, in one of the two languages. */
function socialMediaType(title: unknown): SocialMediaType {
  const name = plainName(String(title))
  return SocialMediaType.fromText(name) ?? persianTitles.get(name) ?? 'none'
}

/** A link to the app's own page elsewhere. */
export const SocialMedia = record(
  'SocialMedia',
  { title: text, svg_url: text, url: text, colorized_svg_url: text, type: SocialMediaType.or('none') },
  {
    read: ({ title }) => ({ type: socialMediaType(title) }),
    notCompared: ['colorized_svg_url', 'type'],
    prints: 'SocialMedia(title, svg_url, url, colorizedSvgUrl:colorized_svg_url, type)',
  },
)
export type SocialMedia = RecordOf<typeof SocialMedia>
