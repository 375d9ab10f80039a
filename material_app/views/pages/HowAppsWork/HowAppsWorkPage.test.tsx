import { asCall } from 'material_app/testing/asCall.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { NeedAHand } from 'shared/models/NeedAHand.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import HowAppsWorkPage from './HowAppsWorkPage.tsx'

const answer = <T,>(data: T) => asCall(Promise.resolve({ status: true, data }))
/**
 * Its promise doesn't settle, so the tapped video stays awaited until the test ends.
 */
const never = asCall(new Promise(() => undefined))
const getStreamVideo = vi.fn(() => never)

beforeEach(async () => {
  await loadTexts('en')
  Bloc.mainDataManager = {
    getNeedAHand: () => answer([]),
    getHowLeitnerWorks: () =>
      answer([
        NeedAHand.create({
          id: 1,
          title: 'Boxes',
          url: 'channels/1/playlists/2/videos/3',
          last_time: 30,
          duration: 120,
        }),
        NeedAHand.create({ id: 2, title: 'Broken', url: 'channels/1', last_time: 30 }),
      ]),
    getStreamVideo,
  } as never
})

it('offers the videos about boxes, and asks once for the one that was tapped', async () => {
  await renderPages({ '/leitnerRoot': () => <HowAppsWorkPage args={{ isLeitner: true }} /> })
  // 30 of 120 is a quarter, and the button's name carries it in Persian digits although the texts
  // are English.
  const boxes = page.getByRole('button', { name: /Boxes ۲۵٪/ })
  await expect.element(boxes).toBeVisible()
  // The url 'channels/1' names no video, so this row is there without being a button.
  expect(page.getByRole('button', { name: 'Broken' }).elements()).toEqual([])
  await boxes.click()
  await boxes.click()
  // The two clicks made one request, with the ids of channel, playlist and video read from the url
  // as numbers.
  expect(getStreamVideo.mock.calls).toEqual([[1, 2, 3]])
})

it('says when there are none', async () => {
  await renderPages({ '/home': () => <HowAppsWorkPage args={{ isLeitner: false }} /> })
  await expect.element(page.getByText('There are no help videos here yet')).toBeVisible()
})
