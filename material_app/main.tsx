import 'shared/platform/offerMissingFunctions.ts'
import './styles/fonts.css'
import './styles/theme.css'
import './styles/screens.css'
import './styles/base.css'
import { createRoot } from 'react-dom/client'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { releases } from 'shared/platform/releases.ts'
import { savesData } from 'shared/platform/savesData.ts'
import { ApiClientProvider } from 'shared/resources/ApiClientProvider.ts'
import { createDataManager } from 'shared/resources/DataManager.ts'
import { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { applyEnvironment, currentEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { logging } from 'shared/utils/logger.ts'
import { reportData, SentryUtils } from 'shared/utils/SentryUtils.ts'
import { App } from './app.tsx'
import { UserBloc } from './blocs/account/UserBloc.ts'
import { AppSettingBloc } from './blocs/app/AppSettingBloc.ts'
import { BannerBloc } from './blocs/app/BannerBloc.ts'
import { ConnectionBloc } from './blocs/app/ConnectionBloc.ts'
import { RootBloc } from './blocs/app/RootBloc.ts'
import { fetchAhead } from './router/fetchAhead.ts'
import { fetchPage } from './router/lazyPage.ts'
import { matchAddress } from './router/matchAddress.ts'
import { routes } from './router/routes/routes.ts'
import { askAboutWaitingCalls } from './start/askAboutWaitingCalls.tsx'
import { followExamAnswers } from './start/followExamAnswers.ts'
import { followMissingFiles } from './start/followMissingFiles.ts'
import { followNewDay } from './start/followNewDay.ts'
import { installFeatures } from './start/installFeatures.tsx'
import { installAppBlocs, locator } from './start/locator.ts'
import { makeUserBlocs } from './start/makeUserBlocs.ts'
import { restoreSettings } from './start/restoreSettings.ts'
import { startOutsideServices } from './start/startOutsideServices.ts'
import { startPages } from './start/startPages.ts'
import { tellUser } from './start/tellUser.ts'
import { followAppLifecycle } from './utils/appLifecycle.ts'
import { pageIsThere } from './utils/pageIsThere.ts'

const reportUncaught = (error: unknown) =>
  SentryUtils.reportException(error, reportData('material_app/main', 'reportUncaught', error, 'Uncaught error'))
// Without an error it is a notice of the browser, mostly about layout.
addEventListener('error', ({ error }) => error && reportUncaught(error))
addEventListener('unhandledrejection', ({ reason }) => reportUncaught(reason))

/** Begins again with the next connection where its code did not come. */
async function beginWhenThere(begin: () => Promise<void>): Promise<void> {
  try {
    await begin()
  } catch (error) {
    addEventListener('online', () => void beginWhenThere(begin), { once: true })
    throw error
  }
}

/** The first screen waits only for what the device itself knows: session, language and theme. */
async function start(): Promise<void> {
  logging.enabled = import.meta.env.DEV
  applyEnvironment(environmentOf(import.meta.env, location.origin))

  const user = new UserBloc()
  const settings = new AppSettingBloc(user)
  const connection = new ConnectionBloc(settings)
  const waitingCalls = new WaitingCalls()
  askAboutWaitingCalls(waitingCalls)
  Bloc.reportException = SentryUtils.reportException
  Bloc.tellUser = tellUser
  Bloc.mainDataManager = createDataManager(
    new ApiClientProvider({
      environment: currentEnvironment,
      session: user,
      language: () => settings.locale,
      waitingCalls,
      reportException: SentryUtils.reportException,
    }),
  )
  await Promise.all([restoreSettings(settings), user.loadCachedUser({ atStart: true })])

  // Some browsers bring a page back as it was left, and have told it nothing meanwhile.
  addEventListener('pageshow', async ({ persisted }) => {
    if (persisted && (await user.isOutdated())) location.reload()
  })
  const stack = startPages({ user, settings, connection })
  await stack.start()
  const firstPage = fetchPage(matchAddress(routes, stack.top.address).at(-1)?.route.page)
  const root = new RootBloc(stack, () => user.token !== undefined)
  installAppBlocs({ user, settings, connection, banners: new BannerBloc(), root }, makeUserBlocs())
  // From here on a bloc belongs to the page on which it is made: whoever has left that page no longer waits for it.
  Bloc.pageOnScreen = () => stack.top.id
  installFeatures()
  const onCaughtError = followMissingFiles()
  await firstPage
  createRoot(document.getElementById('root') as HTMLElement, { onCaughtError }).render(<App stack={stack} />)
  document.getElementById('start')?.remove()
  setTimeout(async () => {
    void beginWhenThere(() => followExamAnswers(user))
    void beginWhenThere(async () => (await import('./start/followDownloads.tsx')).followDownloads())
    // On a slow line all other pages would come before the pictures of this one.
    await pageIsThere()
    if (!savesData()) void fetchAhead(user.token ? 'users' : 'guests')
    void releases.keep()
  }, 1000)

  // Only now: it may lead to a question to the user, which needs a page to lie over.
  connection.fetchBoot()
  const { notifications, sounds } = locator()
  notifications.follow(user, connection)
  void sounds.load()
  followAppLifecycle({
    resumed: () => {
      connection.fetchBoot()
      if (!user.token) return
      void notifications.fetchNotificationTypes()
      // Another device may have gone on meanwhile.
      locator().staleSections.add('last_activity')
    },
  })
  followNewDay()
  // Some browsers name their voices only a while after they were first asked for them.
  globalThis.speechSynthesis?.getVoices()
  void startOutsideServices(user)
}

start().catch(error => {
  reportUncaught(error)
  // The document itself says so: the texts may be what is missing.
  document.documentElement.dataset.start = 'failed'
})
