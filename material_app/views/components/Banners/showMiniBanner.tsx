import type { MiniBanner } from 'material_app/models/MiniBanner.ts'
import { downloadTab } from 'material_app/router/entries.ts'
import { isPlayerRouteActive, pageStack } from 'material_app/router/navigation.ts'
import { openBoxes } from 'material_app/router/openPages.ts'
import { locator } from 'material_app/start/locator.ts'
import { type TextKey, translate } from 'material_app/utils/texts.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { Word } from 'shared/models/Word.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './Banners.module.css'

/** Takes the place of the banner that is shown, if any. Made anew, it has all of its time even when it is shown again. */
export const showMiniBanner = (banner: MiniBanner): void => locator().banners.showMiniBanner({ ...banner })

export const dismissMiniBanner = (): void => locator().banners.hideMiniBanner()

const TextAction = ({ label, onTap }: { label: TextKey; onTap: () => void }) => (
  <TapTavikComponent onTap={onTap} color="#181a20" borderRadius={8}>
    <span className={styles.textAction}>{translate(label)}</span>
  </TapTavikComponent>
)

/** For the end of a banner. */
const undoLabel = (label: TextKey) => (
  <span className={styles.undo}>
    <CustomAssetPicture asset="ic_undo" />
    {translate(label)}
  </span>
)

/** Hides the banner first: what an action leads to may show another one. */
export const thenDismissed = (act: () => unknown) => () => {
  dismissMiniBanner()
  act()
}

const viewDownloads = thenDismissed(async () => {
  // Closes the player, and first the drawer and full screen that may lie over it.
  if (isPlayerRouteActive()) for (const _ of ['player', ...pageStack().top.overlays]) await pageStack().back()
  await locator().root.openTab(downloadTab)
})

/** Something happened to a download: leads to the downloads. The message is the key of a text, or a text itself. */
export const showViewMiniBanner = (message: string): void =>
  showMiniBanner({
    content: translate(message as TextKey),
    stacked: true,
    actions: <TextAction label="view" onTap={viewDownloads} />,
  })

export const showDownloadStartedBanner = (cancelDownload: () => void): void =>
  showMiniBanner({
    content: translate('downloading_video_started'),
    stacked: true,
    actions: (
      <>
        <TextAction label="view" onTap={viewDownloads} />
        <TextAction label="cancel_download" onTap={thenDismissed(cancelDownload)} />
      </>
    ),
  })

export const showDownloadFileNotFoundBanner = (): void =>
  showMiniBanner({ content: translate('download_file_not_found'), stacked: true })

export const showOfflineModeBanner = (): void => showMiniBanner({ content: translate('offline_mode_error_text') })

/** A part of the app can't be had. Loaded anew, the app may be a newer release. */
export const showReloadBanner = (): void =>
  showMiniBanner({
    content: translate('part_not_loaded'),
    stacked: true,
    actions: <TextAction label="reload" onTap={() => location.reload()} />,
    duration: 10_000,
  })

export const showWebMailBanner = (openWebMail: () => void): void =>
  showMiniBanner({
    content: translate('no_mail_program'),
    stacked: true,
    actions: <TextAction label="write_email" onTap={thenDismissed(openWebMail)} />,
    duration: 10_000,
    isOfPage: true,
  })

export const showRateSavedBanner = (): void =>
  showMiniBanner({
    leading: <CustomAssetPicture asset="ic_rating_border" />,
    content: translate('rate_saved'),
    closeIcon: translate('done'),
  })

export const showReportSubmittedBanner = (): void =>
  showMiniBanner({ content: <span className={styles.centred}>{translate('report_submitted_banner')}</span> })

export const showFeedbackSubmittedBanner = (openComments: () => void): void =>
  showMiniBanner({
    content: translate('feedback_comment_submitted_banner'),
    actions: <TextAction label="comments" onTap={thenDismissed(openComments)} />,
  })

export const showDisconnectedFromPlayerBanner = (): void =>
  showMiniBanner({
    leading: <CustomAssetPicture asset="ic_add_to_media" />,
    content: translate('disconnected_from_player'),
  })

export const showLeitnerResetBanner = (): void =>
  showMiniBanner({ leading: <CustomAssetPicture asset="ic_retry" />, content: translate('leitner_reset_success') })

interface AddedToLeitner {
  readonly boxId: number
  readonly wordId: number
  readonly onUndone?: () => void
}

/** A word went into a box, and can be taken out again if it is known which one. */
export function showAddedToLeitnerBanner(added?: AddedToLeitner): void {
  const undo = async () => {
    const word = added && Word.create({ id: added.wordId, leitner_id: added.boxId })
    if (!word || !(await locator().words.remove(word))) return
    added.onUndone?.()
    showMiniBanner({ content: translate('removed_from_leitner'), closeIcon: translate('ok') })
  }
  showMiniBanner({
    leading: <CustomAssetPicture asset="ic_single_accept" />,
    content: translate('added_to_leitner'),
    closeIcon: added && undoLabel('undo_add_to_leitner'),
    onClose: undo,
    duration: added && 7000,
  })
}

/** Resolves with true when the user wants to try again, and otherwise never. */
export const showWordNotAddedBanner = (word: string): Promise<true> =>
  new Promise(resolve =>
    showMiniBanner({
      content: translate('word_not_added', { word }),
      stacked: true,
      actions: <TextAction label="try_again" onTap={thenDismissed(() => resolve(true))} />,
      duration: 10_000,
    }),
  )

/** A media went into a playlist or out of it. */
export const showPlaylistChangedBanner = (
  message: 'success_add_to_playlist' | 'removed_from_playlist',
  undo?: () => void,
): void =>
  showMiniBanner({
    leading: <CustomAssetPicture asset="ic_playlist" />,
    content: translate(message),
    closeIcon: undo && undoLabel('undo'),
    onClose: undo,
  })

/** The user takes over a box that was shared with them. It is added when the time to think better of it is over. */
export async function showSharedBoxBanner(
  addBox: () => Promise<{ readonly made?: Leitner } | undefined>,
): Promise<void> {
  const duration = 3000
  const { id: pageId } = pageStack().top
  const decision = Promise.withResolvers<'undone' | 'kept'>()
  const keep = () => decision.resolve('kept')
  showMiniBanner({
    content: translate('leitner_accepted'),
    closeIcon: undoLabel('undo'),
    onClose: () => decision.resolve('undone'),
    duration,
  })
  setTimeout(keep, duration)
  // A browser may end a hidden page at any moment.
  const listening = new AbortController()
  document.addEventListener('visibilitychange', thenDismissed(keep), { signal: listening.signal })
  const isKept = (await decision.promise) === 'kept'
  listening.abort()
  const added = isKept ? await addBox() : undefined
  const { top } = pageStack()
  const isElsewhere = top.id !== pageId || top.overlays.length > 0
  if (!added || document.hidden || isElsewhere) return
  await openBoxes('shared', added.made)
}
