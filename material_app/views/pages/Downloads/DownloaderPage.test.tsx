/*
 * Renders the downloads page and a single download in a real browser. The first test checks which
 * message an empty list shows, depending on whether files can be kept and on the browser's name.
 * The second measures that a long name is cut after two lines, in a finished and in an unfinished
 * download. Both install their blocs and load the English texts before rendering.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { AppSettingBloc } from 'material_app/blocs/app/AppSettingBloc.ts'
import { ConnectionBloc } from 'material_app/blocs/app/ConnectionBloc.ts'
import { downloads } from 'material_app/blocs/downloads/DownloadsBloc.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import DownloaderPage from './DownloaderPage.tsx'
import { DownloaderTaskComponent } from './DownloaderTaskComponent.tsx'

// The last two rows differ only in the user agent: "; wv)" is how an Android web view marks
// itself, and it changes the advice given.
it.each([
  ['invites to download films', true, '', 'Download a film or an episode'],
  ['says that this browser keeps none', false, '', 'You can still watch them online'],
  ['leads out of a messenger', false, '; wv)', 'Open Tavik in your phone’s own browser'],
])('without downloads it %s', async (_, isAvailable, userAgent, message) => {
  // The object is shared by the whole module, so each row sets its own value before rendering.
  Object.assign(keptFiles, { isAvailable })
  // The user agent is a read-only getter and cannot simply be assigned, hence the spy.
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent)
  const user = new UserBloc()
  // The blocs build on each other: settings need the user, and the connection needs the settings.
  const settings = new AppSettingBloc(user)
  installTestBlocs({ user, settings, connection: new ConnectionBloc(settings) })
  // Other tests of this browser may have left some.
  await downloads.clear()
  await loadTexts('en')
  await renderPages({ '/downloadManagement': DownloaderPage })
  await expect.element(page.getByText(message)).toBeVisible()
})

it.each(['downloaded', 'paused'] as const)('cuts the name of a %s film after two lines', async status => {
  const user = new UserBloc()
  installTestBlocs({ user, settings: new AppSettingBloc(user) })
  await loadTexts('en')
  await page.viewport(400, 800)
  // 222 characters, far more than two lines hold at a width of 400 pixels. A shorter name would
  // pass without being cut.
  const name = 'All that happened on the night train '.repeat(6)
  const task = DownloaderTaskInfo.create({ mediaId: 1, name, status })
  await renderPages({ '/downloadManagement': () => <DownloaderTaskComponent task={task} /> })
  const heading = page.getByRole('heading').element()
  // The line height is taken from the inner element with a language where there is one, as that is
  // where the name's own text style applies.
  const lineHeight = Number.parseFloat(getComputedStyle(heading.querySelector('[lang]') ?? heading).lineHeight)
  // With 0 digits the result may be off by less than 0.5, which absorbs the rounding of
  // clientHeight to whole pixels but still rejects one or three lines.
  expect(heading.clientHeight / lineHeight).toBeCloseTo(2, 0)
})
