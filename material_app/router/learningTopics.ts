import type { LearnByYoutubeCategory, LearnByYoutubeSubcategory } from 'shared/models/LearnByYoutube.ts'
import { toArgumentMap } from 'shared/models/LearnByYoutube.ts'
import { encodeJsonSegment } from './routes/readers.ts'

/** A topic of short videos, or a group of topics. */
export interface LearningTopic {
  readonly key: string
  readonly title: string
  readonly photo: string
  /** Of the page with its videos, or with its topics. */
  readonly address: string
  readonly isGroup: boolean
}

/** The list of a topic's videos. */
export const topicAddress = (categoryKey: string, title: string, previousPageTitle?: string): string =>
  `/home/learnByYoutubeCategoryMore/${encodeJsonSegment({ title, categoryKey, previousPageTitle })}`

/** Everything that a category holds. */
export const categoryAddress = (category: LearnByYoutubeCategory, previousPageTitle?: string): string =>
  `/home/learnByYoutubeMore/${encodeJsonSegment({ title: category.title ?? '', category: toArgumentMap(category), previousPageTitle })}`

const topicOf = ({ key, name, photo }: LearnByYoutubeSubcategory, previousPageTitle?: string): LearningTopic[] =>
  key && name && photo
    ? [{ key, title: name, photo, address: topicAddress(key, name, previousPageTitle), isGroup: false }]
    : []

/** The groups of a category, or else its topics, as far as they can be shown. */
export function learningTopics(category: LearnByYoutubeCategory, previousPageTitle?: string): readonly LearningTopic[] {
  const { groups, subcategories = [] } = category
  if (!groups) return subcategories.flatMap(topic => topicOf(topic, previousPageTitle))
  return groups.flatMap(({ key, title, photo, data = [] }): LearningTopic[] => {
    const [first] = data.flatMap(topic => topicOf(topic))
    if (!title || !first) return []
    const ofGroup: LearnByYoutubeCategory = { key, name: title, title, subcategories: data, groups: undefined }
    const address = categoryAddress(ofGroup, previousPageTitle)
    return [{ key: key ?? title, title, photo: photo || first.photo, address, isGroup: true }]
  })
}
