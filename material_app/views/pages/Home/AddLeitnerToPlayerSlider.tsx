/*
 * Shows the recent boxes with their player presses counted, and below them a button to the whole
 * list. countsPlayer stands after the spread props and so overrides what a caller passes; the
 * button reports through the same events as the boxes.
 */
import { boxesLink } from 'material_app/router/openPages.ts'
import { useText } from 'material_app/utils/texts.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { HomeRecentLeitners, type RecentLeitnersProps } from './HomeRecentLeitners.tsx'
import styles from './sections.module.css'

/** Boxes whose words the player could mark. */
export function AddLeitnerToPlayerSlider(props: RecentLeitnersProps) {
  const text = useText()
  return (
    <>
      <HomeRecentLeitners {...props} countsPlayer />
      <div className={styles.centred}>
        <FilledButtonTavikComponent
          label={text('see_all_leitners')}
          {...boxesLink('/leitnerRoot', 'user')}
          onPressed={() => props.events.interact('open_section', 'more')}
        />
      </div>
    </>
  )
}
