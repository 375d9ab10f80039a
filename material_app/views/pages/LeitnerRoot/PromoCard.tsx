/*
 * Two cards that share one layout of text, button and picture. Each takes its description from its
 * section and settles where the button leads: one spreads the result of boxesLink, the other
 * builds an address below the current page. PromoCard knows nothing of sections and hands address
 * and extra on to the button.
 */
import concept from 'material_app/assets/Images/img_leitner_concept.svg'
import myBoxes from 'material_app/assets/Images/img_my_leitner.svg'
import { pathOf } from 'material_app/router/navigation.ts'
import { boxesLink } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import styles from './PromoCard.module.css'

/** Leads to the user's own boxes. */
export const MyLeitnerComponent = ({ section }: { section: SectionOf<'my_leitners'> }) => (
  <PromoCard
    description={section.description}
    label="discover"
    picture={myBoxes}
    {...boxesLink(usePage().address, 'user')}
  />
)

/** Leads to the slides that explain the method. */
export const LeitnerConcept = ({ section }: { section: SectionOf<'leitner_concept'> }) => (
  <PromoCard
    description={section.description}
    label="lets_go"
    picture={concept}
    href={`${pathOf(usePage().address)}/concept`}
    extra={section.items ?? []}
  />
)

interface Props {
  /**
   * When undefined, the paragraph stays in place but is empty.
   */
  description: string | undefined
  /**
   * A key and not finished wording: PromoCard looks the text up itself.
   */
  label: TextKey
  picture: string
  /**
   * Already complete. From a page with the path /home, the concept card leads to /home/concept.
   */
  href: string
  /**
   * Handed on unread, hence unknown. The concept card sends its section's items, or an empty list
   * if there are none.
   */
  extra: unknown
}

function PromoCard({ description, label, picture, href, extra }: Props) {
  const text = useText()
  return (
    <div className={styles.card}>
      <div className={styles.texts}>
        <p dir={textDirectionOfText(description)} className={styles.description}>
          {description}
        </p>
        <FilledButtonTavikComponent
          label={text(label)}
          href={href}
          extra={extra}
          trailing={<CustomAssetPicture asset="ic_arrow_right" size={16} />}
          size="small"
        />
      </div>
      <img src={picture} alt="" className={styles.picture} />
    </div>
  )
}
