import { int, text, wholeList } from 'shared/models/fields.ts'
import { LearnByYoutubeCategory } from 'shared/models/LearnByYoutube.ts'
import { type RecordOf, record } from 'shared/models/record.ts'

/** What the addresses of learning topics carry. The pages ask nobody for it. */

const strict = { strict: true }

/** The groups or topics of a category, without their videos. */
export const LearnByYoutubeMorePageArgument = record(
  'LearnByYoutubeMorePageArgument',
  { title: text.or(''), category: LearnByYoutubeCategory.required(), previousPageTitle: text },
  strict,
)
export type LearnByYoutubeMorePageArgument = RecordOf<typeof LearnByYoutubeMorePageArgument>

/** One topic, whose videos the backend lists. */
export const LearnByYoutubeCategoryMorePageArgument = record(
  'LearnByYoutubeCategoryMorePageArgument',
  { title: text.or(''), categoryKey: text.or(''), previousPageTitle: text },
  strict,
)

const LearnByYoutubeVideoArgument = record(
  'LearnByYoutubeVideoArgument',
  {
    id: int.required(),
    title: text.required(),
    photoUrl: text,
    channelId: int,
    playlistId: int,
    /** In seconds. */
    duration: int,
    publishDate: text,
    channelName: text,
    playlistTitle: text,
  },
  strict,
)
export type LearnByYoutubeVideoArgument = RecordOf<typeof LearnByYoutubeVideoArgument>

const LearnByYoutubeSubcategoryArgument = record(
  'LearnByYoutubeSubcategoryArgument',
  {
    key: text.required(),
    name: text.required(),
    photo: text.required(),
    items: wholeList(LearnByYoutubeVideoArgument).or([]),
  },
  strict,
)

/** Topics together with their videos. */
export const LearnByYoutubeCategoryPageArgument = record(
  'LearnByYoutubeCategoryPageArgument',
  { title: text.required(), subcategories: wholeList(LearnByYoutubeSubcategoryArgument).required() },
  strict,
)
export type LearnByYoutubeCategoryPageArgument = RecordOf<typeof LearnByYoutubeCategoryPageArgument>
