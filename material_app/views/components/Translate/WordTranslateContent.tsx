import type { TranslationLanguage } from 'material_app/blocs/learning/TranslateBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Translate } from 'shared/models/Translate.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { ListTrouble } from '../Lists/ListTrouble.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { ClearAnimatedContainer } from '../Transitions/ClearAnimatedContainer.tsx'
import { LanguageTabs } from './LanguageTabs.tsx'
import { listedMeanings } from './listedMeanings.ts'
import { PreparingWord } from './PreparingWord.tsx'
import { TranslateNavigationBar } from './TranslateNavigationBar.tsx'
import { WordDetails } from './WordDetails.tsx'
import { WordPronunciation } from './WordPronunciation.tsx'
import styles from './WordTranslateContent.module.css'

interface Props {
  isExpanded: boolean
  onExpandedChanged: (isExpanded: boolean) => void
  /** Stays at the lower edge, once there is a meaning to add. */
  addButton?: ReactNode
  /**
   * So many pixels of what has just come lie behind the button, with "more" and without: the sheet can rise. Where
   * nobody listens, the meaning scrolls.
   */
  onTooLow?: (hidden: readonly [withMore: number, meaning: number]) => void
}

/** What the dictionary says of the tapped word. It reads from left to right in every language of the app. */
export function WordTranslateContent({ isExpanded, onExpandedChanged, addButton, onTooLow }: Props) {
  const { lookedUp } = locator()
  const { language, translation, trouble } = useBloc(lookedUp, bloc => ({
    language: bloc.language,
    translation: bloc.activeTranslation,
    trouble: bloc.trouble,
  }))
  const { said, ...voice } = translation ? meaningOf(translation, language) : {}
  const box = useRef<HTMLDivElement>(null)
  const word = useRef<HTMLDivElement>(null)
  const meaning = useRef<HTMLParagraphElement>(null)
  const details = useRef<HTMLDivElement>(null)
  const add = useRef<HTMLDivElement>(null)
  const showMeaning = useEffectEvent(() => {
    const place = box.current?.closest('[role=dialog]')
    // The word before may have been read to its end.
    place?.scrollTo(0, 0)
    if (!add.current) return
    const end = rectOf(add).top
    const withMore = rectOf(details).bottom - end
    const hidden = Math.max(0, rectOf(meaning).bottom - end)
    // The usual meanings come first: the word moves up to the title, but not out of sight.
    if (!onTooLow) place?.scrollTo(0, Math.min(hidden, rectOf(word).top - rectOf(box).top))
    else if (withMore > 0) onTooLow([withMore, hidden])
  })
  useEffect(() => {
    if (!translation) return
    // Where it shows again, the tabs above it take their room only then.
    const frame = requestAnimationFrame(showMeaning)
    return () => cancelAnimationFrame(frame)
  }, [translation])
  return (
    <>
      <div ref={box} dir="ltr" className={styles.box}>
        <TranslateNavigationBar />
        <LanguageTabs selected={language} onChanged={chosen => void lookedUp.switchTranslationLanguage(chosen)} />
        {trouble && <ListTrouble trouble={trouble} onRetry={() => void lookedUp.ask()} />}
        {!trouble && !translation && <PreparingWord />}
        {/* What is seen tells nothing by itself: it has more than anybody wants to hear at once. */}
        <VisuallyHidden role="status">
          {translation && (
            <>
              <span lang="en">{translation.word}:</span> <span {...voice}>{said}.</span>
            </>
          )}
        </VisuallyHidden>
        {translation && (
          <>
            <WordPronunciation ref={word} translate={translation} />
            <p ref={meaning} {...voice} className={styles.meaning}>
              {said}
            </p>
            <div ref={details} className={styles.details}>
              <ClearAnimatedContainer visible={isExpanded}>
                <WordDetails
                  translate={translation}
                  language={language}
                  onWordTap={word => void lookedUp.openRelatedWord(word)}
                />
              </ClearAnimatedContainer>
              <ReadMore isExpanded={isExpanded} isFromAi={translation.from_ai} onChanged={onExpandedChanged} />
            </div>
          </>
        )}
      </div>
      {translation && addButton && (
        <div ref={add} className={styles.add}>
          {addButton}
        </div>
      )}
    </>
  )
}

const rectOf = ({ current }: RefObject<Element | null>) => current?.getBoundingClientRect() ?? new DOMRect()

/** Spoken and written in its own language. */
function meaningOf({ translations }: Translate, language: TranslationLanguage) {
  if (!translations.length) return { said: 'No translations available' }
  if (language === 'english') return { said: translations[0], lang: 'en' }
  return { said: listedMeanings(translations), lang: 'fa', dir: 'rtl' }
}

interface ReadMoreProps {
  isExpanded: boolean
  isFromAi: boolean
  onChanged: (isExpanded: boolean) => void
}

function ReadMore({ isExpanded, isFromAi, onChanged }: ReadMoreProps) {
  const text = useText()
  return (
    <span className={styles.more}>
      <TapTavikComponent onTap={() => onChanged(!isExpanded)} borderRadius={8}>
        <span className={styles.moreLabel} data-open={isExpanded || undefined} data-ai={isFromAi || undefined}>
          <CustomAssetPicture asset="ic_arrow_down" size={18} />
          <span>{text(isExpanded ? 'read_less' : 'read_more')}</span>
        </span>
      </TapTavikComponent>
    </span>
  )
}
