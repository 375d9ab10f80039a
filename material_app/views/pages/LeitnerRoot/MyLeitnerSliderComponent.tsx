/*
 * Draws a banner with a title, two totals and a pager of the user's boxes. The totals come ready
 * from the section and are not counted from the tiles, so the two need not agree. The pager's
 * action leads on to the full list.
 */
import { boxesLink } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { counted, useText } from 'material_app/utils/texts.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { useSliderBoxes } from '../../components/Leitner/useBoxes.ts'
import { Pager } from '../../components/Media/Pager.tsx'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import styles from './MyLeitnerSliderComponent.module.css'

/** The user's own boxes, and how much they hold. */
export function MyLeitnerSliderComponent({ section }: { section: SectionOf<'my_leitner'> }) {
  const text = useText()
  const { address } = usePage()
  // Without items both totals are undefined, and the banner still draws.
  const { total_leitners_count, total_words_count } = section.items ?? {}
  // An empty title falls back too. The reading direction is worked out from this text and not from
  // the app's language, because the section can bring a title of its own.
  const title = section.title || text('my_words')
  // useSliderBoxes is a hook called inside the markup, so no early return may be put before it. A
  // place without a box draws no tile.
  return (
    <div className={styles.place}>
      <div className={styles.banner}>
        <div className={styles.texts}>
          <h2 dir={textDirectionOfText(title)} className={styles.title}>
            {title}
          </h2>
          <p>{counted(text, 'x_leitners', total_leitners_count)}</p>
          <p>{counted(text, 'x_words', total_words_count)}</p>
        </div>
        <Pager
          items={useSliderBoxes(section.items?.leitners, 'user')}
          label={title}
          isRow
          hasDots
          mostDots={4}
          action={() => (
            <FilledButtonTavikComponent label={text('see_all')} {...boxesLink(address, 'user')} size="small" />
          )}
        >
          {box =>
            box && (
              <div className={styles.tile}>
                <LeitnerItem leitner={box} look="tile" hasLink analyticsEvent="LeitnerRootMyLeitnerItemPressed" />
              </div>
            )
          }
        </Pager>
      </div>
    </div>
  )
}
