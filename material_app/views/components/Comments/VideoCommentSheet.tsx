/*
 * Shows the comments on the title that is playing, in a sheet of the player. The media comes from
 * the player's bloc, and its comments from the same hook that the title's page uses. The total in
 * the toolbar is put together from a loaded number and the comments added since. Where the screen
 * is too low for a keyboard beside the list, the input opens a separate sheet instead, and since
 * both share one bloc, the draft is the same in either.
 */
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useCallback, useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { ScrollArea } from '../Pages/ScrollArea.tsx'
import { usePlayer } from '../Player/PlayerContext.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { showAppBottomSheet } from '../Sheets/showAdaptiveDialog.ts'
import { CommentInputComponent } from './CommentInputComponent.tsx'
import { CommentList } from './CommentList.tsx'
import { useCommentsOn } from './Comments.tsx'
import { FullScreenCommentSheet } from './FullScreenCommentSheet.tsx'
import styles from './VideoCommentSheet.module.css'

/** What is said of the title that plays. */
export function VideoCommentSheet() {
  const media = useBloc(usePlayer().media, ({ currentMedia }) => currentMedia)
  // The key remounts the sheet when another title starts, so no local state is carried over. While
  // nothing plays, nothing is drawn.
  return media && <CommentsOnPlayed key={mediaInfo(media).mediaId} media={media} />
}

/** Below this height a keyboard would hide the field of the drawer. */
const lowScreen = 850

function CommentsOnPlayed({ media }: { media: Media }) {
  const text = useText()
  const language = useLanguage()
  const { actions, media: about } = usePlayer()
  const bloc = useCommentsOn(media)
  const { fullHeight } = useScreen()
  const layout = useBloc(actions, ({ layout }) => layout)
  const counted = useBloc(about, ({ commentCount }) => commentCount)
  const added = useBloc(bloc, ({ added }) => added)
  // A loaded total of 12 and 1 added comment give 13. Until the total is known the sum counts as
  // 0, which hides the number instead of showing the added ones alone.
  const count = counted === undefined ? 0 : counted + added
  const isCompact = layout === 'filled'
  // beginCount comes before the request for the total, because the toolbar adds bloc.added to
  // whatever that request brings. Both run again for another bloc.
  useEffect(() => {
    bloc.beginCount()
    void about.loadCommentCount()
  }, [bloc, about])
  // Kept stable because the input has onTap among the dependencies of its effect. It is handed
  // over just for the 'filled' layout below 850 pixels: at 800 the sheet opens, at 850 the user
  // types in place.
  const writeInFront = useCallback(
    () => void showAppBottomSheet(close => <FullScreenCommentSheet bloc={bloc} onClose={close} />),
    [bloc],
  )
  return (
    <div className={styles.sheet} data-drawer={hasDrawer(layout) || undefined}>
      <SheetToolbar
        title={text('comments')}
        trailing={count > 0 && <span className={styles.count}>{digits(count, language)}</span>}
        onClose={() => actions.closeMediaSheet()}
      />
      <div className={styles.list}>
        <ScrollArea>
          <CommentList bloc={bloc} isCompact={isCompact} />
        </ScrollArea>
      </div>
      <div className={styles.input}>
        <CommentInputComponent
          bloc={bloc}
          isCompact={isCompact}
          onTap={layout === 'filled' && fullHeight < lowScreen ? writeInFront : undefined}
        />
      </div>
    </div>
  )
}
