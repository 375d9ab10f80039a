/*
 * Marks one story as watched; its id is a text, not a number.
 */
import { nothing } from '../../models/ResponseEntity.ts'
import { path } from '../address.ts'
import { area } from '../area.ts'

export const StoryApiClient = area('v1/stories/', ({ put }) => ({
  markStoryWatched: (storyId: string) => put(path`${storyId}/watched`, nothing, undefined, { waits: false }),
}))
