/*
 * Checks where the shared link and words come from: the app's own link is made on the spot, while
 * a title's link is asked of the backend and falls back to the page's link.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { ShareItem, ShareModel } from 'shared/models/Share.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { expect, it, vi } from 'vitest'
import { SharableItemBloc } from './SharableItemBloc.ts'

it('knows the link to the app itself without asking', () => {
  const generateShareLink = vi.fn()
  Bloc.mainDataManager = { generateShareLink } as never
  applyEnvironment(environmentOf({ VITE_WEB_APP_HOST: 'app.example.org' }, location.origin))
  // Everything is read right after construction, so this holds only while the app's link is
  // settled without any await.
  const { loading, link, shareText } = new SharableItemBloc({ item: ShareItem.create({ type: 'movie' }) })
  expect(generateShareLink).not.toHaveBeenCalled()
  expect(new URL(link).host).toBe('app.example.org')
  expect([loading, shareText]).toEqual([false, link])
})

// In the first case the link of the answer is used; in the second there is no data, and /movies/12
// is completed with the web app's host.
it.each([
  ['has no words of its own', ShareModel.fromJson({ link: 'https://example.org/12' })],
  ['is a yes and no more', undefined],
])('passes on title and link where the answer %s', async (_, data) => {
  applyEnvironment(environmentOf({ VITE_WEB_APP_HOST: 'app.example.org' }, location.origin))
  Bloc.mainDataManager = { generateShareLink: async () => ({ status: true, data }) } as never
  const item = ShareItem.create({ type: 'movie', title: 'Night trains', movie_id: 12 })
  const bloc = new SharableItemBloc({ item, link: '/movies/12' })
  const link = data?.link ?? `${location.protocol}//app.example.org/movies/12`
  // The constructor starts the request without handing out its promise, so the test has to poll
  // for the text.
  await vi.waitFor(() => expect(bloc.shareText).toBe(`Night trains\n${link}`))
})
