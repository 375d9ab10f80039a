/*
 * Follows the addresses that `learningTopics.ts` builds through the real routes, and checks that
 * each page reads back the arguments put into them. `argsOf` does the reading; what it returns for
 * one level is the input for the next.
 */
import { LearnByYoutubeCategory } from 'shared/models/LearnByYoutube.ts'
import { expect, it } from 'vitest'
import { categoryAddress, learningTopics } from './learningTopics.ts'
import { matchAddress } from './matchAddress.ts'
import { encodeJsonSegment } from './routes/readers.ts'
import { routes } from './routes/routes.ts'

/**
 * The last match is the page on top. A route without `args` gives undefined.
 */
const argsOf = (address: string): unknown => {
  const match = matchAddress(routes, address).at(-1)
  return match?.route.args?.(match.location)
}

/**
 * The name is not in Latin letters, so it also shows that such text survives the encoding.
 */
const topic = { key: 'tea', name: 'چای', photo: 'tea.webp' }
const videos = [{ id: 1, title: 'A cup of tea' }]

it('leads from a category to its groups, from there to topics, and to their videos', () => {
  // Only the kitchen can be shown: the garden has no topics and the street no title. The kitchen
  // lacks a photo and borrows one from its second topic, as the first has none either.
  const data = [
    {
      key: 'kitchen',
      title: 'Kitchen',
      data: [
        { ...topic, photo: '' },
        { ...topic, items: videos },
      ],
    },
    { key: 'garden', title: 'Garden', photo: 'garden.webp', data: [] },
    { key: 'street', photo: 'street.webp', data: [topic] },
  ]
  const category = LearnByYoutubeCategory.fromJson({ key: 'home', title: 'At home', data })
  expect(argsOf(categoryAddress(category))).toMatchObject({ title: 'At home', category: { key: 'home' } })

  const [group, ...others] = learningTopics(category, 'At home')
  expect([group?.photo, others]).toEqual(['tea.webp', []])
  const inGroup = argsOf(group?.address ?? '') as { category: LearnByYoutubeCategory }
  expect(inGroup).toMatchObject({ title: 'Kitchen', previousPageTitle: 'At home' })
  // The videos stay behind.
  expect(inGroup.category.subcategories?.map(({ items }) => items)).toEqual([[], []])

  // The topic without a photo is passed over, so this is the second one.
  const [first] = learningTopics(inGroup.category)
  expect(argsOf(first?.address ?? '')).toMatchObject({
    section: 'learn_by_youtube',
    title: 'چای',
    categoryKeys: ['tea'],
  })
})

const categoryPage = (argument: object) => argsOf(`/home/learnByYoutubeCategory/${encodeJsonSegment({ ...argument })}`)

it('reads topics with their videos from an address, or says that it makes no sense', () => {
  expect(categoryPage({ title: 'Drinks', subcategories: [topic, { ...topic, items: videos }] })).toMatchObject({
    subcategories: [{ items: [] }, { items: [{ id: 1, title: 'A cup of tea' }] }],
  })
  // These segments are encoded properly; what they hold is refused, with the same error.
  expect(() => categoryPage({ title: 'Drinks' })).toThrow('Invalid Base64 string: ')
  expect(() => categoryPage({ title: 'Drinks', subcategories: [{ name: 'no key' }] })).toThrow(
    'Invalid Base64 string: ',
  )
  expect(() => argsOf(`/home/learnByYoutubeMore/${encodeJsonSegment({ category: [] })}`)).toThrow('Invalid Base64')
})
