/*
 * Reads categories of videos that come in several shapes into one record, in which either the
 * topics or the groups are set. Writing puts the one that is set back under a single key, so that
 * a written category can be read again. The form for addresses goes the same way, after each
 * topic's videos are emptied.
 */
import { asList, isJson, list, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'
import { StreamVideo } from './StreamVideo.ts'

/** A topic with its videos. */
export const LearnByYoutubeSubcategory = record('LearnByYoutubeSubcategory', {
  key: text,
  name: text,
  photo: text,
  items: list(StreamVideo),
})
export type LearnByYoutubeSubcategory = RecordOf<typeof LearnByYoutubeSubcategory>

export const LearnByYoutubeGroup = record('LearnByYoutubeGroup', {
  key: text,
  photo: text,
  title: text,
  data: list(LearnByYoutubeSubcategory),
})
export type LearnByYoutubeGroup = RecordOf<typeof LearnByYoutubeGroup>

/** Holds either topics or groups of topics, both under the same key. */
export const LearnByYoutubeCategory = record(
  'LearnByYoutubeCategory',
  {
    key: text,
    name: text,
    title: text,
    subcategories: list(LearnByYoutubeSubcategory),
    groups: list(LearnByYoutubeGroup),
  },
  {
    // The first entry alone decides: a list under data and no items key make it a group, so {
    // data: [], items: [] } is a topic. Entries that are no objects are dropped before that.
    // Without entries, the category has an empty list of topics and no groups.
    read: ({ key, name, data, items }) => {
      const entries = (asList(data ?? items) ?? []).filter(isJson)
      const [first] = entries
      const isGrouped = first && asList(first.data) && !('items' in first)
      return {
        key: typeof key === 'string' ? key : name,
        subcategories: isGrouped ? undefined : entries,
        groups: isGrouped ? entries : undefined,
      }
    },
    // Only one of the two is set after reading, and it goes back under data, where the read step
    // looks first.
    write: (_, { subcategories, groups, ...json }) => ({ ...json, data: groups ?? subcategories }),
  },
)
export type LearnByYoutubeCategory = RecordOf<typeof LearnByYoutubeCategory>

/**
 * Keeps the plain list apart, because the reader below reshapes an object first and then hands it
 * to this codec: { work: { name: 'Work' } } becomes [{ name: 'Work', key: 'work' }].
 */
const categories = list(LearnByYoutubeCategory)

/** The categories of a section come as a list, or as an object by their keys. */
export const LearnByYoutubeCategories = categories.readBy(found =>
  categories.codec.read(
    isJson(found)
      ? Object.entries(found).flatMap(([key, item]) =>
          isJson(item) ? { ...item, key: typeof item.key === 'string' ? item.key : key } : [],
        )
      : found,
  ),
)

/**
 * Makes a copy, so the category that is passed in keeps its videos.
 */
const withoutVideos = (subcategory: LearnByYoutubeSubcategory) => ({ ...subcategory, items: [] })

/** For addresses: the category without its videos. */
export const toArgumentMap = (category: LearnByYoutubeCategory): Record<string, unknown> =>
  LearnByYoutubeCategory.toJson({
    ...category,
    subcategories: category.subcategories?.map(withoutVideos),
    groups: category.groups?.map(group => ({ ...group, data: group.data?.map(withoutVideos) })),
  })
