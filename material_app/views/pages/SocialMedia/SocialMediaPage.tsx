/*
 * Shows tiles that lead to the app's channels, and a QR code of the web app next to a picture. The
 * addresses of two tiles come from the environment and the others from the page's arguments; they
 * are merged into one list, and entries without an address are left out as it is drawn. A pressed
 * tile opens its address externally, except for email, which goes through openSupportEmail.
 */
import communityPicture from 'material_app/assets/Images/community.svg'
import { launchExternalUrl } from 'material_app/utils/launchExternalUrl.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { SocialMedia, SocialMediaType } from 'shared/models/Share.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { renderSVG } from 'uqr'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { openSupportEmail } from '../../components/Share/openSupportEmail.ts'
import { SocialIcon, type SocialIconName } from '../../components/Share/SocialIcon.tsx'
import styles from './SocialMediaPage.module.css'

interface Tile {
  /**
   * One name picks the icon, the text and the style class of a tile. The intersection makes the
   * compiler refuse a name that lacks an icon or a text.
   */
  readonly name: SocialIconName & TextKey
  readonly url: string | undefined
}

/**
 * Sets the order of these tiles, whatever order the arguments have. A type that is not listed here
 * gets no tile.
 */
const types = ['telegram', 'instagram', 'website', 'linkedin', 'email'] as const satisfies readonly SocialMediaType[]

/** The ways to the makers of the app outside of it. Who has no address has no tile. */
export default function SocialMediaPage({ args }: { args: { socialMedia: readonly SocialMedia[] } }) {
  const text = useText()
  const { rubikaUrl, baleUrl, webAppHost } = currentEnvironment()
  // Follows the protocol of the running page, so a page served over http yields a code with an
  // http address.
  const site = `${location.protocol}//${webAppHost}`
  // If a type occurs twice in the arguments, find takes the first entry and the second is ignored.
  const tiles: readonly Tile[] = [
    { name: 'rubika', url: rubikaUrl },
    { name: 'bale', url: baleUrl },
    ...types.map(name => ({ name, url: args.socialMedia.find(({ type }) => type === name)?.url })),
  ]
  // An empty address is skipped like a missing one, since the && then yields an empty string, for
  // which React draws nothing.
  return (
    <SliverPage title={text('social_media')} actions={[]}>
      <div className={styles.page}>
        <p>{text('social_media_description')}</p>
        <div className={styles.tiles}>
          {tiles.map(
            ({ name, url }) =>
              url && (
                <Pressable
                  key={name}
                  onPress={() => void (name === 'email' ? openSupportEmail(url) : launchExternalUrl(url))}
                  className={`${styles.tile} ${styles[name]}`}
                >
                  <SocialIcon name={name} size={28} />
                  {text(name)}
                </Pressable>
              ),
          )}
        </div>
        <figure className={styles.panel}>
          <img src={communityPicture} alt="" />
          <figcaption className={styles.code}>
            <span
              role="img"
              aria-label={text('site_code')}
              // biome-ignore lint/security/noDangerouslySetInnerHtml: drawn here, from an address of our own
              dangerouslySetInnerHTML={{ __html: renderSVG(site, { border: 1 }) }}
            />
            {text('site_code')}
          </figcaption>
        </figure>
      </div>
    </SliverPage>
  )
}
