/*
 * Shows the update page in one of two moods: demanded, with no back button and an empty list of
 * header actions, or merely offered, with the header left as usual. The page makes one UpdateBloc
 * and hands it to Offer, whose button starts the update and whose progress and trouble are read
 * back from that same bloc. When no release is forced, known or offered, a single line of text
 * takes the place of the offer.
 */
import picture from 'material_app/assets/Images/img_force_update.svg'
import { UpdateBloc } from 'material_app/blocs/app/UpdateBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { SimpleHeader } from '../../components/AppBars/SimpleHeader.tsx'
import styles from './ForceUpdatePage.module.css'
import { ProgressableTapTavikComponent } from './ProgressableTapTavikComponent.tsx'

interface Args {
  /** The backend no longer serves this release: no way leads past this page. */
  readonly isForced: boolean
}

/** Offers a newer release, or demands that it be taken. */
export default function ForceUpdatePage({ args: { isForced } }: { args: Args }) {
  const text = useText()
  const update = usePageBloc(() => new UpdateBloc())
  const { settings, connection } = locator()
  // Two separate signs of a newer release, the flag in the settings and the version the connection
  // knows of. Either one is enough, and isForced shows the offer even without them.
  const isKnown = useBloc(settings, ({ hasUpdate }) => hasUpdate)
  const isOffered = useBloc(connection, ({ availableVersion }) => availableVersion !== undefined)
  return (
    <div className={styles.screen}>
      <main className={styles.page}>
        <SimpleHeader title={text('update')} showBack={!isForced} actions={isForced ? [] : undefined} isInnerPage />
        {isForced || isKnown || isOffered ? (
          <Offer isForced={isForced} bloc={update} />
        ) : (
          <p className={styles.none}>{text('no_update_available')}</p>
        )}
      </main>
    </div>
  )
}

function Offer({ isForced, bloc }: Args & { bloc: UpdateBloc }) {
  const text = useText()
  // The trouble is the key of a text, translated while drawing. Its paragraph stays in place when
  // there is none, because a status region is announced reliably only if it exists before its
  // words change.
  const { progress, trouble } = useBloc(bloc, ({ progress, trouble }) => ({ progress, trouble }))
  return (
    <div className={styles.offer}>
      <img src={picture} alt="" className={styles.picture} />
      <h2 className={styles.title}>{text(isForced ? 'update_title' : 'update_title_not_force')}</h2>
      <p className={styles.description}>{text(isForced ? 'update_description' : 'update_description_not_force')}</p>
      <ProgressableTapTavikComponent
        progress={progress}
        label={text('quick_update')}
        onTap={() => void bloc.update()}
      />
      <p role="status" className={styles.trouble}>
        {trouble && text(trouble)}
      </p>
    </div>
  )
}
