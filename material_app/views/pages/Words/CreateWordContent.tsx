/*
 * Lets the user edit and save a new word whose state lives in NewWordBloc. Both fields read from
 * it and write through change, and KnownOfWord and PhotoSection work on the same bloc. A new
 * English word also has its details loaded once typing pauses, which a new translation does not.
 */
import type { NewWordBloc } from 'material_app/blocs/learning/NewWordBloc.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import { showHolder } from '../../components/Leitner/DuplicateWordErrorDialog.tsx'
import { KnownOfWord } from './KnownOfWord.tsx'
import styles from './LeitnerAddWordPage.module.css'
import { PhotoSection } from './PhotoSection.tsx'

interface Props {
  bloc: NewWordBloc
  /** The user wants to begin with another word. */
  onRestart: () => void
}

/** The chosen word as it will be kept, with all that is known of it. */
export function CreateWordContent({ bloc, onRestart }: Props) {
  const text = useText()
  const { id, close } = usePage()
  // While a photo is being taken even a complete word cannot be saved. isAdding only drives the
  // loading look of the button.
  const { word, translation, isComplete, isAdding, isTakingPhoto } = useBloc(bloc, bloc => ({
    word: bloc.word,
    translation: bloc.translation,
    isComplete: bloc.isComplete,
    isAdding: bloc.isAdding,
    isTakingPhoto: bloc.isTakingPhoto,
  }))
  const save = async () => {
    const outcome = await bloc.addWord()
    // Without an outcome the page stays open with its input. The bloc may also be disposed while
    // the word is being added; then neither the dialog nor close may follow.
    if (!outcome || bloc.disposed) return
    // A word that is already in a box leaves this page open below the dialog, which gets the
    // page's id and the way to restart.
    if ('holder' in outcome) return showHolder(outcome.holder, onRestart, id)
    // The user may have gone on to another page meanwhile.
    close()
  }
  return (
    <>
      <section className={styles.section}>
        <h2 className={styles.title}>{text('word')}</h2>
        <TextFieldComponent
          hint={text('write_word_in_persian')}
          maxLines={5}
          textInputAction="done"
          prefixIconAsset="ic_language"
          className={styles.persian}
          value={translation}
          onChanged={translation => bloc.change({ translation })}
        />
        <TextFieldComponent
          hint={text('write_word_in_english')}
          prefixIconAsset="ic_language"
          keyboardType="english"
          value={word}
          onChanged={word => bloc.change({ word })}
          onDebouncedChanged={() => void bloc.loadWordDetails()}
        />
      </section>
      <KnownOfWord bloc={bloc} />
      <PhotoSection bloc={bloc} />
      <ElevatedButtonTavikComponent
        label={text('save')}
        enabled={isComplete && !isTakingPhoto}
        isLoading={isAdding}
        onPressed={save}
      />
    </>
  )
}
