/*
 * Renders the page of videos in a browser against a faked request, whose first answer is empty and
 * whose second holds one film. Opening the settings above it and going back checks both the notice
 * for an empty page and the new request on return.
 */
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { SlidersResponse } from 'shared/models/Section.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import VideoRootPage from './VideoRootPage.tsx'

applyEnvironment(environmentOf({}, location.origin))

const film = { id: 5, title: 'The Night Train', type: 'movie' }
/**
 * Handed out from the front, one for each call, so their order is the order of the requests.
 */
const answers = [[], [{ type: 'simple_slider', title: 'New films', items: [film] }]]
const getVideoBoxSliders = vi.fn(() => {
  const data = SlidersResponse.fromJson({ sections: answers.shift() })
  return asCall(Promise.resolve({ status: true, data }))
})

class Some extends Bloc {}

it('says that there is nothing, and asks again when the page shows again', async () => {
  await loadTexts('en')
  installTestBlocs({ settings: { locale: 'en' }, connection: new Some(), user: new Some() })
  Bloc.mainDataManager = { getVideoBoxSliders } as never
  const { stack } = await renderPages({ '/videoRoot': VideoRootPage, '/videoRoot/settings': () => 'Settings' })
  await expect.element(page.getByText('There are no films here yet')).toBeVisible()
  void stack.open('/videoRoot/settings')
  await expect.element(page.getByText('Settings', { exact: true })).toBeVisible()
  // Counted while the settings cover the page: opening them must not ask again, so the film below
  // can only come from going back.
  expect(getVideoBoxSliders).toHaveBeenCalledOnce()
  await stack.back()
  await expect.element(page.getByText('The Night Train').first()).toBeVisible()
})
