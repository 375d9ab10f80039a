/*
 * Draws a comment, its answers and what can be done with each: react, reply, delete and report.
 * CommentItem takes the thread of a comment from the CommentBloc, lists the loaded answers and
 * offers the next page. It hands these as children to SingleComment, which draws the comment
 * itself and is used again for each answer. The words and counts on show come from the shared
 * comments store, so a change made there reaches the item without the list being read again.
 * Reactions and CommentActions keep just the passing state of their own buttons.
 */
import type { CommentBloc, Reaction } from 'material_app/blocs/social/CommentBloc.ts'
import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import { cutText, sideOfText } from 'material_app/utils/textDirection.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { use, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Comment } from 'shared/models/Comment.ts'
import { toDate } from 'shared/models/fields.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { ToggleButton } from '../Buttons/ToggleButton.tsx'
import { ListTrouble } from '../Lists/ListTrouble.tsx'
import { type Command, CommandMenu } from '../Menus/CommandMenu.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { PersonAvatar } from '../Pictures/UserAvatar.tsx'
import { PlayerContext } from '../Player/PlayerContext.ts'
import { EmojiText } from '../Texts/EmojiText.tsx'
import { FoldedText } from '../Texts/FoldedText.tsx'
import { useRelativeTime } from '../Texts/useRelativeTime.ts'
import { WrittenLines } from '../Texts/WrittenLines.tsx'
import styles from './CommentItem.module.css'

const emoji =
  /[\u{1F600}-\u{1F64F}\u{1F300}-\u{1F5FF}\u{1F680}-\u{1F6FF}\u{1F1E6}-\u{1F1FF}\u{2600}-\u{27BF}\u{1F900}-\u{1F9FF}\u{1F018}-\u{1F093}]/u

export interface CommentProps {
  bloc: CommentBloc
  comment: Comment
  /** Beside the picture of a phone on its side there is little room. */
  isCompact?: boolean
}

/** A comment with its answers. */
export function CommentItem({ bloc, comment, isCompact }: CommentProps) {
  const text = useText()
  const thread = bloc.threadOf(comment)
  const { items, isComplete, loading, trouble } = useBloc(
    thread.replies,
    ({ items, isComplete, loading, trouble }) => ({ items, isComplete, loading, trouble }),
  )
  // The count is read from the thread, not from the comment, and may be undefined as long as the
  // total is unknown.
  const count = useBloc(thread, ({ replyCount }) => replyCount)
  // With a count of 3 and 1 answer loaded there is more; with 3 loaded there is not. An unknown
  // count keeps the button until the list says that it is complete.
  const hasMore = !isComplete && (count === undefined || count > items.length)
  // Serves both the button and the retry after trouble. While a retry is loading, the button with
  // its loading state takes the place of the trouble.
  const loadMore = () => void thread.replies.loadNext()
  return (
    <SingleComment bloc={bloc} comment={comment} isCompact={isCompact} replyCount={count}>
      {items.length > 0 && (
        <ul className={styles.replies}>
          {items.map(reply => (
            <li key={reply.id}>
              <SingleComment bloc={bloc} comment={reply} isCompact={isCompact} thread={comment} replyCount={0} />
            </li>
          ))}
        </ul>
      )}
      {hasMore &&
        (trouble && !loading ? (
          <ListTrouble trouble={trouble} onRetry={loadMore} />
        ) : (
          <TapTavikComponent
            onTap={loadMore}
            isLoading={loading}
            color="var(--hint)"
            borderRadius={8}
            className={styles.more}
          >
            {text('view_more_replies')}
          </TapTavikComponent>
        ))}
    </SingleComment>
  )
}

interface SingleProps extends CommentProps {
  /** Absent: there are some, but nobody says how many. */
  replyCount: number | undefined
  /** The comment that this one answers. */
  thread?: Comment
  /**
   * The list of answers and the way to more of them, drawn inside the content column of the
   * comment.
   */
  children?: React.ReactNode
}

/**
 * Draws one comment, whether it starts a thread or answers one. Replying to an answer aims at the
 * comment that started the thread, so threads stay one level deep. The picture has a radius of 28,
 * or 20 in an answer, and compact layouts take 0.8 of that: an answer then gets 16. An undefined
 * replyCount still marks the picture as answered but prints no number; 0 does neither.
 */
