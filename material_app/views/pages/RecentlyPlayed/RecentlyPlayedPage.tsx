/*
 * Shows what the user has watched in a windowed list. One RecentlyPlayedBloc, held by usePageBloc,
 * fills the page and names the rows. It is read again when the language changes and when useReturn
 * calls back.
 */
import { RecentlyPlayedBloc } from 'material_app/blocs/lists/RecentlyPlayedBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import type { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { useReturn } from '../../components/Lists/useReturn.ts'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { RecentlyPlayedListWidget } from './RecentlyPlayedListWidget.tsx'
import styles from './RecentlyPlayedPage.module.css'

/**
 * Stands outside the component so that WindowedList gets the same function at each rendering.
 */
const draw = (item: RecentlyPlayed) => <RecentlyPlayedListWidget item={item} />

export default function RecentlyPlayedPage() {
  const text = useText()
  const recent = usePageBloc(() => new RecentlyPlayedBloc())
  useLanguageChange(() => void recent.refresh())
  useReturn(() => void recent.refresh())
  // `keyOf` is handed over apart from its bloc, so it has to work without being called on it.
  return (
    <ListPage title={text('recently_played')} list={recent} empty={text('empty_recently_played_txt')}>
      {items => (
        <div className={styles.list}>
          <WindowedList items={items} itemKey={recent.keyOf} gap={16}>
            {draw}
          </WindowedList>
        </div>
      )}
    </ListPage>
  )
}
