/*
 * Lays out what is known of one word: its text and type, translation, difficulty button, level,
 * explanation and further details. The word comes from the shared words bloc where that has it,
 * and from the props otherwise. A translation, explanation or set of metadata that is missing
 * leaves out its own part of the panel.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { SelectiveRichText } from 'material_app/views/components/Texts/SelectiveRichText.tsx'
import { DifficultWordButton } from 'material_app/views/components/Words/DifficultWordButton.tsx'
import { WordFrontCardDetails } from 'material_app/views/components/Words/WordFrontCardDetails.tsx'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Word } from 'shared/models/Word.ts'
import styles from './WordDetailsPanel.module.css'

/** All about the word of an opened card. It reads from left to right in every language of the app. */
export function WordDetailsPanel({ word: asked }: { word: Word }) {
  const text = useText()
  // The rest of the panel reads this `word`, not `asked`, so that the button, the level and the
  // texts agree on one state of it.
  const word = useBloc(locator().words, words => words.of(asked)) ?? asked
  // The default steps in for an undefined level alone: a level of 0 is shown as 0.
  const { translation_metadata: metadata, learning_level: level = 1 } = word
  // The first English entry is taken. Missing metadata or an empty list gives undefined, and the
  // explanation is left out; metadata without `en` or its `translations` would throw here.
  const explanation = metadata?.en.translations[0]
  return (
    <div dir="ltr" className={styles.panel}>
      <p lang="en" className={styles.row}>
        <b>{word.word}</b>
        <span>{word.type || metadata?.en.type}</span>
      </p>
      {word.translation && (
        <p lang="fa" dir="rtl">
          {word.translation}
        </p>
      )}
      <div className={styles.row}>
        <DifficultWordButton word={word} hasLabel />
        <span>{text('word_level', { level })}</span>
      </div>
      {explanation && (
        <div className={styles.explanation}>
          <SelectiveRichText
            text={explanation}
            selectedText={word.word ?? ''}
            highlightColor="var(--surface-tint)"
            textAlign="center"
          />
        </div>
      )}
      {metadata && <WordFrontCardDetails metadata={metadata} />}
    </div>
  )
}
