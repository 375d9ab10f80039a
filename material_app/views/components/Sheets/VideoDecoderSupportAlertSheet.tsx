/*
 * Tells that the device can't decode a video and, where that makes sense, offers to open it
 * elsewhere. The link decides which: one that leads out of this app gets a button that launches
 * it, one that leads here gets just another text and the way out. It is the content of a sheet,
 * which the close button, the second button and a finished launch close through the same `close`.
 */
import picture from 'material_app/assets/Images/img_not_support.svg'
import { launchExternalUrl, leadsHere } from 'material_app/utils/launchExternalUrl.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Heading } from 'react-aria-components'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { useCloseSheet } from './useCloseSheet.ts'
import styles from './VideoDecoderSupportAlertSheet.module.css'

/** This device can't play the video, whatever its quality. It may play elsewhere. */
export function VideoDecoderSupportAlertSheet({ videoLink }: { videoLink: string }) {
  const text = useText()
  const close = useCloseSheet()
  // Opening such a link would bring the user back to the same device and browser, so the first
  // button is left out and the text changes.
  const isOnWeb = leadsHere(videoLink)
  // The sheet stays until the launch has settled, and remains open if that throws.
  const openExternally = async () => {
    await launchExternalUrl(videoLink)
    close()
  }
  return (
    <div className={styles.sheet}>
      <span className={styles.close}>
        <TapTavikComponent onTap={close}>{text('close')}</TapTavikComponent>
      </span>
      <img src={picture} alt="" width={240} height={200} className={styles.picture} />
      <Heading slot="title" className={styles.title}>
        {text('video_decoder_device_support_message')}
      </Heading>
      <p>{text(isOnWeb ? 'video_decoder_try_elsewhere' : 'video_decoder_support_alert_subtitle')}</p>
      <ButtonPair height={48}>
        {!isOnWeb && (
          <FilledButtonTavikComponent
            label={text('video_decoder_watch_on_web')}
            leading={<CustomAssetPicture asset="ic_open_external" size={20} />}
            width={Number.POSITIVE_INFINITY}
            onPressed={openExternally}
          />
        )}
        <OutlineButtonTavikComponent
          label={text('video_decoder_close_and_continue')}
          icon={<CustomAssetPicture asset="ic_remove" size={20} />}
          onPressed={close}
        />
      </ButtonPair>
    </div>
  )
}
