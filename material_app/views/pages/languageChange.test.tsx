/*
 * Checks that pages ask the backend again when the language changes. A Proxy stands in for the
 * whole data manager: it records the name of each call and gives an empty answer, so a case needs
 * only its page and the name of the call to count. Each page renders under a LanguageContext whose
 * setter the test gets hold of. The test sees one call, searches where the case asks for it,
 * switches to 'fa' and waits for the second call.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { AppSettingBloc } from 'material_app/blocs/app/AppSettingBloc.ts'
import { ConnectionBloc } from 'material_app/blocs/app/ConnectionBloc.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { type Language, LanguageContext, loadTexts } from 'material_app/utils/texts.ts'
import { type ComponentType, useState } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import RecentlyPlayedPage from './RecentlyPlayed/RecentlyPlayedPage.tsx'
import ReviewStateStepLeitnersList from './ReviewState/ReviewStateStepLeitnersList.tsx'
import SearchRootPage from './Search/SearchRootPage.tsx'
import VideoRootItemsPage from './VideoRoot/VideoRootItemsPage.tsx'
import VideoRootPage from './VideoRoot/VideoRootPage.tsx'

/**
 * Shared by all cases, so it is reset before each one: otherwise the counts would add up.
 */
const asked = vi.fn()
/**
 * Holds both kinds of empty list, so one answer serves calls that read sections and calls that
 * read a result.
 */
const answer = () => asCall(Promise.resolve({ status: true, data: { sections: [], result: [] } }))

beforeEach(async () => {
  await loadTexts('en')
  const user = new UserBloc()
  installTestBlocs({ user, connection: new ConnectionBloc(new AppSettingBloc(user)) })
  asked.mockReset()
  Bloc.mainDataManager = new Proxy(
    {},
    {
      // Whatever method is read turns into a function, and its name is recorded when it is called,
      // not when it is read.
      get: (_, call) => () => {
        asked(call)
        // This one call is answered with a bare list, without the status and data around it.
        return call === 'getRecentSearches' ? Promise.resolve([]) : answer()
      },
    },
  ) as never
})

// Each row holds the name for the title, the page, the call to count and, for some, a text to
// search for.
it.each<[string, ComponentType, string, string?]>([
  ['recently played', RecentlyPlayedPage, 'getRecentlyPlayed'],
  ['the video tab', VideoRootPage, 'getVideoBoxSliders'],
  ['all series, during a search', () => <VideoRootItemsPage args={{ kind: 'episode' }} />, 'getSeriesBox', 'the'],
  ['the search, during a search', SearchRootPage, 'getSearchBox', 'the'],
  ['boxes', () => <ReviewStateStepLeitnersList args={{ step: 1 }} />, 'getReviewStatsLeitners'],
])('reads %s anew in another language', async (_, Page, call, typed) => {
  // Does nothing until Shown renders and puts the setter of its state here, which lets the test
  // switch the language from outside.
  let change: (language: Language) => void = () => undefined
  const Shown = () => {
    const [language, setLanguage] = useState<Language>('en')
    change = setLanguage
    return (
      <LanguageContext value={language}>
        <Page />
      </LanguageContext>
    )
  }
  await renderPages({ '/page': Shown })
  // Counts the named call alone: whatever else the page asks for is recorded but left out.
  const times = () => asked.mock.calls.filter(([name]) => name === call).length
  await expect.element(page.getByRole('heading', { level: 1 })).toBeVisible()
  expect(times()).toBe(1)
  // After the search the page shows no results when the language changes, and the counted call
  // still has to be repeated.
  if (typed) {
    await userEvent.type(page.getByRole('textbox'), `${typed}{Enter}`)
    await expect.element(page.getByRole('heading', { name: 'Nothing found' })).toBeVisible()
  }
  change('fa')
  // The first read still counts, so one more makes 2.
  await vi.waitFor(() => expect(times()).toBe(2))
})
