/*
 * Shows the comments held by a CommentBloc as a windowed list. PagedPart follows bloc.list and
 * chooses between placeholders, the empty text and the loaded items, which WindowedList then draws
 * one by one as CommentItem. The same bloc goes down to each item, so replies, reactions and
 * deletions act on the one that owns the list.
 */
import type { CommentBloc } from 'material_app/blocs/social/CommentBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useCallback } from 'react'
import type { Comment } from 'shared/models/Comment.ts'
import { PagedPart } from '../Lists/PagedPart.tsx'
import { WindowedList } from '../Pages/WindowedList.tsx'
import { Bar } from '../Skeletons/pieces.tsx'
import { CommentItem } from './CommentItem.tsx'
import styles from './CommentList.module.css'

/** All that is said of a media, the newest first. */
export function CommentList({ bloc, isCompact }: { bloc: CommentBloc; isCompact?: boolean }) {
  const text = useText()
  // Stays the same function between renders until the bloc or the compactness changes.
  const draw = useCallback(
    (comment: Comment) => <CommentItem bloc={bloc} comment={comment} isCompact={isCompact} />,
    [bloc, isCompact],
  )
  return (
    <PagedPart
      list={bloc.list}
      waiting={<CommentsToCome />}
      waitingForMore={<CommentsToCome />}
      empty={<p className={styles.empty}>{text('no_comment_added')}</p>}
    >
      {comments => (
        <WindowedList items={comments} itemKey={bloc.list.keyOf} gap={24} label={text('comments')}>
          {draw}
        </WindowedList>
      )}
    </PagedPart>
  )
}

/**
 * Three grey rows stand in for the first page as well as for further ones. They carry no
 * information and are therefore hidden from screen readers.
 */
const CommentsToCome = () => (
  <div aria-hidden="true" className={styles.waiting}>
    {[0, 1, 2].map(row => (
      <div key={row} className={styles.row}>
        <span className={styles.avatar} />
        <div className={styles.lines}>
          <Bar width="120px" height={20} />
          <Bar />
          <Bar width="70%" />
        </div>
      </div>
    ))}
  </div>
)
