/*
 * Lets the learner pair words with partners, tile by tile, and answers with all pairs at once.
 * Tiles are known by their place in a column, not by their text, and wordPairs.ts works out the
 * next state from each press. A wrong pair is shown for a moment and then forgotten. The press
 * that completes the pairs only stores the answer; letting go of that same tile sends it.
 */
import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import { AutoAdjustText } from 'material_app/views/components/Texts/AutoAdjustText.tsx'
import { useEffect, useRef, useState } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { pairEquals, type WordPairs } from 'shared/models/ExamItem.ts'
import { shuffled } from 'shared/utils/shuffled.ts'
import styles from './MatchingWords.module.css'
import { QuestionFrame } from './QuestionFrame.tsx'
import type { TypedQuestionProps } from './QuestionProps.ts'
import { choose, forgetWrong, isPaired, noPairs, type Side, tilesOf } from './wordPairs.ts'

const wrongTime = 800

/** Two columns of words, to be paired. */
export function MatchingWords(props: TypedQuestionProps<'matchingWords'>) {
  const { question, judged, onAnswer } = props
  const { answer = {}, question: listed = {} } = question
  const text = useText()
  // Shuffled once, in the initial state: pairs and choices are kept as places, so a new order on a
  // later render would make them point at other words.
  const [{ words, partners }] = useState(() => {
    const { words, partners } = tilesOf(listed, answer)
    return { words, partners: shuffled(partners) }
  })
  const [state, setState] = useState(noPairs)

  const { pairs, wrong } = state
  const isDone = pairs.size === words.length
  useEffect(() => {
    if (wrong === undefined) return
    const timer = setTimeout(() => setState(forgetWrong), wrongTime)
    return () => clearTimeout(timer)
  }, [wrong])

  /** The answer, and the tile whose press has completed it. */
  const completed = useRef<{ readonly answer: WordPairs; readonly tile: string }>(undefined)
  const tap = (side: Side, place: number) => {
    if (judged) return
    // Compares texts, not places, so partners that read the same are interchangeable: if two words
    // share a translation, either tile fits either word.
    const next = choose(state, side, place, (word, partner) => pairEquals(answer, words[word], partners[partner]))
    setState(next)
    // isDone still tells of the state before this press. With four words, the press that makes the
    // fourth pair finds isDone false and a size of 4, and goes on; one that leaves three pairs
    // stops here, as does one after the end.
    if (isDone || next.pairs.size < words.length) return
    const found = [...next.pairs].map(([word, partner]) => [words[word], partners[partner]])
    completed.current = { answer: Object.fromEntries(found), tile: side + place }
  }
  // Answers on release: on press, the finger would come up over the next question.
  const release = (tile: string) => {
    // Only the completing tile matches, such as "partner2". The stored answer is cleared before it
    // is sent, so a second release sends nothing.
    const { current } = completed
    if (current?.tile !== tile) return
    completed.current = undefined
    onAnswer(current.answer)
  }

  // The pair added last, for the status message below. It is a place and can be 0, hence the
  // comparison with undefined there.
  const paired = [...pairs.keys()].at(-1)
  const lookOf = (side: Side, place: number) => {
    if (isPaired(state, side, place)) return 'paired'
    // wrong is the place of the partner, and the word it was tried with is still in state.word, so
    // one tile in each column is marked.
    if (wrong !== undefined && place === (side === 'word' ? state.word : wrong)) return 'wrong'
    return place === state[side] ? 'chosen' : undefined
  }
  const columnOf = (side: Side, texts: readonly string[]) => (
    <div className={styles.column}>
      {texts.map((tile, place) => {
        const look = lookOf(side, place)
        return (
          <Pressable
            // biome-ignore lint/suspicious/noArrayIndexKey: two tiles may read the same
            key={place}
            onPress={() => tap(side, place)}
            onRelease={() => release(side + place)}
            // A thumb for each column.
            isKey
            isSelected={look === 'chosen'}
            // One that is switched off does not hear that it is let go.
            enabled={look !== 'paired' || isDone}
            className={`${styles.tile} ${look ? styles[look] : ''}`}
          >
            <AutoAdjustText text={tile} className={styles.text} />
          </Pressable>
        )
      })}
    </div>
  )
  return (
    <QuestionFrame {...props} instruction="tap_the_matching" prompt={null}>
      <div className={styles.columns}>
        {columnOf('word', words)}
        {columnOf('partner', partners)}
      </div>
      <VisuallyHidden role="status">{wrong !== undefined && text('false_answer')}</VisuallyHidden>
      <VisuallyHidden role="status">
        {paired !== undefined && (
          <>
            {text('true_answer')}: <AutoAdjustText text={words[paired] ?? ''} />
          </>
        )}
      </VisuallyHidden>
    </QuestionFrame>
  )
}
