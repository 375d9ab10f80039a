/*
 * Draws a title, a line of text and two buttons on a dark theme, with its words from `useText`.
 * The first button opens the rewards dialog and the second opens the guidelines page through
 * `openBeside`. Neither call is waited for. The component takes no props and keeps no state, so
 * the frame around it and its closing belong to whoever draws it.
 */
import { useText } from 'material_app/utils/texts.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { openBeside } from '../Pages/openBeside.ts'
import styles from './AffiliateLearnWhileEarnDialogContent.module.css'
import { showAffiliateRewards } from './showAffiliateRewards.tsx'

/** What the programme offers and the ways into it, in white over a picture or a film. */
export function AffiliateLearnWhileEarnDialogContent() {
  const text = useText()
  return (
    <div data-theme="dark" className={styles.content}>
      <h2 className={styles.title}>{text('earn_while_learn')}</h2>
      <p>{text('discover_language')}</p>
      <div className={styles.buttons}>
        <ElevatedButtonTavikComponent
          label={text('affiliate_join_now')}
          onPressed={() => void showAffiliateRewards()}
        />
        <OutlineButtonTavikComponent
          label={text('affiliate_read_more')}
          onPressed={() => void openBeside('/home/affiliateGuidelinesPage')}
        />
      </div>
    </div>
  )
}
