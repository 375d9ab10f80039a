import trophy from 'material_app/assets/Images/img_wonderful.svg'
import { useEffect, useRef } from 'react'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './LearnTutorialChatCongratulationsScreen.module.css'

interface Props {
  title?: string
  subtitle?: string
  /** What it leads to. */
  label?: string
  onTap: () => void
  onTeacherVideo: () => void
}

/** The end of a tutorial: on to the real thing, or to the teacher. */
export function LearnTutorialChatCongratulationsScreen(props: Props) {
  const { title = 'تموم شد! حالا با فیلم دیدن زبانتو بهتر کن.', label = 'رفتن به فیلم‌ها' } = props
  const { subtitle = 'یا برای یادگیری کامل‌تر ویدیو معلم زبانمون رو ببین.' } = props
  const heading = useRef<HTMLHeadingElement>(null)
  // The chat with what was pressed last has gone.
  useEffect(() => heading.current?.focus({ preventScroll: true }), [])
  return (
    <div dir="rtl" lang="fa" className={styles.screen}>
      <div className={styles.news}>
        <img src={trophy} alt="" className={styles.trophy} />
        <h2 ref={heading} tabIndex={-1} className={styles.title}>
          {title}
        </h2>
        <p className={styles.subtitle}>{subtitle}</p>
      </div>
      <div className={styles.ways}>
        <Way label={label} onTap={props.onTap} />
        <Way label="دیدن فیلم آموزشی معلم" onTap={props.onTeacherVideo} />
      </div>
    </div>
  )
}

const Way = ({ label, onTap }: { label: string; onTap: () => void }) => (
  <TapTavikComponent onTap={onTap} color="currentColor" borderRadius={16} className={styles.way}>
    <span>{label}</span>
    <span aria-hidden className={styles.emoji}>
      🚀
    </span>
  </TapTavikComponent>
)
