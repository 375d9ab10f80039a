import type { LeitnerWordBloc, WordFilter } from 'material_app/blocs/learning/LeitnerWordBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import styles from './LeitnerWordListPage.module.css'

/** What the user can change between, by the texts that name it. */
export const wordTypes = {
  difficult_word: { is_difficult: true },
  learned_word: { status: 'knew' },
} as const satisfies Readonly<Record<string, WordFilter>>

const names = Object.keys(wordTypes) as (keyof typeof wordTypes)[]

export function WordTypeFilter({ words }: { words: LeitnerWordBloc }) {
  const text = useText()
  const shown = useBloc(words, ({ question }) => 'filter' in question && question.filter)
  return (
    <div className={styles.types}>
      {names.map(name => (
        <Pressable
          key={name}
          onPress={() => shown === wordTypes[name] || words.choose({ filter: wordTypes[name] })}
          isSelected={shown === wordTypes[name]}
          className={styles.type}
        >
          {text(name)}
        </Pressable>
      ))}
    </div>
  )
}
