import { asList, enumeration, flag, isAbsent, isJson, type Json, list, type MemberOf, shown, text } from './fields.ts'
import { anyText, numberFrom, parseJsonInt, parseNumber } from './looseFields.ts'
import { type RecordOf, record } from './record.ts'

export const StoryMediaType = enumeration('StoryMediaType', ['image', 'video'])
export type StoryMediaType = MemberOf<typeof StoryMediaType>

/** A picture's address comes as a text, as an object with a "url", or as a list of these, where "index" 0 wins. */
export function parseStoryMediaUrl(value: unknown): string {
  if (typeof value === 'string') return value
  const photos = asList(value)?.filter(isJson)
  if (photos) return parseStoryMediaUrl(photos.find(({ index }) => index === 0) ?? photos[0])
  return isJson(value) && !isAbsent(value.url) ? (text.codec.read(value.url) ?? '') : ''
}

const textIn = (...values: unknown[]) => values.find(value => value && typeof value === 'string')

const seconds = numberFrom(found => {
  const read = typeof found === 'number' ? Math.round(found) : parseJsonInt(found)
  return read && read > 0 ? read : undefined
})

/** The panel at the foot of a story, with a button that leads somewhere. */
export const StoryAction = record('StoryAction', {
  title: shown(text).or(''),
  description: shown(text).or(''),
  button_title: text.from('button_title', 'button_text').or(''),
  /** A web address or a path inside the app. */
  navigation_path: text.from('navigation_path', 'path').or(''),
})
export type StoryAction = RecordOf<typeof StoryAction>

/** A picture for a while, or a video. */
export const StoryItem = record(
  'StoryItem',
  {
    id: anyText.or(''),
    title: shown(text).or(''),
    image_url: text.or(''),
    media_type: StoryMediaType.or('image'),
    video_transcode_url: text,
    is_watched: flag.or(false),
    duration_seconds: seconds.or(5),
    bottom_panel: StoryAction.from('bottom_panel', 'action'),
  },
  {
    read: ({ photo, image_url, image, video_transcode_url, video_url }) => ({
      image_url: parseStoryMediaUrl(photo) || textIn(image_url, image),
      video_transcode_url: [video_transcode_url, video_url].find(url => typeof url === 'string'),
    }),
  },
)
export type StoryItem = RecordOf<typeof StoryItem>

/** Stories that play one after the other. */
export const StoryGroup = record(
  'StoryGroup',
  {
    id: anyText.or(''),
    title: shown(text).or(''),
    thumbnail_url: text.or(''),
    stories: list(StoryItem).or([]),
  },
  {
    read: json => ({
      thumbnail_url: parseStoryMediaUrl(json.thumbnail) || textIn(json.thumbnail_url),
      stories: storiesOf(json),
    }),
  },
)
export type StoryGroup = RecordOf<typeof StoryGroup>

/** A watched group has only watched stories. */
function storiesOf({ stories, items, is_watched }: Json): unknown {
  const found = stories ?? items
  const areWatched = !isAbsent(is_watched) && flag.codec.read(is_watched)
  return areWatched ? asList(found)?.map(story => (isJson(story) ? { ...story, is_watched: true } : story)) : found
}

export const isGroupWatched = ({ stories }: StoryGroup): boolean =>
  stories.length > 0 && stories.every(story => story.is_watched)

const volume = numberFrom(found => {
  const value = parseNumber(found)
  return value === undefined ? undefined : Math.min(1, Math.max(0, value))
})

/** The volume of the story viewer, kept on the device. */
export const StoryAudioSettings = record('StoryAudioSettings', { volume: volume.or(1), is_muted: flag.or(false) })
export type StoryAudioSettings = RecordOf<typeof StoryAudioSettings>
