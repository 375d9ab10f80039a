/*
 * Takes a typed word, has its meanings shown in a sheet and hands the chosen one to onChosen. The
 * button and the end of typing both run the same check.
 */
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { WordSuggestion } from 'shared/models/Translate.ts'
import { wordToLookUp } from 'shared/utils/texts.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { TextFieldComponent } from '../../components/Fields/TextFieldComponent.tsx'
import styles from './LeitnerAddWordPage.module.css'
import { showCheckWordSheet } from './showCheckWordSheet.tsx'

/** The user types a word and chooses one of its meanings. */
export function AddWordContent({ onChosen }: { onChosen: (suggestion: WordSuggestion) => void }) {
  const text = useText()
  const [word, setWord] = useHeldState('word', '')
  // The field keeps the text as it was typed; only the check and the length rule use the derived
  // word.
  const asked = wordToLookUp(word)
  const isLongEnough = asked.length > 1
  const check = async () => {
    // The button is disabled for a short word, but typing can end at any length, so the rule is
    // repeated here. One letter is refused, two are enough.
    if (!isLongEnough) return
    const suggestion = await showCheckWordSheet(asked)
    // A sheet closed without a choice changes nothing: the word stays in the field.
    if (suggestion) onChosen(suggestion)
  }
  return (
    <>
      <div className={styles.intro}>
        <h2 className={styles.title}>{text('create_your_word')}</h2>
        <p className={styles.note}>{text('fill_in_the_fields_below_and_create_your_own_word')}</p>
      </div>
      <section className={styles.section}>
        <h3 className={styles.title}>{text('word')}</h3>
        <TextFieldComponent
          hint={text('write_word_in_english')}
          prefixIconAsset="ic_language"
          keyboardType="english"
          autofocus
          value={word}
          onChanged={setWord}
          onEditingComplete={check}
        />
      </section>
      <ElevatedButtonTavikComponent label={text('check_your_word')} enabled={isLongEnough} onPressed={check} />
    </>
  )
}
