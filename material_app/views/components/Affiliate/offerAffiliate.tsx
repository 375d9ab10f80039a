import banner from 'material_app/assets/Images/img_affiliate_banner.svg'
import { guideVideoAddress, mayOfferAffiliate } from 'material_app/blocs/affiliate/affiliateOffer.ts'
import { pageStack, pushRoute } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/utils/locator.ts'
import { translate, useText } from 'material_app/utils/texts.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { AffiliateLearnWhileEarnDialogContent } from './AffiliateLearnWhileEarnDialogContent.tsx'
import styles from './offerAffiliate.module.css'

/** Tells of the programme once on this device, when nothing else is open on the home page. */
export async function offerAffiliate(homePageId: string): Promise<void> {
  if (!(await mayOfferAffiliate())) return
  const video = await guideVideoAddress()
  if (!video) return
  await untilFree(homePageId)
  await showAffiliateOffer(video, homePageId)
}

/** Ends when the page is seen and nothing lies over it. */
const untilFree = (pageId: string): Promise<void> =>
  new Promise(resolve => {
    const stack = pageStack()
    const look = () => {
      if (stack.top.id !== pageId || stack.top.overlays.length) return
      stop()
      resolve()
    }
    const stop = stack.subscribe(look)
    stack.onLeave(pageId, stop)
    look()
  })

let isShowing = false

/** Without an address it looks for the film itself. */
export async function showAffiliateOffer(video?: string, pageId?: string): Promise<void> {
  if (isShowing) return
  isShowing = true
  try {
    const address = video ?? (await guideVideoAddress())
    const watches = await showAppDialog<boolean>(
      close => <AffiliateEarnWhileLearnDialog hasVideo={address !== undefined} onClose={close} />,
      { pageId, label: translate('earn_while_learn') },
    )
    if (watches) void pushRoute('/affiliatePlayer', { url: address })
  } finally {
    isShowing = false
  }
}

interface Props {
  hasVideo: boolean
  onClose: (watches: boolean) => void
}

function AffiliateEarnWhileLearnDialog({ hasVideo, onClose }: Props) {
  const text = useText()
  const skip = () => {
    void locator().settings.setAffiliateDialogSkipped(true)
    onClose(false)
  }
  return (
    <div data-floating className={styles.dialog} style={{ backgroundImage: `url("${banner}")` }}>
      {hasVideo && (
        <Pressable semanticLabel={text('play')} onPress={() => onClose(true)} className={styles.play}>
          <CustomAssetPicture asset="ic_play_circle" size={56} />
        </Pressable>
      )}
      <Pressable onPress={skip} className={styles.close}>
        {text('close')}
      </Pressable>
      <div className={styles.content}>
        <AffiliateLearnWhileEarnDialogContent />
      </div>
    </div>
  )
}
