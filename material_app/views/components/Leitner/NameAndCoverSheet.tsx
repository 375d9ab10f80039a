/*
 * Asks for a name and saves it through a NameAndCoverBloc, which holds the name and the loading
 * state. Without getCovers there is a single save button; with it, a second button opens
 * CoverSheet in a dialog of its own. Both ways end in the same bloc.save, with or without an image
 * url. showNameAndCoverSheet makes the bloc and hands it the dialog's close, while
 * NameAndCoverSheet can also be rendered inside another sheet with a bloc from there.
 */
import { type NameAndCover, NameAndCoverBloc } from 'material_app/blocs/learning/NameAndCoverBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { TextFieldComponent } from '../Fields/TextFieldComponent.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { CoverSheet } from './CoverSheet.tsx'
import styles from './NameAndCoverSheet.module.css'

interface Props<T> {
  bloc: NameAndCoverBloc<T>
  /** Closes the sheet around it, where it shows inside another one. */
  onClose?: () => void
}

/** Resolves with what was saved, or with nothing when the user turned away. */
export const showNameAndCoverSheet = <T,>(thing: NameAndCover<T>): Promise<T | undefined> =>
  showAdaptiveDialog<T>(close => <NameAndCoverSheet bloc={new NameAndCoverBloc(thing, close)} />)

/** Asks for a name, and for a cover if the user wants one. All that is typed stays until it is saved. */
export function NameAndCoverSheet<T>({ bloc, onClose }: Props<T>) {
  const text = useText()
  const form = useRef<HTMLFormElement>(null)
  const { thing } = bloc
  const [name, isSaving] = useBloc(bloc, ({ name, loading }) => [name, loading] as const)
  // ifNamed calls this without an argument, which saves without a new cover. The arrow function
  // also keeps bloc as the receiver of the call.
  const save = (imageUrl?: string) => bloc.save(imageUrl)
  // A name that is blank after trimming gives undefined, so the buttons have no handler at all.
  // Otherwise the press validates the form first and goes on only if it passes. With a leastLength
  // of 3, two spaces give no handler, 'ab' gives one that stops at the shortage, and 'Sea' goes
  // through.
  const ifNamed = (go: () => unknown) =>
    trimmed(name) ? () => void (form.current?.reportValidity() && go()) : undefined
  const shortage = thing.leastLength > 1 ? text('short_input', { count: thing.leastLength }) : text('name_needed')
  // Both parts are needed: Enter does save a thing that has a name already, and a new one for
  // which there are no covers to choose.
  const isWithoutCover = thing.name === undefined && thing.getCovers !== undefined

  return (
    <div className={styles.sheet} data-inside={onClose && true}>
      <SheetToolbar title={text(thing.title)} onClose={onClose} padding="16px 0" />
      <form ref={form} className={styles.form} onSubmit={event => event.preventDefault()}>
        <TextFieldComponent
          label={text(thing.label)}
          value={name}
          onChanged={typed => bloc.setName(typed)}
          // Enter doesn't save a new box, which may still get its cover.
          onEditingComplete={isWithoutCover || isSaving ? undefined : ifNamed(save)}
          autofocus
          validators={[typed => (trimmed(typed).length < thing.leastLength ? shortage : undefined)]}
        />
        {thing.getCovers ? (
          <ButtonPair>
            <ChooseCoverButton
              thing={thing}
              getCovers={thing.getCovers}
              ifNamed={ifNamed}
              isSaving={isSaving}
              save={save}
            />
            <OutlineButtonTavikComponent
              label={text(thing.name === undefined ? 'skip_and_save' : 'save')}
              isLoading={isSaving}
              onPressed={ifNamed(save)}
            />
          </ButtonPair>
        ) : (
          <ElevatedButtonTavikComponent label={text('save')} isLoading={isSaving} onPressed={ifNamed(save)} />
        )}
      </form>
    </div>
  )
}

interface ChooseCoverProps<T> {
  thing: NameAndCover<T>
  getCovers: NonNullable<NameAndCover<T>['getCovers']>
  ifNamed: (go: () => unknown) => (() => void) | undefined
  isSaving: boolean
  /**
   * Only a true result closes the cover sheet. After false it stays open, and the user can press
   * save again.
   */
  save: (imageUrl: string) => Promise<boolean>
}

/**
 * A component of its own, because its hook needs getCovers, which not every thing has, and a hook
 * can't be called conditionally in the sheet itself.
 */
function ChooseCoverButton<T>({ thing, getCovers, ifNamed, isSaving, save }: ChooseCoverProps<T>) {
  const text = useText()
  const covers = usePageBloc(getCovers, `covers for ${thing.label}`)
  // Goes through ifNamed, so the covers open only once the form is valid. The close in here is
  // that of the cover sheet and not the one that the bloc was given.
  const chooseCover = () =>
    showAdaptiveDialog(close => (
      <CoverSheet covers={covers} pictures={thing.pictures} onSave={async url => (await save(url)) && close()} />
    ))
  return (
    <ElevatedButtonTavikComponent label={text('choose_photo')} enabled={!isSaving} onPressed={ifNamed(chooseCover)} />
  )
}
