/*
 * Draws one word of a list with its picture, meaning, menu and the buttons by which the user
 * judges it. The word passed in is the starting point: `useWord` turns it into the one to show,
 * and link, menu and buttons all work with that one. The buttons report to the shared words bloc,
 * which this item also asks whether the word is awaited.
 */
import { pushRoute } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { LeitnerType } from 'shared/models/Leitner.ts'
import type { Word } from 'shared/models/Word.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CommandMenu } from '../Menus/CommandMenu.tsx'
import { DifficultWordButton } from './DifficultWordButton.tsx'
import { LeitnerIKnewButton } from './LeitnerIKnewButton.tsx'
import styles from './LeitnerWordItem.module.css'
import { LeitnerWordThumbnail } from './LeitnerWordThumbnail.tsx'
import { useWord } from './useWord.ts'
import { wordAddress } from './wordAddress.ts'
import { wordCommands } from './wordCommands.tsx'

interface Props {
  word: Word
  /** That of the box around the word, where the page knows it. */
  boxType?: LeitnerType
  /**
   * A row also tells how far the learning has come; a card leaves that out.
   */
  look: 'row' | 'card'
  /** Its menu leads to the word's page too. */
  hasDetails?: boolean
}

/** A word in a list: how it looks and what it means, and what the user says of it. It leads to the word's page. */
export function LeitnerWordItem({ word: given, boxType, look, hasDetails }: Props) {
  const { address } = usePage()
  // Picks out a single yes or no for this word. While it is yes, a spinner stands in place of the
  // menu, so no further command can be chosen from there.
  const isAwaited = useBloc(locator().words, words => words.isAwaited(given))
  const word = useWord(given)
  // Stands below the hooks, which must run in the same order in each render, also when there is no
  // word left to show.
  if (!word) return null
  const href = wordAddress(address, word)
  // Left undefined without `hasDetails`; the menu then gets no way to open the page, though the
  // word itself still links there.
  const openDetails = hasDetails ? () => void pushRoute(href) : undefined
  return (
    <div className={styles.item} data-look={look}>
      <div className={styles.picture}>
        <LeitnerWordThumbnail word={word} />
      </div>
      <div className={styles.facts}>
        <div className={styles.head}>
          <TapTavikComponent href={href} clip={false} className={styles.link}>
            <span dir="auto" lang="en" className={styles.word} data-private>
              {word.word}
            </span>
          </TapTavikComponent>
          <span className={styles.menu}>
            {isAwaited ? (
              <LoadingWidget radius={8} strokeWidth={2} />
            ) : (
              <CommandMenu commands={() => wordCommands(word, boxType, { openDetails })} />
            )}
          </span>
        </div>
        <p {...cutText(word.translation)} lang="fa" className={styles.translation} data-private>
          {word.translation}
        </p>
        <div className={styles.marks}>
          <DifficultWordButton word={word} />
          {look === 'row' && <LearningState word={word} />}
          <LeitnerIKnewButton word={word} />
        </div>
      </div>
    </div>
  )
}

/** How far the user has come with it. */
function LearningState({ word: { knowledge_status, learning_level: level } }: { word: Word }) {
  const text = useText()
  if (knowledge_status === 'skipped') return <span className={styles.state}>{text('skipped')}</span>
  // A known word shows nothing here, as the button beside it says so already. A word in learning
  // whose level is 0 or absent shows nothing either.
  if (knowledge_status !== 'learning' || !level) return null
  return (
    <span className={styles.state}>
      {text('in_progress')} <span>{text('learning_level', { level })}</span>
    </span>
  )
}
