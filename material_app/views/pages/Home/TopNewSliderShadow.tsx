/*
 * Draws a caption with the title and, where there is one, the release year, or bars while it is
 * loading. Visibility is left to the style sheet through `data-visible`, so the caption stays in
 * the page while it is out of sight.
 */
import { cutText, languageOfText } from 'material_app/utils/textDirection.ts'
import { useLanguage } from 'material_app/utils/texts.ts'
import type { TopNewMedia } from 'shared/models/HomeItems.ts'
import { releaseYearOf } from 'shared/models/timeTexts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import styles from './TopNewSliderShadow.module.css'

interface Props {
  visible: boolean
  media?: Pick<TopNewMedia, 'title' | 'release_date'>
  isLoading: boolean
  onTap?: () => void
}

/** The caption over the lower edge of a new arrival's picture. It slides out of the picture when it is not wanted. */
export function TopNewSliderShadow({ visible, media, isLoading, onTap }: Props) {
  const language = useLanguage()
  // The default covers absent media as well as media without a title, so `cutText` and
  // `languageOfText` get a string in both cases.
  const { title = '' } = media ?? {}
  const year = releaseYearOf(media?.release_date, language)
  // React writes a false `data-` value as the text "false", so undefined is what removes the
  // attribute. `inert` keeps the focus and presses away from a caption that is out of sight.
  return (
    <div className={styles.shade} data-visible={visible || undefined} inert={!visible}>
      <TapTavikComponent onTap={onTap} className={styles.tap} borderRadius={0}>
        <span className={styles.caption} aria-busy={isLoading}>
          {isLoading ? (
            <span className={styles.bars} />
          ) : (
            <>
              <span {...cutText(title)} lang={languageOfText(title)} className={styles.title}>
                {title}
              </span>
              {year && <span className={styles.year}>{year}</span>}
            </>
          )}
        </span>
      </TapTavikComponent>
    </div>
  )
}
