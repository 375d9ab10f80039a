import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from 'material_app/views/components/Buttons/Pressable.tsx'
import { AutoAdjustText } from 'material_app/views/components/Texts/AutoAdjustText.tsx'
import { useEffect, useState } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { pairEquals } from 'shared/models/ExamItem.ts'
import { shuffled } from 'shared/utils/shuffled.ts'
import styles from './MatchingWords.module.css'
import { QuestionFrame } from './QuestionFrame.tsx'
import type { TypedQuestionProps } from './QuestionProps.ts'
import { choose, forgetWrong, isPaired, noPairs, partnerTiles, type Side } from './wordPairs.ts'

const wrongTime = 800

/** Two columns of words, to be paired. */
export function MatchingWords(props: TypedQuestionProps<'matchingWords'>) {
  const { question, judged, onAnswer } = props
  const { answer = {}, question: { question: words = [], choices = [] } = {} } = question
  const text = useText()
  const [partners] = useState(() => shuffled(partnerTiles(choices, Object.values(answer))))
  const [state, setState] = useState(noPairs)

  const { wrong } = state
  useEffect(() => {
    if (wrong === undefined) return
    const timer = setTimeout(() => setState(forgetWrong), wrongTime)
    return () => clearTimeout(timer)
  }, [wrong])

  const tap = (side: Side, place: number) => {
    if (judged) return
    const next = choose(state, side, place, (word, partner) => pairEquals(answer, words[word], partners[partner]))
    setState(next)
    const isDone = next.pairs.size > state.pairs.size && next.pairs.size === words.length
    if (isDone) onAnswer(Object.fromEntries([...next.pairs].map(([word, partner]) => [words[word], partners[partner]])))
  }

  const paired = [...state.pairs.keys()].at(-1)
  const lookOf = (side: Side, place: number) => {
    if (isPaired(state, side, place)) return 'paired'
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
            // A thumb for each column.
            isKey
            isSelected={look === 'chosen'}
            enabled={look !== 'paired'}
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
        {paired !== undefined && `${text('true_answer')}: ${words[paired]}`}
      </VisuallyHidden>
    </QuestionFrame>
  )
}
