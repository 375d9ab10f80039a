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
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { showCategorySelectionSheet } from '../../components/Categories/CategorySelectionSheet.tsx'
import { confirmAvatarRemoval } from '../../components/Dialogs/DeleteAvatarWarningDialog.tsx'
import { DialogContainer } from '../../components/Dialogs/DialogContainer.tsx'
import { ErrorDialog } from '../../components/Dialogs/ErrorDialog.tsx'
import { MaintenanceModeDialog } from '../../components/Dialogs/MaintenanceModeDialog.tsx'
import { RatingDialog } from '../../components/Rating/RatingDialog.tsx'
import { showAlertSheet } from '../../components/Sheets/AlertSheet.tsx'
import { OptionsSheet } from '../../components/Sheets/OptionsSheet.tsx'
import { SheetToolbar } from '../../components/Sheets/SheetToolbar.tsx'
import { showAdaptiveDialog, showAppDialog, showScrollableSheet } from '../../components/Sheets/showAdaptiveDialog.ts'
import { VideoDecoderSupportAlertSheet } from '../../components/Sheets/VideoDecoderSupportAlertSheet.tsx'
import { UserItemsSheet } from '../../components/UserItemsSheet/UserItemsSheet.tsx'
import { KitSection } from './KitSection.tsx'

const nothing = () => undefined

const options = [
  { title: 'انتقال به دسته', icon: 'ic_move_category', onTap: nothing },
  { title: 'Remove from the box', icon: 'ic_remove_from_leitner', onTap: nothing },
  { title: 'Reset', icon: 'ic_retry', onTap: nothing },
  { title: 'Report', icon: 'ic_report', onTap: () => showMessageSnackBar('Thank you for the report') },
] as const

const message = 'The word could not be saved. Check the connection and try again.'

const sheets: Readonly<Record<string, () => void>> = {
  UserItemsSheet: () => showAdaptiveDialog(() => <UserItemsSheet />),
  showAlertSheet: async () => {
    const isSure = await showAlertSheet({
      title: 'این جعبه و همهٔ واژه‌هایش حذف شوند؟',
      icon: 'ic_delete',
      cancelText: 'نه',
      confirmText: 'بله',
    })
    showMessageSnackBar(isSure ? 'Yes' : 'No')
  },
  OptionsSheet: () => showAdaptiveDialog(() => <OptionsSheet items={options} />),
  CategorySelectionSheet: () => showCategorySelectionSheet({ leitnerId: 1, wordId: 1 }),
  VideoDecoderSupportAlertSheet: () =>
    showAdaptiveDialog(() => <VideoDecoderSupportAlertSheet videoLink={location.href} />),
  RatingDialog: () =>
    showAppDialog(() => <RatingDialog isVideo onRate={rating => showMessageSnackBar(`${rating} stars`)} />),
  DeleteAvatarWarningDialog: confirmAvatarRemoval,
  showScrollableSheet: () =>
    showScrollableSheet(
      () => (
        <div style={{ padding: 24, display: 'grid', gap: 16 }}>
          {Array.from({ length: 30 }, (_, line) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change
            <p key={line}>{`${message} (${line + 1})`}</p>
          ))}
        </div>
      ),
      [0.9, 1],
      { label: 'Long content' },
    ),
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

const notices: Readonly<Record<string, () => void>> = {
  'Word added': () => showAddedToLeitnerBanner({ boxId: 1, wordId: 1 }),
  'Playlist changed': () =>
    showPlaylistChangedBanner('success_add_to_playlist', () => showMessageSnackBar('Taken out again')),
  'Shared box': () => showSharedBoxBanner(async () => true),
  Disconnected: showDisconnectedFromPlayerBanner,
  'Download failed': () => showViewMiniBanner('دانلود «قطار شب» ناتمام ماند؛ فضای دستگاه کافی نیست.'),
  'Download started': () => showDownloadStartedBanner(() => showMessageSnackBar('Cancelled')),
  'File not found': showDownloadFileNotFoundBanner,
  Offline: showOfflineModeBanner,
  'Report sent': showReportSubmittedBanner,
  'Comment sent': () => showFeedbackSubmittedBanner(() => showMessageSnackBar('Comments')),
  'Snack bar': () => showMessageSnackBar('پیوند کپی شد'),
}

const Openers = ({ title, actions }: { title: string; actions: Readonly<Record<string, () => void>> }) => (
  <KitSection title={title}>
    {Object.entries(actions).map(([name, open]) => (
      <FilledButtonTavikComponent key={name} label={name} onPressed={open} />
    ))}
  </KitSection>
)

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
