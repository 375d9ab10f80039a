import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { cssColor } from '../../../styles/colors.ts'
import { digits, useLanguage, useText } from '../../../utils/texts.ts'
import styles from './LeitnerBadgesComponent.module.css'
import { usePlayer } from './PlayerContext.ts'

/** How many words of this film the user has in boxes, by the colour of the box. */
export function LeitnerBadgesComponent() {
  const text = useText()
  const language = useLanguage()
  const { actions, argument } = usePlayer()
  const colors = useBloc(actions, ({ selectedLeitnerColors }) => selectedLeitnerColors.colors)
  if (argument.enableLeitnerBadges === false) return null
  return (
    <span className={styles.badges}>
      {colors.map(({ id, color, count }) => (
        <span key={id ?? color} className={styles.badge} style={{ backgroundColor: cssColor(color) }}>
          <span className={styles.hidden}>{text('known_words')}</span>
          {digits(count, language)}
        </span>
      ))}
    </span>
  )
}
