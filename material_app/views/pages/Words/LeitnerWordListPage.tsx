/*
 * Lists the words that a LeitnerWordBloc reads and starts an exam about the same selection. The
 * filter is either the page's own arguments or, with show_word_type_filter, the entry of wordTypes
 * that the user has chosen. The exam is derived from the bloc's question and not from the
 * arguments, so it follows the list when the choice changes.
 */
import { LeitnerWordBloc, type WordFilter, type WordQuestion } from 'material_app/blocs/learning/LeitnerWordBloc.ts'
import type { LeitnerWordListPageArguments } from 'material_app/models/Arguments/LeitnerWordListPageArguments.ts'
import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { knowledgeStatusTexts } from 'shared/models/Word.ts'
import { StartExamButton } from '../../components/Leitner/StartExamButton.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { LeitnerViewToggler } from '../../components/Tiles/LeitnerViewToggler.tsx'
import { WordListComponent } from '../../components/Words/WordListComponent.tsx'
import styles from './LeitnerWordListPage.module.css'
import { type WordType, WordTypeFilter, wordTypes } from './WordTypeFilter.tsx'

/** The user's words that a filter selects, from all boxes or from one. */
export default function LeitnerWordListPage({ args }: { args: LeitnerWordListPageArguments }) {
  const text = useText()
  const isChoice = args.show_word_type_filter === true
  // Status 'knew' begins with the learned words, any other status or none with the difficult ones.
  // Without the choice, the value has no effect on the filter.
  const [type, setType] = useHeldState<WordType>('type', args.status === 'knew' ? 'learned_word' : 'difficult_word')
  const words = usePageBloc(() => new LeitnerWordBloc({ filter: isChoice ? wordTypes[type] : args }))
  // The held type marks the chosen button, and choose gives the bloc its new filter: either one
  // alone would leave button and list at odds.
  const show = (type: WordType) => {
    setType(type)
    words.choose({ filter: wordTypes[type] })
  }
  const start = useBloc(words, ({ question }) => examOf(question))
  return (
    <div className={styles.page}>
      <SliverPage
        title={isChoice ? text('word_lists') : titleOf(args, text)}
        isPrivateTitle={args.leitner_name !== undefined}
        onRefresh={() => words.words.refresh({ quiet: false })}
      >
        {isChoice && <WordTypeFilter shown={type} onChosen={show} />}
        <LeitnerViewToggler title={text('words')} />
        <WordListComponent bloc={words} />
      </SliverPage>
      <div className={styles.start}>
        <StartExamButton start={start} from="leitnerWordListPage" />
      </div>
    </div>
  )
}

/** An exam about the very words that are listed. */
function examOf(question: WordQuestion): StartExamArguments {
  // A question without a filter counts as an empty one and ends as a 'review' exam without box or
  // level.
  const { is_difficult, status, leitner_id, level }: WordFilter = 'filter' in question ? question.filter : {}
  const byStatus = { knew: 'knewWords', skipped: 'skippedWords' } as const
  // Difficulty wins over status: { is_difficult: true } gives 'difficultWords', { status: 'knew' }
  // gives 'knewWords'. A status that byStatus doesn't hold gives undefined, which turns into
  // 'review' below.
  const startPointType = is_difficult ? 'difficultWords' : byStatus[status as keyof typeof byStatus]
  return { startPointType: startPointType ?? 'review', leitnerId: leitner_id, level }
}

function titleOf({ leitner_name, status }: LeitnerWordListPageArguments, text: ReturnType<typeof useText>): string {
  // The name of a box wins over a status. Without either, the title is that of the difficult
  // words.
  if (leitner_name !== undefined) return `${text('review')} ${leitner_name}`
  return text(status ? knowledgeStatusTexts[status].name : 'difficult_word_root')
}
