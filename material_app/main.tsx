import '@fontsource-variable/vazirmatn'
import './styles/theme.css'
import './styles/base.css'
import { createRoot } from 'react-dom/client'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { ApiClientProvider } from 'shared/resources/ApiClientProvider.ts'
import { createDataManager } from 'shared/resources/DataManager.ts'
import { WaitingCalls } from 'shared/resources/WaitingCalls.ts'
import { environmentOf } from 'shared/utils/Environment.ts'
import { logger, logging } from 'shared/utils/logger.ts'
import { App } from './app.tsx'
import { ConnectionBloc } from './blocs/ConnectionBloc.ts'
import { type Language, loadTexts } from './utils/texts.ts'

async function start(): Promise<void> {
  logging.enabled = import.meta.env.DEV
  const language: Language = navigator.language.startsWith('en') ? 'en' : 'fa'
  const environment = environmentOf(import.meta.env, location.origin)
  const api = new ApiClientProvider({
    environment: () => environment,
    session: { token: undefined, end: () => undefined },
    language: () => language,
    waitingCalls: new WaitingCalls(),
    onMaintenance: failure => logger.warning(failure),
    reportException: error => logger.error(error),
  })
  Bloc.mainDataManager = createDataManager(api)
  const root = document.documentElement
  root.lang = language
  root.dir = language === 'fa' ? 'rtl' : 'ltr'
  root.dataset.theme = matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light'
  await loadTexts(language)

  const connection = new ConnectionBloc()
  createRoot(document.getElementById('root') as HTMLElement).render(<App language={language} connection={connection} />)
  await connection.fetchBoot()
}

start()
