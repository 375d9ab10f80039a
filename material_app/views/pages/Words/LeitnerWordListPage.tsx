import { LeitnerWordBloc } from 'material_app/blocs/LeitnerWordBloc.ts'
import type { LeitnerWordListPageArguments } from 'material_app/models/Arguments/LeitnerWordListPageArguments.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import type { PageProps } from 'material_app/router/PageRoute.ts'
import { useText } from 'material_app/utils/texts.ts'
import { knowledgeStatusTexts } from 'shared/models/Word.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { LeitnerViewToggler } from '../../components/Tiles/LeitnerViewToggler.tsx'
import { WordListComponent } from '../../components/Words/WordListComponent.tsx'
import { WordTypeFilter, wordTypes } from './WordTypeFilter.tsx'

/** The user's words that a filter selects, from all boxes or from one. */
export default function LeitnerWordListPage({ args }: PageProps<LeitnerWordListPageArguments>) {
  const text = useText()
  const isChoice = args.show_word_type_filter === true
  const words = usePageBloc(
    () =>
      new LeitnerWordBloc({
        filter: isChoice ? wordTypes[args.status === 'knew' ? 'learned_word' : 'difficult_word'] : args,
      }),
  )
  return (
    <SliverPage title={isChoice ? text('word_lists') : titleOf(args, text)}>
      {isChoice && <WordTypeFilter words={words} />}
      <LeitnerViewToggler title={text('words')} />
      <WordListComponent bloc={words} />
    </SliverPage>
  )
}

function titleOf({ leitner_name, status }: LeitnerWordListPageArguments, text: ReturnType<typeof useText>): string {
  if (leitner_name !== undefined) return `${text('review')} ${leitner_name}`
  return text(status ? knowledgeStatusTexts[status].name : 'difficult_word_root')
}
