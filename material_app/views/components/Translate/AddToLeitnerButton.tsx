import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { TutorialGlowWidget } from '../Buttons/TutorialGlowWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { WordBoxAnimationTarget } from '../WordFlight/WordBoxAnimationTarget.ts'
import styles from './AddToLeitnerButton.module.css'

interface Props {
  onTap: () => void
  /** Opens the choice of another box than the film's. */
  onChooseBox?: () => void
  /** Makes room for the text above it. A mouse opens it again. */
  isCollapsed?: boolean
  /** The tutorial is about this very button. */
  isTutorial?: boolean
}

/** Puts the word into a box. From here it flies there. */
export function AddToLeitnerButton({ onTap, onChooseBox, isCollapsed, isTutorial }: Props) {
  const text = useText()
  const { isAdding, hasMeaning } = useBloc(locator().lookedUp, ({ isAddingWord, activeTranslation }) => ({
    isAdding: isAddingWord,
    hasMeaning: Boolean(activeTranslation?.translations.length),
  }))
  const button = (
    <Pressable
      onPress={onTap}
      enabled={hasMeaning}
      isLoading={isAdding}
      semanticLabel={text('add_to_leitner')}
      className={styles.button}
    >
      <span className={styles.content}>
        <CustomAssetPicture asset="ic_add" size={20} />
        <span className={styles.label}>{text('add_to_leitner')}</span>
      </span>
    </Pressable>
  )
  return (
    <span className={styles.row}>
      <span ref={WordBoxAnimationTarget.sourceKey} className={styles.place} data-collapsed={isCollapsed || undefined}>
        {isTutorial ? <TutorialGlowWidget>{button}</TutorialGlowWidget> : button}
      </span>
      {onChooseBox && (
        <Pressable
          onPress={onChooseBox}
          enabled={hasMeaning && !isAdding}
          semanticLabel={text('choose_leitner')}
          className={styles.choose}
        >
          <CustomAssetPicture asset="ic_word_box" size={22} />
        </Pressable>
      )}
    </span>
  )
}
