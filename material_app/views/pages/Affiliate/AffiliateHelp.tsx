/*
 * Offers two cards that lead to help. The guidelines open as a page beneath the current one, and
 * support opens an outside address taken from the environment. Both are drawn by the same card,
 * which finds its texts by its name.
 */
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { launchExternalUrl } from 'material_app/utils/launchExternalUrl.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './AffiliateHelp.module.css'

/** Two ways to an answer: the guidelines of the programme, and people. */
export function AffiliateHelp() {
  const { address } = usePage()
  const { supportChannelUrl } = currentEnvironment()
  // The support card is left out when the environment has no address for it, so there is no card
  // that leads nowhere.
  return (
    <div className={styles.help}>
      <Way name="affiliate_guidelines" href={`${pathOf(address)}/affiliateGuidelinesPage`} />
      {supportChannelUrl && <Way name="affiliate_support" onTap={() => void launchExternalUrl(supportChannelUrl)} />}
    </div>
  )
}

/**
 * Both ways of leaving are optional in the type, so the compiler does not ask for one. The callers
 * here pass exactly one: href for a page of the app, onTap for an outside address.
 */
interface WayProps {
  name: 'affiliate_guidelines' | 'affiliate_support'
  href?: string
  onTap?: () => void
}

/**
 * Whatever is left after the name goes on to the tap component unchanged. The name gives the
 * title, and with '_description' added the line below it.
 */
function Way({ name, ...way }: WayProps) {
  const text = useRewardText()
  return (
    <TapTavikComponent {...way} className={styles.way} hoverEffect>
      <strong className={styles.title}>{text(name)}</strong>
      <span className={styles.description}>{text(`${name}_description`)}</span>
      <span className={styles.more}>
        {text('more')}
        <CustomAssetPicture asset="ic_arrow_right" size={14} />
      </span>
    </TapTavikComponent>
  )
}
