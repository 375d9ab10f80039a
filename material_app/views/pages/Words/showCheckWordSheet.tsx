/*
 * Starts a check of the typed word, opens a sheet over it and resolves when the sheet closes. A
 * valid word without a real choice closes the sheet by itself. A word with suggestions lets the
 * user pick one and continue, and otherwise a button only leads back, which resolves with
 * undefined. The answer is created and disposed of outside the sheet, which just reads it.
 */
import picture from 'material_app/assets/Images/img_no_content.svg'
import { locator } from 'material_app/start/locator.ts'
import { withinSentence } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { addWordStatus, type WordCheckResponse, type WordSuggestion } from 'shared/models/Translate.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { RadioListTileComponent } from '../../components/Selection/RadioListTileComponent.tsx'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { TitledSheet } from '../../components/Sheets/TitledSheet.tsx'
import { PreparingWord } from '../../components/Translate/PreparingWord.tsx'
import styles from './showCheckWordSheet.module.css'

/** Lets the backend look at a typed word. Resolves with the form that the user chose, if any. */
export async function showCheckWordSheet(word: string): Promise<WordSuggestion | undefined> {
  const answer = locator().words.check(word)
  const chosen = await showAdaptiveDialog<WordSuggestion>(close => (
    <LeitnerCheckWordSheet word={word} answer={answer} onClose={close} />
  ))
  // Comes after the sheet has closed, since the sheet reads the answer until then.
  answer.dispose()
  return chosen
}

interface Props {
  word: string
  answer: Answer<WordCheckResponse>
  /**
   * Called without a suggestion, it closes the sheet with nothing chosen.
   */
  onClose: (chosen?: WordSuggestion) => void
}

function LeitnerCheckWordSheet({ word, answer, onClose }: Props) {
  const text = useText()
  // The place of the chosen suggestion as text, '0' for the first one, and undefined before a
  // choice.
  const [chosen, setChosen] = useState<string>()
  const answered = useBloc(answer, ({ data }) => data)
  // A missing list and an empty one both count as no suggestions.
  const hasSuggestions = Boolean(answered?.data?.length)
  // It is right, and there is nothing to choose from: it goes on as it was typed.
  const isSettled = answered !== undefined && addWordStatus(answered) === 'valid' && !hasChoice(answered, word)
  // Closing changes state outside this sheet, which must not happen during a render, so it waits
  // for an effect.
  useEffect(() => {
    if (isSettled) onClose({ word, type: '', translation: '' })
  }, [isSettled, word, onClose])
  // A settled word is treated as if it had no answer yet, so the sheet keeps its waiting look
  // until it closes and doesn't flash a result.
  const check = isSettled ? undefined : answered
  // A misspelt word still gets its list: only the status 'invalid_word' or a lack of suggestions
  // leaves nothing but the way back.
  const isWord = check && hasSuggestions && addWordStatus(check) !== 'invalid_word'
  // Before a choice, Number(undefined) is NaN, which is no place in the list, so the suggestion
  // stays undefined and the continue button disabled. With '1' it is the second suggestion.
  const suggestion = check?.data?.[Number(chosen)]
  // Without a check this picks the way back, but the footer shows neither button until there is
  // one.
  const goOn = isWord ? (
    <FilledButtonTavikComponent
      label={text('continue')}
      width={Number.POSITIVE_INFINITY}
      enabled={suggestion !== undefined}
      onPressed={() => onClose(suggestion)}
    />
  ) : (
    <FilledButtonTavikComponent
      label={text('back_to_create_word')}
      width={Number.POSITIVE_INFINITY}
      onPressed={() => onClose()}
    />
  )
  return (
    <TitledSheet
      title={text(check ? 'create_new_word' : 'check_with_ai')}
      className={styles.sheet}
      footer={check && goOn}
    >
      <AnswerPart answer={answer} isPartOfList>
        {() => {
          if (!check) return <PreparingWord />
          return isWord ? (
            <Suggestions check={check} chosen={chosen} onChosen={setChosen} />
          ) : (
            <div className={styles.nothing}>
              <img src={picture} alt="" className={styles.picture} />
              <p className={styles.message}>{text('it_seems_the_word_you_entered_is_meaningless_again')}</p>
            </div>
          )
        }}
      </AnswerPart>
    </TitledSheet>
  )
}

/** Some backends suggest the typed word itself, and know no meaning of it. */
const hasChoice = ({ data = [] }: WordCheckResponse, typed: string): boolean =>
  data.some(({ word, type, translation }) => type || translation || word.toLowerCase() !== typed.toLowerCase())

interface SuggestionsProps {
  check: WordCheckResponse
  chosen: string | undefined
  onChosen: (chosen: string) => void
}

/** The same word may come with several meanings: its place tells them apart. */
function Suggestions({ check, chosen, onChosen }: SuggestionsProps) {
  const text = useText()
  // Here any status but 'valid' means a misspelt word, since the sheet doesn't show the list for
  // 'invalid_word'.
  const message = text(addWordStatus(check) === 'valid' ? 'success_check_word' : 'invalid_spell_check_word')
  return (
    <>
      <p className={styles.message}>{message}</p>
      <div data-private="letters">
        <RadioTileGroup label={message} groupValue={chosen} onChanged={onChosen}>
          {check.data?.map((suggestion, place) => (
            <RadioListTileComponent
              // biome-ignore lint/suspicious/noArrayIndexKey: some backends suggest one twice
              key={place}
              value={String(place)}
              label={labelOf(suggestion)}
              className={styles.label}
            />
          ))}
        </RadioTileGroup>
      </div>
    </>
  )
}

/**
 * Empty parts drop out before the rest is joined. Apart from what withinSentence does to the
 * meaning, 'sea' with 'water' and 'noun' reads 'sea (water) / (noun)', without a meaning 'sea /
 * (noun)', and with neither just 'sea'.
 */
const labelOf = ({ word, translation, type }: WordSuggestion): string =>
  [word, translation && `(${withinSentence(translation, 'en')})`, type && `/ (${type})`].filter(Boolean).join(' ')
