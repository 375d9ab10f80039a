/*
 * Lists the idioms and words of a title before it begins, beside a countdown and a button to start
 * at once. The intro bloc supplies the lists and the seconds left; screen width and layout decide
 * whether both lists stand together or take turns. Each change in what is visible is reported to
 * the intro's analytics, as are taps on single items.
 */
import type { IntroSection } from 'material_app/blocs/player/VideoIntroPreviewAnalyticsTracker.ts'
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { VideoIntroPreviewItem } from 'shared/models/SubtitlePhrase.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { playButton } from './PlayAndPause.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './VideoIntroPreview.module.css'
import { VideoIntroPreviewCountdown } from './VideoIntroPreviewCountdown.tsx'

const sections = {
  idioms: { icon: 'ic_idioms', title: 'video_intro_preview_idioms_section_title' },
  vocabulary: { icon: 'ic_leitner', title: 'video_intro_preview_vocab_section_title' },
} as const

/** Idioms and words that the viewer will hear. Where there is room for one list only, the words follow the idioms. */
export function VideoIntroPreview() {
  const text = useText()
  const { intro, actions } = usePlayer()
  const { data } = intro
  const isCompact = useScreen().width < 600
  const isOverPage = useBloc(actions, ({ layout }) => !hasDrawer(layout))
  // Taking turns needs a narrow screen, a layout without a drawer and something in both lists.
  // With one list empty, the other stays for the whole countdown.
  const isPaged = isCompact && isOverPage && data.idioms.length > 0 && data.vocabulary.length > 0
  // With 6 seconds left the idioms still show; at 5 the words take over.
  const isFirstPage = useBloc(intro, ({ secondsRemaining }) => secondsRemaining > 5)
  // An empty list is left out altogether. When paged, the two sides of the comparison agree for
  // exactly one section at a time.
  const isShown = (section: IntroSection) =>
    data[section].length > 0 && (!isPaged || isFirstPage === (section === 'idioms'))
  const shown = (['idioms', 'vocabulary'] as const).filter(isShown)
  // The array is new on each render, but its joined text compares by value. It serves as effect
  // dependency and as React key, so the effect doesn't run at each tick, and a change of page
  // mounts a fresh element.
  const shownKey = shown.join()
  useEffect(() => {
    const seen = shownKey.split(',') as IntroSection[]
    // The seconds are read when the effect runs and are left out of its dependencies on purpose:
    // as one of them, they would report a view each second.
    intro.analytics?.view(seen, intro.secondsRemaining, { isCompact, isPaged })
  }, [intro, shownKey, isCompact, isPaged])
  return (
    <section className={styles.preview} data-compact={isCompact || undefined}>
      <h2 className={styles.heading}>{text('video_intro_preview_header_title')}</h2>
      {/* Each page begins at its top. */}
      <div key={shownKey} className={styles.sections}>
        {shown.map(section => (
          <Section key={section} section={section} items={data[section]} isCompact={isCompact} />
        ))}
      </div>
      <div dir="ltr" className={styles.controls}>
        <VideoIntroPreviewCountdown />
        <Pressable onPress={() => intro.watchNow()} name={playButton} className={styles.watch}>
          {text('video_intro_preview_watch_now')}
          <CustomAssetPicture asset="ic_play_rounded" size={20} />
        </Pressable>
      </div>
    </section>
  )
}

interface SectionProps {
  section: IntroSection
  items: readonly VideoIntroPreviewItem[]
  isCompact: boolean
}

function Section({ section, items, isCompact }: SectionProps) {
  const text = useText()
  const { intro } = usePlayer()
  const { icon, title } = sections[section]
  // At most 8 idioms are listed, and 5 words on a wide screen; a narrow one lists all words. The
  // heading still counts the full list: of 12 words on a wide screen it says 12 and 5 are shown.
  const most = section === 'idioms' ? 8 : isCompact ? items.length : 5
  return (
    <section className={`${styles.section} ${styles[section]}`}>
      <h3 className={styles.title}>
        <CustomAssetPicture asset={icon} size={16} />
        {text(title, { count: items.length })}
      </h3>
      <ul className={styles.items}>
        {items.slice(0, most).map(({ title, subtitle }, index) => (
          // biome-ignore lint/a11y: it is a text; taps on it are only counted
          <li
            // biome-ignore lint/suspicious/noArrayIndexKey: one may be heard twice
            key={index}
            className={styles.item}
            onClick={() => intro.analytics?.itemClicked(section, index, intro.secondsRemaining)}
          >
            <bdi lang="en" className={styles.phrase}>
              {title}
            </bdi>
            <bdi dir={textDirectionOfText(subtitle)} className={styles.meaning}>
              {subtitle}
            </bdi>
          </li>
        ))}
      </ul>
    </section>
  )
}
