/*
 * Shows the play queue, scrolled to the playing title when the sheet opens, and plays the item
 * that is tapped. The queue loads when the sheet mounts; once items arrive, an effect scrolls to
 * the title and notes the sheet's id on the queue. As the queue outlives this view, the note
 * prevents a second jump within the same sheet.
 */
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useCallback, useEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import { ListTrouble } from '../Lists/ListTrouble.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { ScrollArea } from '../Pages/ScrollArea.tsx'
import { WindowedList, type WindowedListHandle } from '../Pages/WindowedList.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import styles from './MediaQueueSheet.module.css'
import { usePlayer } from './PlayerContext.ts'
import { QueueItem } from './QueueItem.tsx'

const idOf = ({ id = 0 }: PlayQueueItem) => id

/** What plays before and after the title. */
export function MediaQueueSheet() {
  const text = useText()
  const player = usePlayer()
  const { queue, actions } = player
  const isDrawer = useBloc(actions, ({ layout }) => hasDrawer(layout))
  const items = useBloc(queue, ({ items }) => items)
  // Items that are already there stay visible during a new load; the same goes for trouble below.
  const isWaiting = useBloc(queue, ({ items, loading }) => loading && !items.length)
  const trouble = useBloc(queue, ({ items, trouble }) => (items.length ? undefined : trouble))
  const load = () => void queue.load(player.argument, { isFresh: true })
  // The argument is read when the load starts. A change of it alone loads nothing.
  useEffect(load, [queue, player])
  const list = useRef<WindowedListHandle>(null)
  useEffect(() => {
    // The result is -1 until the title is among the items. Nothing is noted then, so the effect
    // tries again when the items change.
    const playing = items.findIndex(({ id }) => id === player.argument.id)
    // A turned phone builds the sheet anew, which then goes back to where it was.
    if (playing < 0 || queue.shownIn === actions.mediaSheetId) return
    queue.shownIn = actions.mediaSheetId
    list.current?.show(playing)
  }, [items, queue, actions, player])
  // Stays the same function between renders, so the list isn't handed a new one each time.
  const draw = useCallback(
    (item: PlayQueueItem, index: number) => {
      const play = () => {
        void player.playQueueItem(item)
        // Full screen is left first; otherwise the sheets close to show the film, except in the
        // desktop layout, where the queue stays open.
        if (actions.isFullScreen) actions.exitFullScreen()
        else if (actions.layout !== 'desktop') actions.closeAllSheets()
      }
      return <QueueItem item={item} index={index} onTap={play} />
    },
    [player, actions],
  )
  return (
    <div className={styles.sheet} data-drawer={isDrawer || undefined}>
      <SheetToolbar title={text('current_playlist')} onClose={() => actions.closeMediaSheet()} />
      {isWaiting ? (
        <LoadingWidget />
      ) : trouble ? (
        <ListTrouble trouble={trouble} onRetry={load} />
      ) : (
        <ScrollArea>
          <WindowedList ref={list} items={items} itemKey={idOf} gap={8}>
            {draw}
          </WindowedList>
        </ScrollArea>
      )}
    </div>
  )
}
