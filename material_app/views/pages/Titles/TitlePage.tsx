import { type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ListTrouble } from '../../components/Lists/ListTrouble.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'

interface Named {
  readonly title: string | undefined
}

interface Props<Key extends string, T extends Named> extends Omit<ComponentProps<typeof TabbedPage<Key>>, 'title'> {
  answer: Answer<T>
  /** What the page is called until the title is known. */
  kind: TextKey
  onRetry: () => void
  /** For titles that are read anew in the language of now. */
  onLanguageChange?: () => void
}

/** The page of a film, a series or a channel. */
export function TitlePage<Key extends string, T extends Named>(props: Props<Key, T>) {
  const { answer, kind, onRetry, onLanguageChange, ...page } = props
  const text = useText()
  const { name, trouble } = useBloc(answer, ({ data, trouble }) => ({ name: data?.title, trouble }))
  useLanguageChange(onLanguageChange)
  const title = name || text(kind)
  if (!trouble) return <TabbedPage {...page} title={title} />
  return (
    <SliverPage title={title}>
      <ListTrouble trouble={trouble} onRetry={onRetry} isWholeList />
    </SliverPage>
  )
}

/** A page that lies below others hears of it when it shows again. */
function useLanguageChange(changed: (() => void) | undefined): void {
  const language = useLanguage()
  const known = useRef(language)
  const tell = useEffectEvent(() => changed?.())
  useEffect(() => {
    if (known.current === language) return
    known.current = language
    tell()
  }, [language])
}
