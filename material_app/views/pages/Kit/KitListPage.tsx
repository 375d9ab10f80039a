/*
 * Tries out a long list with search, refresh and loading at its end. The rows are mere numbers,
 * from which Film derives title, colour and text; the search narrows what is loaded, and the
 * result is drawn either windowed or all at once.
 */
import { useState } from 'react'
import { pause } from 'shared/utils/pause.ts'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { AppSearchBar } from '../../components/Fields/AppSearchBar.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './KitListPage.module.css'

export interface KitListArgs {
  /** How many rows it begins with. */
  readonly count: number
  /** All of them exist at once, to see what the windowed list saves. */
  readonly isPlain: boolean
}

/**
 * Counts from zero: 3 gives 0, 1 and 2.
 */
const rowsUpTo = (count: number) => Array.from({ length: count }, (_, index) => index)
const titleOf = (row: number) => `قطار شب، بخش ${row + 1}`
/**
 * Takes the place of a server's answer, so that the waiting can be seen.
 */
const answer = () => pause(600)

/** A page with a long list, which loads further rows up to 100. */
export default function KitListPage({ args: { count, isPlain } }: { args: KitListArgs }) {
  const [rows, setRows] = useState(() => rowsUpTo(count))
  const [query, setQuery] = useState('')
  // An empty query is part of any title and so keeps all rows.
  const found = rows.filter(row => titleOf(row).includes(query))
  // The limit is checked before the step of 20, so 90 rows still become 110, and then it ends.
  const loadMore = async () => {
    if (rows.length >= 100) return
    await answer()
    setRows(rowsUpTo(rows.length + 20))
  }
  // Drops what was loaded later, but keeps the query.
  const refresh = async () => {
    await answer()
    setRows(rowsUpTo(count))
  }
  return (
    <SliverPage title="یک فهرست بلند" itemCount={found.length} onLoadMore={loadMore} onRefresh={refresh}>
      <AppSearchBar onFinalSearchTextChange={setQuery} />
      {isPlain ? (
        found.map(row => <Film key={row} row={row} />)
      ) : (
        <WindowedList items={found} itemKey={row => row}>
          {row => <Film row={row} />}
        </WindowedList>
      )}
    </SliverPage>
  )
}

/**
 * The hue moves on by 47 degrees, so neighbours differ clearly: row 8 gives 376, which wraps to
 * 16. One to three sentences make the rows unequal in height, which the windowed list has to cope
 * with.
 */
const Film = ({ row }: { row: number }) => (
  <article className={styles.film}>
    <div className={styles.picture} style={{ background: `hsl(${(row * 47) % 360} 40% 55%)` }} />
    <TapTavikComponent href={`/kit/list?count=${row + 20}`} className={styles.text}>
      <span>
        <strong>{titleOf(row)}</strong>
        <br />
        {'A young man travels to the sea. '.repeat(1 + (row % 3))}
      </span>
    </TapTavikComponent>
    <AppIconButton icon={<CustomAssetPicture asset="ic_share" />} semanticLabel="Share" onPressed={() => undefined} />
  </article>
)
