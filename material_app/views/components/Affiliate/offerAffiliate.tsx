import banner from 'material_app/assets/Images/img_affiliate_banner.svg'
import {
  guideVideoAddress,
  mayOfferAffiliate,
  wasAffiliateOffered,
} from 'material_app/blocs/affiliate/affiliateOffer.ts'
import { pageStack, pushRoute } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { translate, useText } from 'material_app/utils/texts.ts'
import type { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { Section } from 'shared/models/Section.ts'
import { pause } from 'shared/utils/pause.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { AffiliateLearnWhileEarnDialogContent } from './AffiliateLearnWhileEarnDialogContent.tsx'
import styles from './offerAffiliate.module.css'

/** Tells of the programme once on this device, when the home page has come and nothing else is open on it. */
export async function offerAffiliate(home: PagedList<Section>, homePageId: string): Promise<void> {
  if (await wasAffiliateOffered()) return
  const stack = pageStack()
  let sections: readonly Section[] = []
  let video: string | undefined
  // Whatever kept the film away may have kept the sections away too: with the next ones it is worth another try.
  while (video === undefined) {
    await until(() => home.items.length > 0 && home.items !== sections, home, homePageId)
    sections = home.items
    video = await guideVideoAddress()
  }
  if (!video) return
  await until(() => stack.top.id === homePageId && !stack.top.overlays.length, stack, homePageId)
  if (await mayOfferAffiliate()) await showAffiliateOffer(video, homePageId)
}

/** Ends when it is so. Once the page is left, it never is. */
const until = (
  isSo: () => boolean,
  { subscribe }: { readonly subscribe: (listener: () => void) => () => void },
  pageId: string,
): Promise<void> =>
  new Promise(resolve => {
    const look = () => {
      if (!isSo()) return
      stop()
      resolve()
    }
    const stop = subscribe(look)
    pageStack().onLeave(pageId, stop)
    look()
  })

let isShowing = false

/** Without an address it looks for the film itself. */
export async function showAffiliateOffer(video?: string, pageId?: string): Promise<void> {
  if (isShowing) return
  isShowing = true
  try {
    // Without the film there is still all the rest.
    const address = video ?? (await Promise.race([guideVideoAddress(), pause(1500)]))
    const watches = await showAppDialog<boolean>(
      close => <AffiliateEarnWhileLearnDialog hasVideo={Boolean(address)} onClose={close} />,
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
