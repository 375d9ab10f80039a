import { DetailsLanguageBloc } from 'material_app/blocs/learning/DetailsLanguageBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { TranslationMetadata } from 'shared/models/Translate.ts'
import { LanguageTabs } from '../Translate/LanguageTabs.tsx'
import { WordDetails } from '../Translate/WordDetails.tsx'
import styles from './WordFrontCardDetails.module.css'

interface Props {
  metadata: TranslationMetadata
  /** Hears which synonym or antonym was pressed. Without it they are plain texts. */
  onWordTap?: (word: string) => void
}

/** All that the dictionary knows of a word of a box, in the language that the user reads it in everywhere. */
export function WordFrontCardDetails({ metadata, onWordTap }: Props) {
  const bloc = usePageBloc(() => new DetailsLanguageBloc(), 'details')
  const language = useBloc(bloc, ({ language }) => language)
  useEffect(() => void bloc.readStored(), [bloc])
  const translate = language === 'english' ? metadata.en : metadata.fa
  return (
    <div dir="ltr" className={styles.details}>
      <LanguageTabs selected={language} onChanged={chosen => bloc.choose(chosen)} />
      <WordDetails translate={translate} language={language} onWordTap={onWordTap} isOnCard />
    </div>
  )
}
