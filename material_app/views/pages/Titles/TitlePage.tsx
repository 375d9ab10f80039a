/*
 * Gives the pages of films, series and channels their common frame: tabs under a title, or a
 * notice with a retry button if loading failed. It listens to one answer for both the name and the
 * trouble, and reloads it quietly when the user returns. Everything else it is given passes
 * straight on to TabbedPage.
 */
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import type { ComponentProps } from 'react'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { ListTrouble } from '../../components/Lists/ListTrouble.tsx'
import { useReturn } from '../../components/Lists/useReturn.ts'
import { useSecondTry } from '../../components/Lists/useSecondTry.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'

/**
 * The title is left out of the props because it is worked out here from the answer.
 */
interface Props<Key extends string, T extends Media> extends Omit<ComponentProps<typeof TabbedPage<Key>>, 'title'> {
  answer: Answer<T>
  /** What the page is called until the title is known. */
  kind: TextKey
  onRetry: () => void
  /** For titles that are read anew in the language of now. */
  onLanguageChange?: () => void
}

/** The page of a film, a series or a channel. */
export function TitlePage<Key extends string, T extends Media>(props: Props<Key, T>) {
  const { answer, kind, onRetry, onLanguageChange, ...page } = props
  const text = useText()
  const { name, trouble } = useBloc(answer, ({ data, trouble }) => ({
    name: data && mediaInfo(data).mediaTitle,
    trouble,
  }))
  useSecondTry(trouble, onRetry)
  // Wrapped so that a page without onLanguageChange, whose titles don't depend on the language,
  // simply does nothing.
  useLanguageChange(() => onLanguageChange?.())
  // Skips the load if one is already running, so a return doesn't ask twice.
  useReturn(() => void (answer.loading || answer.load({ quiet: true })))
  // An empty name falls back to the kind as well, so the header has a text while loading and on
  // failure.
  const title = name || text(kind)
  // Trouble takes the place of the whole tabbed page, tabs and all, not just of one tab's content.
  if (!trouble) return <TabbedPage {...page} title={title} useSliverHeader />
  return (
    <SliverPage title={title} useSliverHeader>
      <ListTrouble trouble={trouble} onRetry={onRetry} isWholeList />
    </SliverPage>
  )
}
