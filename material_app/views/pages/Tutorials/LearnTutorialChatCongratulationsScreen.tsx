/*
 * Renders the closing screen of a tutorial: a trophy, a heading and one or two large buttons. The
 * first button runs the caller's onTap; the second comes with the subtitle, and only if the
 * tutorial has a teacher's video. The fallback texts speak of films, so a tutorial that leads
 * elsewhere has to pass its own title and label.
 */
import trophy from 'material_app/assets/Images/img_wonderful.svg'
import type { LearnTutorialBloc } from 'material_app/blocs/tutorials/LearnTutorialBloc.ts'
import { useEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './LearnTutorialChatCongratulationsScreen.module.css'
import { watchTeacherVideo } from './watchTeacherVideo.ts'

interface Props {
  tutorial: LearnTutorialBloc<string>
  title?: string
  subtitle?: string
  /** What it leads to. */
  label?: string
  onTap: () => void
}

/** The end of a tutorial: on to the real thing, or to the teacher if there is a video. */
export function LearnTutorialChatCongratulationsScreen(props: Props) {
  const { title = 'تموم شد! حالا با فیلم دیدن زبانتو بهتر کن.', label = 'رفتن به فیلم‌ها' } = props
  const { subtitle = 'یا برای یادگیری کامل‌تر ویدیو معلم زبانمون رو ببین.' } = props
  // The guide is what gets subscribed to, while the value is read from the tutorial. A video that
  // turns up with a later change of the guide still brings its button and the subtitle.
  const hasTeacher = useBloc(props.tutorial.guide, () => props.tutorial.teacherVideo !== undefined)
  // The heading has tabIndex -1, so the effect can focus it without making it a tab stop.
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
        {hasTeacher && <p className={styles.subtitle}>{subtitle}</p>}
      </div>
      <div className={styles.ways}>
        <Way label={label} onTap={props.onTap} />
        {hasTeacher && <Way label="دیدن فیلم آموزشی معلم" onTap={() => watchTeacherVideo(props.tutorial)} />}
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
