/*
 * Checks what stands in place of the qualities when there are none, and whether trying again is
 * offered. `readFilm` is replaced, so the outcome depends on the id of the film alone.
 */
import { FileMedia } from 'shared/models/FileMedia.ts'
import { Movie } from 'shared/models/Movie.ts'
import { expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { DownloadQualities } from './DownloadQualities.tsx'

// The film with the id 1 can't be read without a connection, the other one plays only without a VPN.
vi.mock('material_app/blocs/downloads/readFilm.ts', () => ({
  readFilm: async ({ id }: Movie) => (id === 1 ? undefined : Movie.create({ id, need_change_ip: true })),
}))

// The last column counts the retry buttons. A list that was read and is empty stays so, hence 0;
// one that couldn't be read may succeed later, hence 1.
it.each([
  ['a film that is one file', Movie.create({ id: 1, transcode_url: '/film.mp4' }), 'cannot_be_downloaded', 0],
  ['a kept film without a connection', FileMedia.create({ id: 1, path: '/movies/1/' }), 'no_download_qualities', 1],
  ['a kept film behind a VPN', FileMedia.create({ id: 2, path: '/movies/2/' }), 'no_download_qualities', 1],
])('says why there is nothing to choose: %s', async (_, media, message, ways) => {
  const screen = await render(<DownloadQualities media={media} onChosen={() => undefined} />)
  await expect.element(screen.getByRole('alert')).toHaveTextContent(message)
  expect(screen.getByRole('button', { name: 'try_again' }).elements()).toHaveLength(ways)
})
