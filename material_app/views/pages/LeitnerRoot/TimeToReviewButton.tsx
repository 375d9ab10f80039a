/*
 * Two links that look alike: a label beside a fan of three covers. Both are a CardsButton and
 * differ in label, target, pictures, side and analytics. The fan reads the shared tilt, so it also
 * opens for a moment when the reader begins to scroll, together with the other cards that listen
 * to it.
 */
import advanced from 'material_app/assets/Images/img_advanced_leitner.svg'
import basic from 'material_app/assets/Images/img_basic_leitner.svg'
import wordSkills from 'material_app/assets/Images/img_word_skills_leitner.svg'
import type { AnalyticsEvent } from 'material_app/repositories/AnalyticsEvents.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import styles from './TimeToReviewButton.module.css'
import { useTilt } from './tilt.tsx'

/** Leads to the steps of the reviews. */
export const TimeToReviewButton = ({ section }: { section: SectionOf<'review_time'> }) => (
  <CardsButton label="time_to_review" page="reviewState" pictures={section.images} />
)

/** Leads to the ready-made boxes. */
export const LeitnerBankButton = ({ section }: { section: SectionOf<'leitner_bank_button'> }) => (
  <CardsButton
    label="leitner_bank_title"
    page="leitnerBank"
    pictures={section.images}
    isMirrored
    analyticsEvent={['LeitnerRootLeitnerBankButton']}
  />
)

interface Props {
  label: TextKey
  /**
   * The last part of the address, put after the path of the current page: with the path /home,
   * 'leitnerBank' gives /home/leitnerBank.
   */
  page: string
  /**
   * In the order basic, advanced, word skills. The list may be missing or have gaps.
   */
  pictures: readonly (string | undefined)[] | undefined
  /** The cards stand at its other end. */
  isMirrored?: boolean
  /**
   * Only the link to the ready-made boxes sends one.
   */
  analyticsEvent?: AnalyticsEvent
}

function CardsButton({ label, page, pictures, isMirrored, analyticsEvent }: Props) {
  const text = useText()
  const { address } = usePage()
  return (
    <TapTavikComponent
      href={`${pathOf(address)}/${page}`}
      analyticsEvent={analyticsEvent}
      clip={false}
      hoverEffect
      className={isMirrored ? `${styles.button} ${styles.mirrored}` : styles.button}
    >
      <TripleCards pictures={pictures} />
      <strong className={styles.label}>{text(label)}</strong>
    </TapTavikComponent>
  )
}

/** A fan of three boxes that opens under the mouse. */
function TripleCards({ pictures = [] }: Pick<Props, 'pictures'>) {
  // False outside a TiltOnScroll, which is the default of the context.
  const isTilting = useTilt()
  // The covers set the number of cards, not the pictures: with one picture there are still three
  // cards, and a fourth picture is not used. When closed, data-open is undefined so that the
  // attribute is absent. React would write false as the text "false", and a selector on the bare
  // attribute would still match.
  return (
    <span className={styles.cards} data-open={isTilting || undefined}>
      {[basic, advanced, wordSkills].map((cover, place) => (
        <span key={cover} className={styles.card}>
          <CustomNetworkImage
            url={pictures[place]}
            ratioType="vertical"
            placeholderChild={<img src={cover} alt="" className={styles.cover} />}
          />
        </span>
      ))}
    </span>
  )
}
