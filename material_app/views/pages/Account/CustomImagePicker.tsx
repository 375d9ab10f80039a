/*
 * Lets the user pick, crop, upload and remove the profile picture, with the upload's progress laid
 * over it. The cropped picture is previewed at once from a local object URL drawn above the
 * avatar, then handed to the account bloc. If the upload fails, the preview is taken away and the
 * avatar beneath shows again. Whether there is a picture to remove is read from the user bloc, not
 * from the preview.
 */
import type { AccountBloc } from 'material_app/blocs/account/AccountBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import { FileTrigger } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { cropPicture } from '../../components/Pictures/cropPicture.ts'
import { isValidHttpUrl } from '../../components/Pictures/isValidHttpUrl.ts'
import { UserAvatar } from '../../components/Pictures/UserAvatar.tsx'
import { confirmRemoval } from '../../components/Sheets/confirmRemoval.tsx'
import styles from './CustomImagePicker.module.css'

/** The user's picture, with the way to another one and to none. */
export function CustomImagePicker({ account }: { account: AccountBloc }) {
  const text = useText()
  const hasPhoto = useBloc(locator().user, ({ avatarUrl }) => isValidHttpUrl(avatarUrl))
  // Progress is a fraction: 0.426 shows as 43 percent. At exactly 0 or 1 a spinner stands in, as
  // there is no useful figure yet or the upload has still to finish.
  const [isUploading, progress] = useBloc(account, bloc => [bloc.isUploading, bloc.uploadProgress] as const)
  /** It stays after the upload: the backend's own copy would have to come first. */
  const [cropped, setCropped] = useState<string>()
  // The cleanup runs with the old URL whenever another replaces it, and on unmount. Without it the
  // browser would keep each cropped picture in memory for as long as the document lives.
  useEffect(() => () => URL.revokeObjectURL(cropped ?? ''), [cropped])
  // A null or empty selection leaves `file` undefined, and so does a crop without a result leave
  // `picture`; both end here with the earlier preview untouched. Only the first file is used.
  const pick = async (files: FileList | null) => {
    const [file] = files ?? []
    const picture = file && (await cropPicture(file, { aspect: 1, isRound: true, longestSide: 512 }))
    if (!picture) return
    setCropped(URL.createObjectURL(picture))
    // The preview is already up while this waits; a refusal removes it, so that no unsaved picture
    // seems to be saved.
    if (!(await account.updateAvatar(picture))) setCropped(undefined)
  }
  const remove = async () => {
    const isSure = await confirmRemoval({
      title: text('delete_avatar_title'),
      description: text('delete_avatar_description'),
      shown: <UserAvatar radius={50} />,
    })
    // The preview covers the avatar, so it has to go too, or the deleted picture would still be
    // seen. If the deletion is refused, it stays.
    if (isSure && (await account.deleteAvatar())) setCropped(undefined)
  }
  // The empty `onTap` is enough, because FileTrigger opens the file chooser when its child is
  // pressed.
  return (
    <div className={styles.picker}>
      <div className={styles.picture}>
        <FileTrigger acceptedFileTypes={['image/*']} onSelect={pick}>
          <TapTavikComponent
            onTap={() => undefined}
            enabled={!isUploading}
            semanticLabel={text('edit_picture')}
            borderRadius="50%"
            clip={false}
          >
            <UserAvatar radius={50} />
            {cropped && <img src={cropped} alt="" className={styles.cropped} />}
            {!hasPhoto && !isUploading && (
              <span className={styles.camera}>
                <CustomAssetPicture asset="ic_camera" size={16} />
              </span>
            )}
          </TapTavikComponent>
        </FileTrigger>
        {isUploading && (
          <span className={styles.progress} role="status">
            {progress > 0 && progress < 1 ? (
              text('percent', { percent: Math.round(progress * 100) })
            ) : (
              <LoadingWidget radius={14} strokeWidth={3} color="currentColor" />
            )}
          </span>
        )}
        {hasPhoto && !isUploading && (
          <span className={styles.badge}>
            <TapTavikComponent
              onTap={remove}
              semanticLabel={text('remove_picture')}
              borderRadius="50%"
              minimumSize={{ width: 32, height: 32 }}
              clip={false}
              className={styles.remove}
            >
              <CustomAssetPicture asset="ic_delete" size={16} />
            </TapTavikComponent>
          </span>
        )}
      </div>
      <p aria-hidden>{text('edit_picture')}</p>
    </div>
  )
}
