/*
 * Sets up the app's data layer and its links to outside services without any of its pages. It
 * applies the environment found from the `settings` global and the page's origin, builds one
 * session and one data manager around it, and puts both with the event, push, player and reporting
 * parts on `globalThis.app`. Whoever drives the page works through that object. The only thing
 * drawn is a code field.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { startOutsideServices } from 'material_app/start/startOutsideServices.ts'
import { FirebaseProvider } from 'material_app/utils/firebase/FirebaseProvider.ts'
import { CodeTextField } from 'material_app/views/components/CodeTextField/CodeTextField.tsx'
import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { createElement, useState } from 'react'
import { createRoot } from 'react-dom/client'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User } from 'shared/models/User.ts'
import { ApiClientProvider } from 'shared/resources/ApiClientProvider.ts'
import { createDataManager } from 'shared/resources/DataManager.ts'
import { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { reportPlaybackDiagnostic } from 'shared/utils/decoderReports.ts'
import { applyEnvironment, currentEnvironment, environmentOf, type Settings } from 'shared/utils/Environment.ts'
import { logging } from 'shared/utils/logger.ts'
import { reportData, SentryUtils } from 'shared/utils/SentryUtils.ts'

declare global {
  var settings: Settings
  var app: typeof parts
}

// The parts of the app that speak to outside services, without its pages.
logging.enabled = true
// `settings` must be a global before this module runs. The data manager below is handed
// `currentEnvironment`, so the environment is applied first.
applyEnvironment(environmentOf(settings, location.origin))
const session = new UserBloc()
Bloc.mainDataManager = createDataManager(
  new ApiClientProvider({
    environment: currentEnvironment,
    session,
    language: () => 'fa',
    waitingCalls: new WaitingCalls(),
    reportException: SentryUtils.reportException,
  }),
)

const parts = {
  session,
  backend: Bloc.mainDataManager,
  User,
  // Loading the page does not call this: the services start when `app.start()` is called, with the
  // session that the data manager uses.
  start: () => startOutsideServices(session),
  events: PostHogAnalyticsEventRepository,
  push: FirebaseProvider,
  player: new PlaydeckController(),
  reportException: SentryUtils.reportException,
  reportData,
  reportPlaybackDiagnostic,
}
globalThis.app = parts

function Code() {
  // Five digits for a length of five: the field is full from its first drawing.
  const [value, onChanged] = useState('48213')
  return createElement(CodeTextField, { length: 5, value, onChanged, onCompleted: () => undefined })
}
createRoot(document.getElementById('code') as HTMLElement).render(createElement(Code))
