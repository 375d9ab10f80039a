/*
 * Renders a footer that is one tappable row: a thumbnail with a play mark and a Persian label. It
 * keeps no state, and what a tap does is up to the caller's onTap. The teacher's picture has an
 * empty alt, so screen readers pass over it and the label names the row.
 */
import teacher from 'material_app/assets/Images/LeitnerExamCharacters/office_woman_standing.svg'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './LearnTutorialChatFooter.module.css'

interface Props {
  onTap: () => void
  label?: string
}

/** Leads to the teacher's video. */
export const LearnTutorialChatFooter = ({ onTap, label = 'ویدیو معلم زبان رو ببین' }: Props) => (
  <footer className={styles.footer}>
    <TapTavikComponent onTap={onTap} color="currentColor" alignment="start" className={styles.row}>
      <span className={styles.thumbnail}>
        <img src={teacher} alt="" className={styles.teacher} />
        <span className={styles.play}>
          <CustomAssetPicture asset="ic_play_linear" size={16} />
        </span>
      </span>
      <span dir="rtl" lang="fa" className={styles.label}>
        {label}
      </span>
    </TapTavikComponent>
  </footer>
)
