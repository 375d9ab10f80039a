/*
 * Checks that a box vanishes from the learning tab while its deletion is still under way. The data
 * manager is replaced by one that answers with no linked box and one connected box.
 */
import { locator } from 'material_app/start/locator.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { LearnFromThisMedia } from './LearnFromThisMedia.tsx'

it('loses a box in the player at once when it is deleted', async () => {
  installTestBlocs()
  const box = Leitner.create({ id: 7, type: 'user', name: 'Trip words', color: 0xff41d0b6, added_to_player: true })
  const answer = (data?: object) => asCall(Promise.resolve({ status: true, data }))
  Bloc.mainDataManager = {
    getLinkedLeitner: () => answer(),
    getConnectedLeitners: () => answer({ connected_leitners: [box] }),
    // Never settles, so a row that waited for the answer of the server would stay and the last
    // check would fail.
    deleteLeitner: () => asCall(new Promise(() => undefined)),
  } as unknown as typeof Bloc.mainDataManager
  await renderPages({ '/movies': () => <LearnFromThisMedia kind="movie" id={1} /> })
  const name = page.getByText('Trip words')
  // The box has to be seen first; otherwise the empty list expected below would also be true
  // before anything was loaded.
  await expect.element(name.first()).toBeVisible()
  void locator().boxes.remove(box)
  await expect.poll(() => name.elements()).toEqual([])
})
