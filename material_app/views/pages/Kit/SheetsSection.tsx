/*
 * Gives every sheet, dialog and banner a button that opens it with sample data. Two tables map a
 * name to a function that opens something, and Openers turns each table into a section of buttons
 * labelled with those names. Adding an entry to a table is therefore enough to add a button.
 * Callbacks inside the samples either close what was opened, report through the snack bar or do
 * nothing, so little happens beyond the piece itself.
 */
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { Word } from 'shared/models/Word.ts'
import { showMessageSnackBar } from '../../components/Banners/SnackBar.tsx'
import {
  showAddedToLeitnerBanner,
  showDisconnectedFromPlayerBanner,
  showDownloadFileNotFoundBanner,
  showDownloadStartedBanner,
  showFeedbackSubmittedBanner,
  showOfflineModeBanner,
  showPlaylistChangedBanner,
  showReportSubmittedBanner,
  showSharedBoxBanner,
  showViewMiniBanner,
} from '../../components/Banners/showMiniBanner.tsx'
import { VpnBanner } from '../../components/Banners/VpnBanner.tsx'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { showCategorySelectionSheet } from '../../components/Categories/showCategorySelectionSheet.tsx'
import { ConnectionRetryDialog } from '../../components/Dialogs/ConnectionRetryDialog.tsx'
import { DialogContainer } from '../../components/Dialogs/DialogContainer.tsx'
import { ErrorDialog } from '../../components/Dialogs/ErrorDialog.tsx'
import { MaintenanceModeDialog } from '../../components/Dialogs/MaintenanceModeDialog.tsx'
import { addLeitnerToPlayer } from '../../components/Leitner/addLeitnerToPlayer.tsx'
import { DuplicateWordErrorDialog } from '../../components/Leitner/DuplicateWordErrorDialog.tsx'
import { editLeitner } from '../../components/Leitner/editLeitner.ts'
import { UserAvatar } from '../../components/Pictures/UserAvatar.tsx'
import { RatingDialog } from '../../components/Rating/RatingDialog.tsx'
import { showAlertSheet } from '../../components/Sheets/AlertSheet.tsx'
import { confirmRemoval } from '../../components/Sheets/confirmRemoval.tsx'
import { OptionsSheet } from '../../components/Sheets/OptionsSheet.tsx'
import { SheetController } from '../../components/Sheets/SheetController.ts'
import { SheetToolbar } from '../../components/Sheets/SheetToolbar.tsx'
import { showAdaptiveDialog, showAppDialog, showScrollableSheet } from '../../components/Sheets/showAdaptiveDialog.ts'
import { showNotificationAlert } from '../../components/Sheets/showNotificationAlert.tsx'
import { TitledSheet } from '../../components/Sheets/TitledSheet.tsx'
import { VideoDecoderSupportAlertSheet } from '../../components/Sheets/VideoDecoderSupportAlertSheet.tsx'
import { UserItemsSheet } from '../../components/UserItemsSheet/UserItemsSheet.tsx'
import { KitSection } from './KitSection.tsx'

const nothing = () => undefined

/**
 * The first three do nothing when tapped; only the last one answers, with a snack bar. The const
 * assertion keeps the icon names as literals instead of widening them to string.
 */
const options = [
  { title: 'انتقال به دسته', icon: 'ic_move_category', onTap: nothing },
  { title: 'Remove from the box', icon: 'ic_remove_from_leitner', onTap: nothing },
  { title: 'Reset', icon: 'ic_retry', onTap: nothing },
  { title: 'Report', icon: 'ic_report', onTap: () => showMessageSnackBar('Thank you for the report') },
] as const

/**
 * Serves as the text of the error dialog, as that dialog's label and as the filler of the long
 * sheets.
 */
const message = 'The word could not be saved. Check the connection and try again.'

/**
 * One element, built at import and reused by the sheets with long content. Thirty numbered
 * paragraphs, from (1) to (30), give them something to scroll.
 */
const lines = (
  <div style={{ padding: 24, display: 'grid', gap: 16 }}>
    {Array.from({ length: 30 }, (_, line) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change
      <p key={line}>{`${message} (${line + 1})`}</p>
    ))}
  </div>
)

/** Stands above the sheet, as the line of the film does, until the sheet fills the screen. */
function WordLine({ controller }: { controller: SheetController }) {
  // Selects a boolean rather than the size, so what is shown depends only on which side of 0.8 the
  // sheet is. At its opening size of 0.7 the line shows; at 1 it is gone, though the paragraph
  // with its padding stays.
  const isShown = useBloc(controller, ({ size }) => size < 0.8)
  return (
    <p style={{ padding: 16, color: '#fff', textAlign: 'center' }}>{isShown && 'The night train leaves at ten.'}</p>
  )
}

/**
 * The keys become the button labels, in the order written here. The type expects nothing back, so
 * promises returned by some entries are dropped by the buttons.
 */
