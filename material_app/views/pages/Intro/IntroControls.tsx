/*
 * Lies over the intro's slides and lets the user jump to one of them or skip them all. It keeps no
 * state: the current page comes in as a prop, and taps go out through the two callbacks.
 */
import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './IntroControls.module.css'
import { introItems } from './introItems.ts'
import type { PageController } from './usePageController.ts'

interface Props {
  currentPage: number
  onPage: PageController['animateTo']
  onSkip: () => void
}

/** A dot for each slide, and the way past them. */
export function IntroControls({ currentPage, onPage, onSkip }: Props) {
  const text = useText()
  // The current slide's text colour is set on the whole row, and the skip button takes it up
  // through `currentColor`. Each dot is named after its slide's title and moves there in 1.5
  // seconds, however far away the slide is.
  return (
    <div className={styles.controls} style={{ color: introItems[currentPage]?.look.text }}>
      <div className={styles.dots}>
        {introItems.map(({ title }, index) => (
          <TapTavikComponent
            key={title}
            onTap={() => onPage(index, { duration: 1.5, ease: [0.37, 0, 0.63, 1] })}
            semanticLabel={text(title)}
            isCurrent={index === currentPage}
            className={styles.dot}
          >
            <span />
          </TapTavikComponent>
        ))}
      </div>
      <TapTavikComponent
        onTap={onSkip}
        color="currentColor"
        borderRadius={4}
        semanticLabel={text('skip_intro_pages')}
        className={styles.skip}
      >
        {text('skip')}
      </TapTavikComponent>
    </div>
  )
}
