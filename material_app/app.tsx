import type { ConnectionBloc } from './blocs/ConnectionBloc.ts'
import { type Language, LanguageContext } from './utils/texts.ts'
import { StartPage } from './views/pages/Start/StartPage.tsx'

export function App({ language, connection }: { language: Language; connection: ConnectionBloc }) {
  return (
    <LanguageContext value={language}>
      <StartPage connection={connection} />
    </LanguageContext>
  )
}
