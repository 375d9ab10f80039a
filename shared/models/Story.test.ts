/*
 * Checks how stories and their groups are read from differing keys and shapes, when a group counts
 * as watched, and which values replace unusable addresses, durations and volumes.
 */
import { describe, expect, it } from 'vitest'
import { isGroupWatched, parseStoryMediaUrl, StoryAudioSettings, StoryGroup, StoryItem } from './Story.ts'

describe('stories', () => {
  it('are read from either set of keys', () => {
    const group = StoryGroup.fromJson({
      id: 3,
      title: 'New words',
      thumbnail: [
        { index: 1, url: 'b' },
        { index: 0, url: 'a' },
      ],
      items: [{ id: 1, photo: { url: 'p' }, action: { button_text: 'Watch', path: '/home' } }, 'no story'],
    })
    expect(group).toMatchObject({ id: '3', thumbnail_url: 'a' })
    // The entry 'no story' is dropped, so exactly one story remains.
    expect(group.stories).toMatchObject([
      { image_url: 'p', media_type: 'image', bottom_panel: { button_title: 'Watch', navigation_path: '/home' } },
    ])
    // An object where the list belongs gives no stories, and a thumbnail list without objects
    // makes way for thumbnail_url.
    expect(StoryGroup.fromJson({ stories: {}, thumbnail: [1], thumbnail_url: 't' })).toMatchObject({
      stories: [],
      thumbnail_url: 't',
    })
  })

  it('are watched when all of them are', () => {
    const stories = [{ is_watched: true }, {}]
    // The second story has no mark of its own and counts as unwatched until the group's mark is
    // copied onto it.
    expect(isGroupWatched(StoryGroup.fromJson({ stories }))).toBe(false)
    expect(isGroupWatched(StoryGroup.fromJson({ stories, is_watched: true }))).toBe(true)
    // A group without stories is not watched, whatever its own mark says.
    expect(isGroupWatched(StoryGroup.fromJson({ is_watched: true }))).toBe(false)
  })

  it('take the first address that is one', () => {
    expect(StoryItem.fromJson({ image_url: '', image: 'i', video_url: 'v', media_type: 'VIDEO' })).toMatchObject({
      image_url: 'i',
      video_transcode_url: 'v',
      media_type: 'image',
    })
    // The first key decides even if its value is unusable: action is not tried once bottom_panel
    // is there.
    expect(StoryItem.fromJson({ bottom_panel: 'text', action: { title: 'A' } }).bottom_panel).toBeUndefined()
    // In a list without any index 0, the first object wins.
    expect([null, 5, [], ['x'], {}, [{ url: 'first' }, { url: 'second' }]].map(parseStoryMediaUrl)).toEqual([
      '',
      '',
      '',
      '',
      '',
      'first',
    ])
  })

  // Numbers are rounded, 7.5 to 8. What is unreadable, zero or negative falls back to 5 seconds.
  it.each([
    [7.5, 8],
    ['12', 12],
    ['long', 5],
    [0, 5],
    [-3, 5],
    [undefined, 5],
  ])('last %j as %i seconds', (duration_seconds, expected) => {
    expect(StoryItem.fromJson({ duration_seconds }).duration_seconds).toBe(expected)
  })
})

// Volumes are held between 0 and 1, so 1.5 plays at 1 and -0.2 at 0. Unreadable ones play at full
// volume.
it.each([
  [1.5, 1],
  [-0.2, 0],
  ['0.3', 0.3],
  ['loud', 1],
  [undefined, 1],
])('a stored volume of %j plays at %f', (volume, expected) => {
  expect(StoryAudioSettings.fromJson({ volume })).toEqual({ volume: expected, is_muted: false })
})
