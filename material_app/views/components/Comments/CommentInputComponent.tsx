/*
 * Draws the row in which a comment or an answer is typed and sent. The draft, the comment being
 * answered and the sending state live in the CommentBloc, so each input given the same bloc shows
 * the same text. Aiming at a comment elsewhere raises timesAimed, and the effect here turns that
 * into focus, or into a call of onTap when the typing happens in another place. The send button
 * goes through the local send, which tells the owner first and puts the keyboard away afterwards.
 */
import type { CommentBloc } from 'material_app/blocs/social/CommentBloc.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useRef } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { endTyping } from '../Fields/keyboards.ts'
import { TextFieldComponent } from '../Fields/TextFieldComponent.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { UserAvatar } from '../Pictures/UserAvatar.tsx'
import styles from './CommentInputComponent.module.css'

interface Props {
  bloc: CommentBloc
  isCompact?: boolean
  autofocus?: boolean
  /** The text is typed elsewhere: a press leads there. */
  onTap?: () => void
  onSend?: () => void
}

/** Where a comment is written, or the answer to one. */
export function CommentInputComponent({ bloc, isCompact, autofocus, onTap, onSend }: Props) {
  const text = useText()
  const whole = useRef<HTMLDivElement>(null)
  const field = useRef<HTMLTextAreaElement>(null)
  const { draft, replyTarget, timesAimed, isSending, isSent } = useBloc(
    bloc,
    ({ draft, replyTarget, timesAimed, isSending, isSent }) => ({ draft, replyTarget, timesAimed, isSending, isSent }),
  )
  // Holds sending back during the first load of the list, but not while further pages are fetched.
  const isLoading = useBloc(bloc.list, ({ loading, isLoadingMore }) => loading && !isLoadingMore)
  // Starts at the value found on mounting, so an earlier aim does not grab the focus: mounted at
  // 3, the field waits for 4.
  const aimed = useRef(timesAimed)
  useEffect(() => {
    // The effect also runs again when onTap changes its identity, which must not count as a new
    // aim.
    if (timesAimed === aimed.current) return
    aimed.current = timesAimed
    if (onTap) return onTap()
    field.current?.focus()
    // Above the field stands who is answered.
    whole.current?.scrollIntoView({ block: 'nearest' })
  }, [timesAimed, onTap])
  const { username, fullname } = replyTarget?.user ?? {}
  const name = `@${username || fullname || text('reply')}`
  const send = async () => {
    // Runs before the answer is awaited, so a sheet that closes on onSend goes away at once.
    onSend?.()
    await bloc.send()
    // Meanwhile the user may have begun another one.
    if (bloc.draft || bloc.replyTarget) return
    if (field.current) endTyping(field.current)
  }
  return (
    <div ref={whole} className={styles.input}>
      <VisuallyHidden role="status">{isSent && text('comment_sent')}</VisuallyHidden>
      {replyTarget && (
        <Pressable onPress={() => bloc.aimAt(undefined)} semanticLabel={text('cancel_reply')} className={styles.target}>
          <bdi {...cutText(name)} className={styles.name} data-private>
            {name}
          </bdi>
          <CustomAssetPicture asset="ic_clear" size={16} />
        </Pressable>
      )}
      <div className={styles.row}>
        <UserAvatar radius={isCompact ? 16 : 20} />
        <TextFieldComponent
          ref={field}
          hint={text(replyTarget ? 'add_a_reply' : 'add_a_comment')}
          value={draft}
          onChanged={draft => bloc.setDraft(draft)}
          maxLines={5}
          minHeight={44}
          autofocus={autofocus}
          enabled={!onTap}
          onTap={onTap}
        />
        <Pressable
          onPress={() => void send()}
          enabled={trimmed(draft) !== '' && !isLoading}
          isLoading={isSending}
          loadingWidget={<LoadingWidget radius={9} strokeWidth={2} color="currentColor" />}
          semanticLabel={text('send')}
          className={styles.send}
        >
          <CustomAssetPicture asset="ic_send" size={20} />
        </Pressable>
      </div>
    </div>
  )
}
