/*
 * Offers a button for each entry of wordTypes. That table is the single source: its keys give the
 * type, the order and the texts of the buttons, and its values are the filters that the list page
 * hands to its bloc.
 */
import type { WordFilter } from 'material_app/blocs/learning/LeitnerWordBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import styles from './LeitnerWordListPage.module.css'

/** What the user can change between, by the texts that name it. */
export const wordTypes = {
  difficult_word: { is_difficult: true },
  learned_word: { status: 'knew' },
} as const satisfies Readonly<Record<string, WordFilter>>

export type WordType = keyof typeof wordTypes
/**
 * Object.keys is typed as string[], hence the cast. The order is that of the table.
 */
const names = Object.keys(wordTypes) as WordType[]

interface Props {
  shown: WordType
  /**
   * Not called for a press on the type that is already shown.
   */
  onChosen: (type: WordType) => void
}

export function WordTypeFilter({ shown, onChosen }: Props) {
  const text = useText()
  return (
    <div className={styles.types}>
      {names.map(name => (
        <Pressable
          key={name}
          onPress={() => shown === name || onChosen(name)}
          isSelected={shown === name}
          className={styles.type}
        >
          {text(name)}
        </Pressable>
      ))}
    </div>
  )
}
