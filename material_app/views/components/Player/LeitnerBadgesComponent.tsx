/*
 * Draws one badge for each colour entry that the player's words report, with a shortened count. A
 * press stops the film, notes the entry in the actions as the selected badge and brings up the
 * sheet that reads it from there.
 */
import { cssColor } from 'material_app/styles/colors.ts'
import { shortCount } from 'material_app/utils/formatters.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { LeitnerColor } from 'shared/models/LeitnerColor.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import styles from './LeitnerBadgesComponent.module.css'
import { usePlayer } from './PlayerContext.ts'

/** How many words of this film the user has in boxes, by the colour of the box. */
export function LeitnerBadgesComponent() {
  const { words, argument } = usePlayer()
  const colors = useBloc(words, ({ selectedLeitnerColors }) => selectedLeitnerColors.colors)
  // Only an explicit false hides the badges; a player that leaves the setting out shows them.
  if (argument.enableLeitnerBadges === false) return null
  return (
    <span className={styles.badges}>
      {colors.map(leitnerColor => (
        <LeitnerBadgeItem key={leitnerColor.id ?? leitnerColor.color} leitnerColor={leitnerColor} />
      ))}
    </span>
  )
}

function LeitnerBadgeItem({ leitnerColor }: { leitnerColor: LeitnerColor }) {
  const text = useText()
  const language = useLanguage()
  const { controller, actions, events } = usePlayer()
  const { color, count } = leitnerColor
  // The badge is set before the sheet opens, so the sheet finds it on its first drawing. If that
  // sheet is open already, toggling would close it; changing the badge is enough then, as the
  // sheet follows it.
  const open = () => {
    controller.pause()
    actions.change({ selectedBadge: leitnerColor })
    if (actions.mediaSheetType !== 'leitnerBadge') void actions.toggleMediaSheet('leitnerBadge')
  }
  return (
    <TapTavikComponent
      onTap={open}
      analyticsEvent={['MediaPlayerSessionLeitnerBadgeClicked', { player_session_id: events.playerSessionId }]}
      borderRadius={64}
      clip={false}
      className={styles.badge}
    >
      <span dir={language === 'fa' ? 'rtl' : 'ltr'} className={styles.content}>
        <VisuallyHidden elementType="span">{text('known_words')} </VisuallyHidden>
        <span className={styles.color} style={{ backgroundColor: cssColor(color) }} />
        {text('x_words', { x: digits(shortCount(count), language), count })}
      </span>
    </TapTavikComponent>
  )
}
