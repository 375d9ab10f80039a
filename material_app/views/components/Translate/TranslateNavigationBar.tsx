/*
 * Shows the previous and the next word on either side of two buttons that step between them. The
 * words come from the lookedUp bloc, and the buttons only ask it to move: the bar changes once the
 * bloc reports new neighbours. Each button is described by the word it leads to, through ids built
 * from one useId, and is disabled where there is none.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useId } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './TranslateNavigationBar.module.css'

/** Between the words that were opened from one another. */
export function TranslateNavigationBar() {
  const text = useText()
  const { lookedUp } = locator()
  const { previous, next } = useBloc(lookedUp, ({ previousWord, nextWord }) => ({
    previous: previousWord,
    next: nextWord,
  }))
  // Has to stand before the early return, since React needs the same hooks in the same order at
  // every render.
  const id = useId()
  // With a neighbour on one side only, the bar stays and just the other button is disabled.
  if (previous === undefined && next === undefined) return null
  return (
    <nav className={styles.bar}>
      <span key={previous} id={`${id}-previous`} dir="auto" lang="en" className={styles.word}>
        {previous}
      </span>
      <Pressable
        onPress={() => void lookedUp.showPreviousWord()}
        enabled={previous !== undefined}
        semanticLabel={text('previous_word')}
        describedBy={`${id}-previous`}
        className={styles.button}
      >
        <CustomAssetPicture asset="ic_back" size={16} />
      </Pressable>
      <Pressable
        onPress={() => void lookedUp.showNextWord()}
        enabled={next !== undefined}
        semanticLabel={text('next_word')}
        describedBy={`${id}-next`}
        className={styles.button}
      >
        <span className={styles.ahead}>
          <CustomAssetPicture asset="ic_back" size={16} />
        </span>
      </Pressable>
      <span key={`next ${next}`} id={`${id}-next`} dir="auto" lang="en" className={styles.word}>
        {next}
      </span>
    </nav>
  )
}