const sheets: Readonly<Record<string, () => void>> = {
  UserItemsSheet: () => showAdaptiveDialog(() => <UserItemsSheet />),
  showAlertSheet: async () => {
    const isSure = await showAlertSheet({
      title: 'این جعبه و همهٔ واژه‌هایش حذف شوند؟',
      icon: 'ic_delete',
      cancelText: 'نه',
      confirmText: 'بله',
    })
    // Runs only once the sheet has been answered. Any falsy result reads as 'No', not just a plain
    // false.
    showMessageSnackBar(isSure ? 'Yes' : 'No')
  },
  OptionsSheet: () => showAdaptiveDialog(() => <OptionsSheet items={options} />),
  // The dialog function hands its builder a close callback, which goes on to the content as
  // onClose. Entries that ignore it leave closing to the sheet or its content.
  DuplicateWordErrorDialog: () =>
    showAdaptiveDialog(close => (
      <DuplicateWordErrorDialog leitner={Leitner.create({ id: 1, type: 'user', name: 'My box' })} onClose={close} />
    )),
  // Called without a box, unlike the entry below, which passes one made for the purpose.
  NameAndCoverSheet: () => editLeitner(),
  AddLeitnerToPlayerSheet: () => addLeitnerToPlayer(Leitner.create({ id: 1, type: 'user', name: 'My box' })),
  // The word starts in no category, so nothing is chosen beforehand.
  CategorySelectionSheet: () => showCategorySelectionSheet(Word.create({ id: 1, leitner_id: 1, categories: [] })),
  VideoDecoderSupportAlertSheet: () =>
    showAdaptiveDialog(() => <VideoDecoderSupportAlertSheet videoLink={location.href} />),
  RatingDialog: () =>
    showAppDialog(() => <RatingDialog isVideo onRate={rating => showMessageSnackBar(`${rating} stars`)} />),
  NotificationAlertSheet: () => showNotificationAlert('از قسمت‌های تازه باخبر شوید؟'),
  confirmRemoval: () => confirmRemoval({ title: 'عکس شما حذف شود؟', shown: <UserAvatar radius={50} /> }),
  showScrollableSheet: () => showScrollableSheet(() => lines, [0.9, 1], { label: 'Long content' }),
  SheetController: () => {
    // A new controller for each opening, so a sheet dragged to full size does not affect the next
    // one. WordLine and the sheet must get the same instance, or the line would not follow the
    // drag. Its 0.7 matches the first of the sizes passed to the sheet.
    const controller = new SheetController(0.7)
    const above = <WordLine controller={controller} />
    return showScrollableSheet(() => lines, [0.7, 1], { label: 'A word', controller, above })
  },
  TitledSheet: () =>
    showAdaptiveDialog(close => (
      <TitledSheet title="A titled sheet" footer={<ElevatedButtonTavikComponent label="Save" onPressed={close} />}>
        {lines}
      </TitledSheet>
    )),
  // Retrying always resolves to false, so the dialog can be seen dealing with a failed attempt;
  // going offline closes it.
  ConnectionRetryDialog: () =>
    showAdaptiveDialog(close => <ConnectionRetryDialog onRetry={async () => false} onOffline={close} />),
  // The label repeats the message, so the dialog is announced by what went wrong.
  ErrorDialog: () => showAppDialog(close => <ErrorDialog message={message} onClose={close} />, { label: message }),
  MaintenanceModeDialog: () => showAdaptiveDialog(close => <MaintenanceModeDialog onRetry={close} onClose={close} />),
  DialogContainer: () =>
    showAppDialog(() => (
      <DialogContainer width={420}>
        <SheetToolbar title="A floating dialog" />
        <p style={{ padding: '0 4px 24px' }}>The page behind it is blurred.</p>
      </DialogContainer>
    )),
}

/**
 * Works like the table of sheets. Banners that need no arguments are listed by their bare name;
 * the others are wrapped to supply sample ids, texts or callbacks.
 */
const notices: Readonly<Record<string, () => void>> = {
  showAddedToLeitnerBanner: () => showAddedToLeitnerBanner({ boxId: 1, wordId: 1 }),
  showPlaylistChangedBanner: () =>
    showPlaylistChangedBanner('success_add_to_playlist', () => showMessageSnackBar('Taken out again')),
  // Stands in for a request that succeeds at once with an empty result.
  showSharedBoxBanner: () => showSharedBoxBanner(async () => ({})),
  showDisconnectedFromPlayerBanner,
  showViewMiniBanner: () => showViewMiniBanner('دانلود «قطار شب» ناتمام ماند؛ فضای دستگاه کافی نیست.'),
  showDownloadStartedBanner: () => showDownloadStartedBanner(() => showMessageSnackBar('Cancelled')),
  showDownloadFileNotFoundBanner,
  showOfflineModeBanner,
  showReportSubmittedBanner,
  showFeedbackSubmittedBanner: () => showFeedbackSubmittedBanner(() => showMessageSnackBar('Comments')),
  showMessageSnackBar: () => showMessageSnackBar('پیوند کپی شد'),
}

/**
 * Takes the table as a prop, so both tables share one layout. Names are object keys and so unique,
 * which makes them fit as React keys.
 */
const Openers = ({ title, actions }: { title: string; actions: Readonly<Record<string, () => void>> }) => (
  <KitSection title={title}>
    {Object.entries(actions).map(([name, open]) => (
      <FilledButtonTavikComponent key={name} label={name} onPressed={open} />
    ))}
  </KitSection>
)

/**
 * The VPN banner is placed in the page instead of being opened by a button. Its onClose does
 * nothing, so this section never takes it away.
 */
export const SheetsSection = () => (
  <>
    <Openers title="Sheets and dialogs" actions={sheets} />
    <Openers title="Banners and the snack bar" actions={notices} />
    <KitSection title="VpnBanner">
      <div style={{ width: '100%' }}>
        <VpnBanner onClose={nothing} />
      </div>
    </KitSection>
  </>
)
