/*
 * Lays out a dictionary entry as a column of sections: synonyms, antonyms and word types, with
 * examples before them or, on a card, meanings before and examples after. Each section passes its
 * list to a shared wrapper, which drops out when that list is empty and otherwise sets heading,
 * language and direction from the chosen translation language. Synonyms and antonyms share one row
 * of tappable words and differ in colours only. Nothing here holds state; a tap is handed up to
 * the caller.
 */
import type { TranslationLanguage } from 'material_app/blocs/learning/TranslateBloc.ts'
import type { ReactNode } from 'react'
import type { Translate } from 'shared/models/Translate.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { SelectiveRichText } from '../Texts/SelectiveRichText.tsx'
import { WordExampleItem } from '../Words/WordExampleItem.tsx'
import { WordTypeItem } from '../Words/WordTypeItem.tsx'
import { listedMeanings } from './listedMeanings.ts'
import styles from './WordDetails.module.css'

interface Props {
  translate: Translate
  /**
   * Chooses between the headings and the reading direction, and also decides whether examples come
   * with their translation: only "farsi" shows it.
   */
  language: TranslationLanguage
  /** Opens a synonym or an antonym, where there is a way back. */
  onWordTap?: (word: string) => void
  /** On the card of a word that lies in a box: it begins with the meaning, and some Persian headings are others. */
  isOnCard?: boolean
}

/** All that the dictionary knows of a word. */
export const WordDetails = (props: Props) => (
  <div className={styles.details}>
    {props.isOnCard ? <WordMeaningCard {...props} /> : <ExamplesAddToLeitner {...props} />}
    <SynonymsAddToLeitner {...props} />
    <AntonymsAddToLeitner {...props} />
    <BuildTypesAddToLeitner {...props} />
    {props.isOnCard && <ExamplesAddToLeitner {...props} />}
  </div>
)

interface SectionProps extends Pick<Props, 'language' | 'isOnCard'> {
  /** In the language of the translation, whatever the app speaks. */
  title: Readonly<Record<TranslationLanguage, string> & { onCard?: string }>
  /**
   * Only the length is read, to decide whether the section appears. Pass the same list that the
   * children draw, or a heading could stand above nothing.
   */
  items: readonly unknown[]
  children: ReactNode
}

/** Nothing without items. */
const Section = ({ language, isOnCard, title, items, children }: SectionProps) =>
  items.length > 0 && (
    <section lang={language === 'english' ? 'en' : 'fa'} dir={language === 'english' ? 'ltr' : 'rtl'}>
      <h3 className={styles.title}>{(isOnCard && language === 'farsi' && title.onCard) || title[language]}</h3>
      {children}
    </section>
  )

/**
 * English meanings become a numbered list with the word itself highlighted in each. Persian ones
 * are joined into a single paragraph, with no highlight. Used on the card only; elsewhere the
 * caller shows the meaning itself.
 */
const WordMeaningCard = ({ translate: { word, translations }, language, isOnCard }: Props) => (
  <Section language={language} isOnCard={isOnCard} title={{ english: 'Meaning', farsi: 'معنی' }} items={translations}>
    {language === 'english' ? (
      <ol className={styles.meanings}>
        {translations.map((meaning, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the dictionary may name one twice
          <li key={index}>
            <SelectiveRichText text={meaning} selectedText={word} highlightColor="var(--surface-tint)" />
          </li>
        ))}
      </ol>
    ) : (
      <p>{listedMeanings(translations)}</p>
    )}
  </Section>
)

/**
 * The headword goes along with each example, and so does its index. The Persian heading has no
 * card variant, so it falls back to the usual one there.
 */
const ExamplesAddToLeitner = ({ translate: { word, examples }, language, isOnCard }: Props) => (
  <Section language={language} isOnCard={isOnCard} title={{ english: 'Examples', farsi: 'مثال‌ها' }} items={examples}>
    <ol className={styles.list}>
      {examples.map((example, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the dictionary may name one twice
        <li key={index}>
          <WordExampleItem
            index={index}
            example={example}
            word={word}
            showTranslation={language === 'farsi'}
            isOnCard={isOnCard}
          />
        </li>
      ))}
    </ol>
  </Section>
)

/**
 * Taken in turn and begun again after the fourth: the synonym at index 4 gets the first colour,
 * since 4 % 4 is 0.
 */
const greens = ['var(--primary)', '#287e71', '#398f82', '#4aa093']

const SynonymsAddToLeitner = ({ translate: { synonyms }, language, isOnCard, onWordTap }: Props) => (
  <Section language={language} isOnCard={isOnCard} title={{ english: 'Synonyms', farsi: 'هم‌معنی‌ها' }} items={synonyms}>
    <Words words={synonyms} colorOf={index => greens[index % greens.length]} ink="#ffffff" onTap={onWordTap} />
  </Section>
)

/**
 * The backgrounds fade from the secondary colour towards pale yellow. With four antonyms the
 * yellow share is 0, 25, 50 and 75 percent, so it never reaches 100; a single antonym keeps the
 * plain secondary colour. The share depends on the length of the list, unlike the fixed cycle of
 * the synonyms.
 */
const AntonymsAddToLeitner = ({ translate: { antonyms }, language, isOnCard, onWordTap }: Props) => (
  <Section
    language={language}
    isOnCard={isOnCard}
    title={{ english: 'Antonyms', farsi: 'متضادها', onCard: 'متضادها و متضادهای نزدیک' }}
    items={antonyms}
  >
    <Words
      words={antonyms}
      colorOf={index => `color-mix(in srgb, #ffe2ab ${(100 * index) / antonyms.length}%, var(--secondary))`}
      ink="#000000"
      onTap={onWordTap}
    />
  </Section>
)

/**
 * The forms are English, so their list stays left to right even inside a Persian section, whose
 * direction it would otherwise inherit.
 */
const BuildTypesAddToLeitner = ({ translate: { types }, language, isOnCard }: Props) => (
  <Section
    language={language}
    isOnCard={isOnCard}
    title={{ english: 'Types', farsi: 'شکل‌های مختلف کلمه', onCard: 'فرم‌های مختلف کلمه' }}
    items={types}
  >
    <div dir="ltr" className={styles.list}>
      {types.map((type, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the dictionary may name one twice
        <WordTypeItem key={index} type={type} />
      ))}
    </div>
  </Section>
)

interface WordsProps {
  words: readonly string[]
  colorOf: (index: number) => string | undefined
  ink: string
  onTap: Props['onWordTap']
}

/**
 * Marked as English whatever language the section has. Without a tap handler each button gets
 * undefined rather than an empty function, so it can tell that there is nothing to do. Words may
 * repeat, so the position serves as key; with the word as key, React could keep or mix up equal
 * entries on an update.
 */
const Words = ({ words, colorOf, ink, onTap }: WordsProps) => (
  <div lang="en" className={styles.words}>
    {words.map((word, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the dictionary may name one twice
      <TapTavikComponent key={index} onTap={onTap && (() => onTap(word))} borderRadius={24}>
        <span className={styles.word} style={{ background: colorOf(index), color: ink }}>
          {word}
        </span>
      </TapTavikComponent>
    ))}
  </div>
)
