/*
 * Checks that deleting an account also clears its films from the device. A download is listed and
 * a file kept for it, then both the file store and the task list must end up empty. The backend is
 * a stub that accepts the deletion.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { Movie } from 'shared/models/Movie.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { expect, it } from 'vitest'
import { type AppBlocs, installAppBlocs } from '../utils/locator.ts'
import { DeleteAccountBloc } from './DeleteAccountBloc.ts'
import { downloads } from './downloads/DownloadsBloc.ts'
import { newDownload } from './downloads/newDownload.ts'
import { UserBloc } from './UserBloc.ts'

it('leaves no film on the device when the account is deleted', async () => {
  Bloc.mainDataManager = { deleteAccount: async () => ({ status: true }) } as unknown as DataManager
  installAppBlocs({ user: new UserBloc() } as AppBlocs)
  const quality = HlsQuality.create({ quality: '720p' })
  await downloads.add(newDownload(Movie.create({ id: 5, title: 'Film' }), [quality], quality))
  await keptFiles.keep('/downloads/movies/5/videos/720p/segments/0.ts', 'film')

  expect(await new DeleteAccountBloc().deleteAccount('token')).toBe(true)
  // `deleteAccount` does not wait for the downloads to be cleared, so the files may go a little
  // after it has answered.
  await expect.poll(() => keptFiles.sizes(keptFiles.root)).toEqual(new Map())
  expect(downloads.tasks).toEqual([])
})