function SingleComment({ bloc, comment: read, isCompact, replyCount, thread, children }: SingleProps) {
  const text = useText()
  const { id = 0, created_at, is_published } = read
  // `read` is the comment as the list holds it, and the store is asked for its latest state. What
  // follows uses that state, apart from the date and the pending mark, which are taken from
  // `read`.
  const comment = useBloc(locator().comments, comments => comments.latest(id, read))
  const date = useRelativeTime(created_at ? toDate(created_at) : undefined)
  // Stands below the hooks, which have to run in the same order on each render. When the store has
  // nothing to show for the comment, its answers disappear with it.
  if (!comment) return null
  const { username, fullname, avatar } = comment.user ?? {}
  // `||` rather than `??`, so an empty name also falls through to the next choice.
  const name = fullname || username || text('tavik_user')
  const words = comment.comment ?? ''
  return (
    <article className={styles.comment} data-compact={isCompact || undefined} data-private aria-label={name}>
      <span className={styles.avatar} data-answered={replyCount !== 0 || undefined}>
        <PersonAvatar
          url={avatar?.url}
          name={username ?? fullname ?? ''}
          radius={(thread ? 20 : 28) * (isCompact ? 0.8 : 1)}
        />
      </span>
      <div className={styles.content}>
        <header className={styles.head}>
          <span className={styles.author}>
            <bdi {...cutText(name)} className={styles.name}>
              {name}
            </bdi>
            {username && fullname && (
              <span dir="ltr" className={styles.fine}>
                @{username}
              </span>
            )}
          </span>
          <span className={styles.fine}>
            {[date, is_published === false && text('pending')].filter(Boolean).join(' · ')}
          </span>
          <CommentActions bloc={bloc} comment={comment} />
        </header>
        <FoldedText lines={8} {...cutText(words)} dir={sideOfText(words)} className={styles.text}>
          <WrittenLines text={words} draw={line => <EmojiText text={line} emojiPattern={emoji} />} />
        </FoldedText>
        <div className={styles.actions}>
          <Reactions bloc={bloc} comment={comment} />
          <span className={styles.reply}>
            {replyCount ? <span className={styles.fine}>{text('x_replies', { count: replyCount })} · </span> : null}
            <TapTavikComponent onTap={() => bloc.aimAt(thread ?? read)} color="var(--accent)" padding="4px 0">
              {text('reply')}
            </TapTavikComponent>
          </span>
        </div>
        {children}
      </div>
    </article>
  )
}

/**
 * The like and dislike buttons of a comment. Waiting is known to the shared store by the comment's
 * id, while `pressed` remembers which of the two buttons was used here, so that one alone shows
 * the loading state.
 */
function Reactions({ bloc, comment }: { bloc: CommentBloc; comment: Comment }) {
  const text = useText()
  const language = useLanguage()
  // Not cleared afterwards; it has an effect only together with isWaiting.
  const [pressed, setPressed] = useState<Reaction>()
  const isWaiting = useBloc(locator().comments, comments => comments.isWaiting(comment.id ?? 0))
  const button = (reaction: Reaction, count = 0) => {
    const [icon, name] = reaction === 'liked' ? (['ic_like', 'like'] as const) : (['ic_dislike', 'dislike'] as const)
    // A count of 0 or an absent one leaves the label empty instead of showing a zero. The spoken
    // label is trimmed for the same reason, as it would otherwise end in a space.
    const label = count > 0 ? digits(count, language) : ''
    return (
      <ToggleButton
        icon={<CustomAssetPicture asset={icon} size={16} />}
        label={label}
        semanticLabel={`${text(name)} ${label}`.trim()}
        isSelected={comment.like_status === reaction}
        isLoading={isWaiting && pressed === reaction}
        onTap={() => {
          // One reaction at a time: while the comment waits, a press on either button does
          // nothing.
          if (isWaiting) return
          setPressed(reaction)
          void bloc.react(comment, reaction)
        }}
      />
    )
  }
  return (
    <>
      {button('liked', comment.like_count)}
      {button('disliked', comment.dislike_count)}
    </>
  )
}

/**
 * The menu of a comment. Reporting is offered to everybody, deleting to the author of the comment.
 */
function CommentActions({ bloc, comment }: { bloc: CommentBloc; comment: Comment }) {
  const player = use(PlayerContext)
  const userId = useBloc(locator().user, ({ user }) => user?.id)
  const [isDeleting, setDeleting] = useState(false)
  const remove = async () => {
    setDeleting(true)
    await bloc.delete(comment)
    setDeleting(false)
  }
  const report = () => {
    // There may be no player around the comment, for example on a title's page; where there is
    // one, it pauses before the report opens.
    player?.controller.pause()
    void features.report({ type: 'comment', id: String(comment.id ?? 0) }, 'commentItemMenu')
  }
  const commands: readonly Command[] = [
    ...(userId !== undefined && userId === comment.user?.id
      ? [{ name: 'delete', icon: 'ic_delete', label: 'delete', run: () => void remove() } as const]
      : []),
    { name: 'report', icon: 'ic_report', label: 'report', run: report },
  ]
  return (
    <span className={styles.menu}>
      <CommandMenu commands={() => commands} isLoading={isDeleting} />
    </span>
  )
}
