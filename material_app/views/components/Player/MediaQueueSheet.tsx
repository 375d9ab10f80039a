import { useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import { ListTrouble } from '../Lists/ListTrouble.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import styles from './MediaQueueSheet.module.css'
import { usePlayer } from './PlayerContext.ts'
import { QueueItem } from './QueueItem.tsx'

/** What plays before and after the title. */
export function MediaQueueSheet() {
  const text = useText()
  const player = usePlayer()
  const { queue, media, actions } = player
  const items = useBloc(queue, ({ items }) => items)
  const isWaiting = useBloc(queue, ({ items, loading }) => loading && !items.length)
  const trouble = useBloc(queue, ({ items, trouble }) => (items.length ? undefined : trouble))
  const currentId = useBloc(media, () => player.argument.id)
  const load = () => void queue.load(player.argument, { isFresh: true })
  useEffect(load, [queue, player])
  const play = (item: PlayQueueItem) => {
    void player.playQueueItem(item)
    if (actions.isFullScreen) actions.exitFullScreen()
    else if (actions.layout !== 'desktop') actions.closeAllSheets()
  }
  return (
    <>
      <SheetToolbar title={text('current_playlist')} onClose={() => actions.closeMediaSheet()} />
      {isWaiting ? (
        <LoadingWidget />
      ) : trouble ? (
        <ListTrouble trouble={trouble} onRetry={load} />
      ) : (
        <ol className={styles.queue}>
          {items.map((item, index) => (
            <li key={item.id}>
              <QueueItem item={item} index={index} isCurrent={item.id === currentId} onTap={() => play(item)} />
            </li>
          ))}
        </ol>
      )}
    </>
  )
}
