/*
 * Checks how a category tells topics from groups of topics, and that its form for addresses
 * survives being written as JSON and read again.
 */
import { expect, it } from 'vitest'
import { LearnByYoutubeCategory, toArgumentMap } from './LearnByYoutube.ts'

const topic = (key?: string) => ({ key, name: 'Topic', items: [{ id: 1 }] })

it('tells groups of topics from topics', () => {
  const group = { key: 'g', title: 'Group', data: [topic('a')] }
  // The 7 is dropped. The second group has no data but stays one, since the first entry decides
  // for all.
  const grouped = LearnByYoutubeCategory.fromJson({ name: 'work', data: [group, 7, { key: 'empty' }] })
  expect(grouped).toMatchObject({ key: 'work', subcategories: undefined, groups: [{ data: [{ key: 'a' }] }, {}] })
  // This entry has data too, but its items key makes it a topic.
  const flat = LearnByYoutubeCategory.fromJson({ key: 'k', items: [{ ...group, items: [] }] })
  expect(flat).toMatchObject({ key: 'k', groups: undefined, subcategories: [{ key: 'g', items: [] }] })

  const carried = LearnByYoutubeCategory.fromJson(JSON.parse(JSON.stringify(toArgumentMap(grouped))))
  expect(carried.groups?.[0]?.data).toEqual([{ key: 'a', name: 'Topic', photo: undefined, items: [] }])
})
