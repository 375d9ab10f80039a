/*
 * Shows what is known of the word in NewWordBloc as titled sections, or a notice with a retry in
 * their place. Each section gets one list and a function that draws an item of it, so that the
 * layout is shared while the facts may look different.
 */
import type { NewWordBloc } from 'material_app/blocs/learning/NewWordBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ListTrouble } from '../../components/Lists/ListTrouble.tsx'
import { Bar } from '../../components/Skeletons/pieces.tsx'
import { WordExampleItem } from '../../components/Words/WordExampleItem.tsx'
import { WordTypeItem } from '../../components/Words/WordTypeItem.tsx'
import styles from './LeitnerAddWordPage.module.css'

/** What the dictionary says of the new word. While another word is asked for, it stays in its place. */
export function KnownOfWord({ bloc }: { bloc: NewWordBloc }) {
  const text = useText()
  // While loading is true, known may still hold the facts of the previous word; they stay visible,
  // and only aria-busy tells of the wait.
  const { known, loading, trouble } = useBloc(bloc, ({ known, loading, trouble }) => ({ known, loading, trouble }))
  // Trouble goes before facts: even if some are known, the notice replaces them until the bloc
  // clears it.
  if (trouble) return <ListTrouble trouble={trouble} onRetry={() => void bloc.loadWordDetails()} />
  // As long as known is undefined, so is each list, and every section stands with its title and a
  // bar.
  return (
    <div aria-busy={loading} className={styles.known} data-private="letters">
      <Section title={text('definition_of_word')} items={known?.definitions}>
        {definition => definition}
      </Section>
      <Section title={text('synonym_of_distinguish')} items={known?.synonyms}>
        {synonym => synonym}
      </Section>
      <Section title={text('antonyms_and_near_antonyms')} items={known?.antonyms}>
        {antonym => antonym}
      </Section>
      <Section title={text('different_types_of_the_word')} items={known?.types}>
        {type => <WordTypeItem type={type} />}
      </Section>
      <Section title={text('examples')} items={known?.examples}>
        {(example, index) => (
          <WordExampleItem index={index} example={example} word={known?.word ?? ''} showTranslation isOnCard />
        )}
      </Section>
    </div>
  )
}

/**
 * Absent and empty lists differ. For undefined the test undefined !== 0 holds, so title and bar
 * appear; for [] it is 0 !== 0, and the false that comes out draws nothing.
 */
interface SectionProps<T> {
  title: string
  /** Absent while they are still to come. */
  items: readonly T[] | undefined
  /**
   * Called once for each item, with an index that counts from 0.
   */
  children: (item: T, index: number) => ReactNode
}

/** Nothing without items. */
const Section = <T,>({ title, items, children }: SectionProps<T>) =>
  items?.length !== 0 && (
    <section className={styles.section}>
      <h2 className={styles.title}>{title}</h2>
      {!items && <Bar height={48} />}
      {items?.map((item, index) => (
        <div
          // biome-ignore lint/suspicious/noArrayIndexKey: they change all at once
          key={index}
          lang="en"
          dir="ltr"
          className={styles.fact}
        >
          {children(item, index)}
        </div>
      ))}
    </section>
  )
