/*
 * Builds an invitation from a translated title and a banner and passes it to the share feature.
 * Title and absolute picture address are made anew at each call, so they follow the language and
 * location of that moment.
 */
import banner from 'material_app/assets/Images/img_affiliate_banner.svg'
import type { SharableItem } from 'material_app/models/SharableItem.ts'
import { features } from 'material_app/start/features.ts'
import { translate } from 'material_app/utils/texts.ts'
import { Photo } from 'shared/models/Photo.ts'
import { ShareItem } from 'shared/models/Share.ts'

/** The user's own invitation. The backend gives the link that counts for them. */
const affiliateInvite = (): SharableItem => ({
  item: ShareItem.create({ type: 'affiliate', title: translate('english_uplift_fun_lessons_big_results') }),
  photos: [Photo.create({ url: new URL(banner, location.href).href, ratio: 'vertical' })],
})

export const inviteFriends = (): Promise<void> => features.share(affiliateInvite())
