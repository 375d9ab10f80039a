import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useCallback } from 'react'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { Word } from 'shared/models/Word.ts'
import { WindowedList } from '../Pages/WindowedList.tsx'
import { ActionRowSkeleton } from '../Skeletons/rowSkeletons.tsx'
import { ThreeLineTileSkeleton } from '../Skeletons/tileSkeletons.tsx'
import { useIsGrid } from '../Tiles/useIsGrid.ts'
import { LeitnerWordItem } from './LeitnerWordItem.tsx'
import styles from './WordItems.module.css'

interface Props {
  words: readonly Word[]
  /** The box that they are in, where it is one: the words of the user's own boxes can be moved and deleted. */
  box?: Leitner
  /** Each menu leads to the word's page too. */
  hasDetails?: boolean
}

/** Words as rows or as cards, as the user wants all lists. */
export function WordItems({ words, box, hasDetails }: Props) {
  const text = useText()
  const { look, columns } = useWordLayout()
  // Not the box itself, which is read anew whenever one of its words changes.
  const boxType = box?.type
  const draw = useCallback(
    (word: Word) => <LeitnerWordItem word={word} boxType={boxType} look={look} hasDetails={hasDetails} />,
    [boxType, look, hasDetails],
  )
  return (
    <div className={styles.words}>
      <WindowedList items={words} itemKey={idOf} columns={columns} gap={16} label={text('words')}>
        {draw}
      </WindowedList>
    </div>
  )
}

/** Where words will be. */
export function WordPlaces({ count }: { count: number }) {
  const { look, columns } = useWordLayout()
  const Place = look === 'row' ? ActionRowSkeleton : ThreeLineTileSkeleton
  return (
    <div aria-busy className={styles.places} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {Array.from({ length: Math.ceil(count / columns) * columns }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are nothing but places
        <Place key={place} />
      ))}
    </div>
  )
}

const idOf = ({ id = 0 }: Word) => id

function useWordLayout() {
  const isPhone = useScreen().kind === 'mobile'
  const isGrid = useIsGrid()
  return isGrid ? ({ look: 'card', columns: isPhone ? 2 : 3 } as const) : ({ look: 'row', columns: 1 } as const)
}
