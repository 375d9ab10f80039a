import { list, text } from './fields.ts'
import { Movie } from './Movie.ts'
import { type RecordOf, record } from './record.ts'
import { StreamVideo } from './StreamVideo.ts'

/** A choice of the home page: to learn with media, or with word boxes. */
export const ChatTutorialItem = record('ChatTutorialItem', {
  title: text,
  /** "media" or "leitner". */
  type: text,
  image_url: text,
})
export type ChatTutorialItem = RecordOf<typeof ChatTutorialItem>

/** What the guided tutorials show. */
export const ChatGuideResponse = record('ChatGuideResponse', {
  movies: list(Movie).or([]),
  tutorial_video: StreamVideo,
  tutorial_leitner_video: StreamVideo,
})
export type ChatGuideResponse = RecordOf<typeof ChatGuideResponse>
