/*
 * Draws a titled row of links to social media and, below it, a link to the page with the full
 * list. That page is handed the data already loaded here as its extra. Until the data arrives,
 * blank places go through the same mapping and hold the row open. A press on a link is reported to
 * PostHog and to the section's own events before anything opens.
 */
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { launchExternalUrl } from 'material_app/utils/launchExternalUrl.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { SocialMedia } from 'shared/models/Share.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { NetworkPicture } from '../../components/Pictures/NetworkPicture.tsx'
import { openSupportEmail } from '../../components/Share/openSupportEmail.ts'
import { SocialIcon } from '../../components/Share/SocialIcon.tsx'
import styles from './HomeSocialComponent.module.css'
import type { SectionProps } from './SectionProps.ts'

/**
 * Array.from fills the five places with undefined, so that map visits them; an array made by
 * length alone would have holes, which map skips.
 */
const toCome: readonly (SocialMedia | undefined)[] = Array.from({ length: 5 })

/** The app's own pages elsewhere. */
export function HomeSocialComponent({ data, title, events }: SectionProps<'social_media_v2'>) {
  const text = useText()
  const { address } = usePage()
  const open = ({ type, url }: SocialMedia) => {
    // Both reports go out before the url is looked at, so a press on a link without one is counted
    // although nothing opens.
    PostHogAnalyticsEventRepository.logEvent('HomeSocialMediaItemPressed', { social_media_type: type })
    events.interact('open_external', 'item', { item_type: type })
    // An email link goes to the support mail, and every other type opens as an external address.
    if (url) void (type === 'email' ? openSupportEmail(url) : launchExternalUrl(url))
  }
  // The coloured picture is preferred, with svg_url used when it is missing or empty. The type
  // also picks the substitute icon, where 'none' becomes 'website'.
  return (
    <div className={styles.social}>
      <h2 className={styles.title}>{title}</h2>
      <ul tabIndex={-1} className={styles.links}>
        {(data ?? toCome).map((link, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the links keep their places
          <li key={index}>
            {link ? (
              <TapTavikComponent onTap={() => open(link)} semanticLabel={link.title} className={styles.link}>
                <span className={styles.icon}>
                  <NetworkPicture
                    url={link.colorized_svg_url || link.svg_url}
                    fit="contain"
                    substitute={<SocialIcon name={link.type === 'none' ? 'website' : link.type} size={28} />}
                  />
                </span>
              </TapTavikComponent>
            ) : (
              <span className={styles.link} />
            )}
          </li>
        ))}
      </ul>
      <TapTavikComponent
        href={`${pathOf(address)}/socialMediaPage`}
        extra={data}
        onTap={() => events.interact('open_section', 'more')}
        className={styles.fullList}
      >
        {text('full_list')}
        <CustomAssetPicture asset="ic_arrow_right" size={20} />
      </TapTavikComponent>
    </div>
  )
}
