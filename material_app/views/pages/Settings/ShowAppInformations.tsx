import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { type Language, useLanguage, useText } from 'material_app/utils/texts.ts'
import { use } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import styles from './ShowAppInformations.module.css'

type Subject = 'privacy_policy' | 'intellectual_property'

/** Too long for the texts that come with the first screen. */
const files: Readonly<Record<Subject, Readonly<Record<Language, () => Promise<{ default: string }>>>>> = {
  privacy_policy: {
    fa: () => import('./texts/privacy_policy.fa.txt?raw'),
    en: () => import('./texts/privacy_policy.en.txt?raw'),
  },
  intellectual_property: {
    fa: () => import('./texts/intellectual_property.fa.txt?raw'),
    en: () => import('./texts/intellectual_property.en.txt?raw'),
  },
}

/** Those of one page: after a failure, the next page asks anew. */
class TextFiles extends Bloc {
  private readonly fetched = new Map<Language, Promise<{ default: string }>>()

  of(subject: Subject, language: Language): Promise<{ default: string }> {
    const file = this.fetched.get(language) ?? files[subject][language]()
    this.fetched.set(language, file)
    return file
  }
}

/** A long text. A line after an empty one is a heading. */
export default function ShowAppInformations({ args: { subject } }: { args: { readonly subject: Subject } }) {
  const text = useText()
  const { default: content } = use(usePageBloc(() => new TextFiles()).of(subject, useLanguage()))
  const lines = content.trim().split('\n')
  return (
    <SliverPage title={text(subject)} actions={[]}>
      <article className={styles.text}>
        {lines.map((line, index) => {
          if (!line) return null
          const Line = lines[index - 1] ? 'p' : 'h2'
          return <Line key={line}>{line}</Line>
        })}
      </article>
    </SliverPage>
  )
}
