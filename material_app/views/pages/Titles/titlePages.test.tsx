/*
 * Tests the title pages and their comments with real blocs on a faked data manager. The first test
 * changes the language while three pages lie on the stack and counts the requests; the others
 * check which video or episode the comments are about, after watching and when opened from a link.
 * The fake manager must be in place before pages or blocs are made, because they may ask it for
 * data from then on.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { SeriesBloc } from 'material_app/blocs/titles/SeriesBloc.ts'
import { StreamBloc } from 'material_app/blocs/titles/StreamBloc.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { type Language, LanguageContext, loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Series } from 'shared/models/Series.ts'
import { StreamChannel, StreamPlayList } from 'shared/models/StreamChannel.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { ScrollArea } from '../../components/Pages/ScrollArea.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import MovieBoxPage from './MovieBoxPage.tsx'
import SeriesBoxPage from './SeriesBoxPage.tsx'
import StreamBoxPage from './StreamBoxPage.tsx'
import { ChannelComments, SeriesComments } from './TitleComments.tsx'

installTestBlocs()

/**
 * A small bloc that holds the language, so that a test can change it while pages are mounted.
 */
class Settings extends Bloc {
  language: Language = 'en'

  async change(language: Language) {
    // The texts are loaded before the change is announced; otherwise the pages would render in a
    // language whose texts aren't there yet.
    await loadTexts(language)
    this.language = language
    this.notifyChanged()
  }
}

/**
 * Wraps data the way a successful request delivers it.
 */
const answer = <T,>(data: T) => asCall(Promise.resolve({ status: true, data }))

it('reads films and series anew when they show again in another language, and channels never', async () => {
  await loadTexts('en')
  const settings = new Settings()
  // Read at the time of each request, so a title shows which language was in force when it was
  // fetched.
  const say = (en: string, fa: string) => (settings.language === 'en' ? en : fa)
  const getMovie = vi.fn(() => answer(Movie.create({ id: 1, title: say('The train', 'قطار') })))
  // Takes any arguments, so that the calls can be compared in full below.
  const getSeries = vi.fn((..._: unknown[]) => answer(Series.create({ id: 2, title: say('Laughs', 'خنده‌ها') })))
  const getChannel = vi.fn(() => answer(StreamChannel.create({ id: 3, title: 'Corner' })))
  // Answers whatever else the pages request with empty lists, so just the calls under test need a
  // fake of their own.
  const others = new Proxy({}, { get: () => () => answer({ seasons: [], similar_series: [], result: [] }) })
  // The three named fakes are found first as own properties; any other name falls through to the
  // proxy behind them.
  Bloc.mainDataManager = Object.setPrototypeOf({ getMovie, getSeries, getChannel }, others) as never

  const args = { movieId: 1, seriesId: 2, seasonId: 21, episodeId: 22, streamId: 3 }
  // Returns a component rather than an element, so that useBloc runs inside it and a change of
  // language renders the page again.
  const shown = (Page: typeof MovieBoxPage | typeof SeriesBoxPage | typeof StreamBoxPage) => () => (
    <LanguageContext value={useBloc(settings, ({ language }) => language)}>
      <Page args={args} />
    </LanguageContext>
  )
  const { stack } = await renderPages({
    '/movies': shown(MovieBoxPage),
    '/series': shown(SeriesBoxPage),
    '/channels': shown(StreamBoxPage),
  })
  const title = (name: string) => expect.element(page.getByRole('heading', { level: 2, name })).toBeVisible()
  await title('The train')
  stack.open('/series')
  await title('Laughs')
  stack.open('/channels')
  await title('Corner')
  await settings.change('fa')
  await title('Corner')
  // The channel is on top during the change. The two pages beneath it must not have asked again
  // while hidden, and the channel has no need to.
  expect([getMovie, getSeries, getChannel].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1])
  await stack.back()
  await title('خنده‌ها')
  // The first request carries the season and episode from the address. The second, after the
  // language change, asks for the series without them.
  expect(getSeries.mock.calls).toEqual([
    [2, 'desc', 21, 22],
    [2, 'desc', undefined, undefined],
  ])
  await stack.back()
  await title('قطار')
  // One request at the start and one on return: the change of language and the return together
  // must not cause two.
  expect(getMovie).toHaveBeenCalledTimes(2)
  expect(getChannel).toHaveBeenCalledTimes(1)
})

it('talks about the video that was watched last', async () => {
  await loadTexts('en')
  // Gives Bread, Soup and Tea the ids 1, 2 and 3. The playlist below takes the first two, so Tea's
  // title can't be found there and has to come from the selected video.
  const videos = ['Bread', 'Soup', 'Tea'].map((title, place) => StreamVideo.create({ id: place + 1, title }))
  const getChannelPlaylists = () =>
    answer({ playlists: [StreamPlayList.create({ id: 1, videos: videos.slice(0, 2) })] })
  const others = new Proxy({}, { get: () => () => answer({ result: [] }) })
  Bloc.mainDataManager = Object.setPrototypeOf({ getChannelPlaylists }, others) as never
  installTestBlocs({ user: new UserBloc() })
  const asked = { streamId: 3 }
  const bloc = new StreamBloc(asked)
  await renderPages({
    '/home': () => (
      <SliverPage title="Corner">
        <ChannelComments bloc={bloc} asked={asked} />
      </SliverPage>
    ),
  })
  const chosen = (name: string) => expect.element(page.getByRole('button', { name })).toBeVisible()
  // Nothing has been watched and the link names no video, so the comments begin with the channel
  // as a whole.
  await chosen('The whole channel')
  // The last one is in no playlist.
  for (const video of videos) {
    // Reports the video as if the player had just closed; the picker is expected to follow every
    // time, not just the first.
    bloc.applyPlayerResult(undefined, video)
    await chosen(video.title ?? '')
  }
})

// Each row names the kind that the request for comments must carry, and builds its view in a
// function so that no bloc exists before the test has set up its fakes.
it.each([
  ['episodes', () => <SeriesComments bloc={new SeriesBloc({ seriesId: 2 })} asked={{ seriesId: 2, episodeId: 22 }} />],
  ['streams', () => <ChannelComments bloc={new StreamBloc({ streamId: 3 })} asked={{ streamId: 3, videoId: 22 }} />],
])('opens the comments of a link before it knows what else there is: %s', async (kinds, view) => {
  await loadTexts('en')
  installTestBlocs({ user: new UserBloc() })
  const getComments = vi.fn((..._: unknown[]) => answer({ result: [] }))
  // A request that never settles: seasons, playlists and everything but the comments stay unknown
  // throughout the test.
  const pending = () => asCall(new Promise(() => undefined))
  Bloc.mainDataManager = Object.setPrototypeOf({ getComments }, new Proxy({}, { get: () => pending })) as never
  // Called once, outside the component, so that rendering again doesn't create a second bloc.
  const shown = view()
  await renderPages({ '/comments': () => <ScrollArea>{shown}</ScrollArea> })
  await expect.element(page.getByText('No comments')).toBeVisible()
  // Exactly one request, for 22. A first request for the whole series or channel would show up
  // here as a second entry.
  expect(getComments.mock.calls.map(([kinds, id]) => [kinds, id])).toEqual([[kinds, 22]])
})
