/*
 * Draws the flashcard in both its states: the word stays, while the character changes and the
 * meaning appears with showAnswer. The length of the word's longest part goes to the stylesheet as
 * a custom property.
 */
import { meaningOf } from 'material_app/blocs/exam/meaningOf.ts'
import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { ClearAnimatedContainer } from 'material_app/views/components/Transitions/ClearAnimatedContainer.tsx'
import type { CSSProperties } from 'react'
import type { Word } from 'shared/models/Word.ts'
import { ExamAudioCharacter } from './ExamAudioCharacter.tsx'
import styles from './ImaginationWordCard.module.css'

interface Props {
  word: Word
  showAnswer: boolean
}

/** The word alone, or what it means. */
export function ImaginationWordCard({ word: asked, showAnswer }: Props) {
  const { word = '' } = asked
  // May be in either script, so language and direction are taken from the text itself, while the
  // word is marked as English.
  const meaning = meaningOf(asked)
  return (
    <div className={styles.card} data-open={showAnswer || undefined}>
      <ExamAudioCharacter name={showAnswer ? 'scaredBoy' : 'writingBoy'} className={styles.character} />
      <div className={styles.texts}>
        <p lang="en" className={styles.word} style={{ '--letters': lettersInARow(word) } as CSSProperties}>
          {word}
        </p>
        <ClearAnimatedContainer visible={showAnswer}>
          <p>=</p>
          <p lang={languageOfText(meaning)} dir={textDirectionOfText(meaning)}>
            {meaning}
          </p>
        </ClearAnimatedContainer>
      </div>
    </div>
  )
}

/**
 * Counts the longest run without whitespace, since a line can break at the spaces: 'give up' gives
 * 4, not 7. An empty text gives 0.
 */
const lettersInARow = (text: string) => Math.max(...text.split(/\s/).map(({ length }) => length))
