/*
 * Shows the app's name and how its start is going, in one of three states: the version once the
 * boot data is there, a loading text while it is fetched, or a button that fetches again when
 * there is neither.
 */
import { Button } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { ConnectionBloc } from '../../../blocs/ConnectionBloc.ts'
import { useText } from '../../../utils/texts.ts'
import styles from './StartPage.module.css'

export function StartPage({ connection }: { connection: ConnectionBloc }) {
  const text = useText()
  // The version takes precedence over loading, so a fetch that runs while boot data is held brings
  // back neither the loading text nor the button.
  const [version, isLoading] = useBloc(connection, bloc => [bloc.boot?.version, bloc.loading] as const)
  return (
    <main className={styles.page}>
      <img src="/icon.svg" alt="" width={96} height={96} />
      <h1 className={styles.name}>Tavik</h1>
      <p className={styles.tagline}>{text('app_tagline')}</p>
      <p className={styles.state} role="status">
        {version ? text('up_to_date', { version }) : isLoading && text('loading')}
      </p>
      {!version && !isLoading && (
        <Button className={styles.retry} onPress={() => connection.fetchBoot()}>
          {text('try_again')}
        </Button>
      )}
    </main>
  )
}
