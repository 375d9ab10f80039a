/*
 * Runs the list of qualities in a real browser with `fetch` and `downloads.add` replaced, so
 * nothing is loaded or kept. The first test starts from an address that is refused and follows the
 * way through the backend to a renewed one, up to the download that is added. The second checks
 * that moving the focus with the keyboard fetches nothing until Space is pressed.
 */
import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode } from 'shared/models/Series.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { afterEach, expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { DownloadQualities } from './DownloadQualities.tsx'

type Backend = typeof Bloc.mainDataManager

const old = { transcode_url: 'https://films.test/old.m3u8' }
const renewed = { transcode_url: 'https://films.test/new.m3u8' }

/**
 * Keyed by the last part of an address. `old.m3u8` has no entry, which is what gets it refused.
 * The second quality points to the same playlist with a query, so that its address differs from
 * the first.
 */
const playlists: Readonly<Record<string, string>> = {
  'new.m3u8':
    '#EXTM3U\n#EXT-X-STREAM-INF:RESOLUTION=1280x720\n720.m3u8\n#EXT-X-STREAM-INF:RESOLUTION=640x360\n720.m3u8?360',
  '720.m3u8': '#EXTM3U\n#EXT-X-BYTERANGE:2000000@0\n#EXTINF:6\nfilm.ts',
}

afterEach(() => vi.restoreAllMocks())

// Each row has a media with the old address and the one backend call that yields it with the new
// one.
it.each<[string, Media, Partial<Record<keyof Backend, () => Promise<unknown>>>]>([
  ['film', Movie.create({ id: 5, ...old }), { getMovie: async () => ({ data: Movie.create({ id: 5, ...renewed }) }) }],
  [
    'episode',
    Episode.create({ id: 7, series_id: 4, season_id: 2, ...old }),
    { getSeries: async () => ({ data: { featured_episode: Episode.create({ id: 7, ...renewed }) } }) },
  ],
  [
    'video',
    StreamVideo.create({ id: 9, channel_id: 3, playlist_id: 6, ...old }),
    { getStreamVideo: async () => ({ data: StreamVideo.create({ id: 9, ...renewed }) }) },
  ],
])('offers the qualities of a %s whose address has run out', async (_, media, backend) => {
  Bloc.mainDataManager = backend as unknown as Backend
  vi.spyOn(globalThis, 'fetch').mockImplementation(async address => {
    // The query stays in the key here, so `720.m3u8?360` finds nothing and is answered with 403,
    // while `720.m3u8` is served.
    const playlist = playlists[String(address).split('/').at(-1) ?? '']
    return new Response(playlist ?? 'refused', { status: playlist ? 200 : 403 })
  })
  const add = vi.spyOn(downloads, 'add').mockResolvedValue()
  await render(<DownloadQualities media={media} onChosen={() => undefined} />)
  // The name has to contain a size, so the click waits until the playlist of this quality has been
  // read.
  await page.getByRole('radio', { name: /720p.*MB/ }).click({ force: true })
  // The component adds the download 300 ms after the choice, hence the wait.
  await vi.waitFor(() => expect(add).toHaveBeenCalled())
  expect(add.mock.calls[0]?.[0]).toMatchObject({ mediaId: media.id, transcodeUrl: renewed.transcode_url })
})

it('lets who uses the keyboard look at all qualities before one is fetched', async () => {
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    async address => new Response(playlists[String(address).replace(/^.*\/|\?.*$/g, '')]),
  )
  const add = vi.spyOn(downloads, 'add').mockResolvedValue()
  await render(<DownloadQualities media={Movie.create({ id: 5, ...renewed })} onChosen={() => undefined} />)
  const qualities = page.getByRole('radio', { name: /MB/ })
  await expect.poll(() => qualities.all()).toHaveLength(2)
  const [first, second] = qualities.elements() as HTMLElement[]
  first?.focus()
  await userEvent.keyboard('{ArrowDown}')
  expect(document.activeElement).toBe(second)
  // Longer than the 300 ms between a choice and its download, so an arrow that chose would be
  // noticed.
  await new Promise(resolve => setTimeout(resolve, 500))
  expect(add).not.toHaveBeenCalled()
  await userEvent.keyboard(' ')
  await vi.waitFor(() => expect(add).toHaveBeenCalledOnce())
})
