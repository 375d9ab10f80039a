import type { RecentlyPlayedBloc } from '../../../blocs/RecentlyPlayedBloc.ts'
import { isBuilt } from '../../../router/navigation.ts'
import { usePage } from '../../../router/PageHost.tsx'
import type { PageProps } from '../../../router/PageRoute.ts'
import { useText } from '../../../utils/texts.ts'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { RecentlyPlayedListWidget } from './RecentlyPlayedListWidget.tsx'
import styles from './RecentlyPlayedPage.module.css'
import { recentlyPlayedAddress } from './recentlyPlayedAddress.ts'

export default function RecentlyPlayedPage({
  blocs: { recent },
}: PageProps<undefined, { recent: RecentlyPlayedBloc }>) {
  const text = useText()
  const { address } = usePage()
  return (
    <ListPage title={text('recently_played')} list={recent} empty={text('empty_recently_played_txt')}>
      {items => (
        <div className={styles.list}>
          <WindowedList items={items} itemKey={recent.keyOf} gap={16}>
            {item => {
              const href = recentlyPlayedAddress(address, item)
              return <RecentlyPlayedListWidget item={item} href={href && isBuilt(href) ? href : undefined} />
            }}
          </WindowedList>
        </div>
      )}
    </ListPage>
  )
}
