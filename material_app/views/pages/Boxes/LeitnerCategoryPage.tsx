/*
 * Loads one category and its words by the ids in the page's arguments, along with the box they
 * belong to. A waiting page stands in until the category is there; then come the head with the
 * exam button and the word list. The category shown is the shared bloc's copy if it has one,
 * otherwise the answer just read. Adding words depends on both the type of the box and the room
 * left in it.
 */
import { LeitnerWordBloc } from 'material_app/blocs/learning/LeitnerWordBloc.ts'
import { pathOf, pushRoute } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { countedInPlace, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { StartExamButton } from '../../components/Leitner/StartExamButton.tsx'
import { useBox } from '../../components/Leitner/useBox.ts'
import { useLearningChange } from '../../components/Leitner/useLearningChange.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { LeitnerViewToggler } from '../../components/Tiles/LeitnerViewToggler.tsx'
import { WordListComponent } from '../../components/Words/WordListComponent.tsx'
import { AddButton } from './AddButton.tsx'
import { CategoryCover } from './CategoryCover.tsx'
import { LeitnerHead } from './LeitnerHead.tsx'
import { WaitingPage } from './WaitingPage.tsx'

interface Args {
  readonly leitnerId: number
  readonly categoryId: number
  /** Of one of the user's boxes, or of one that was shared with them. */
  readonly isUserBox: boolean
}

/** A part of a box, with its words. */
export default function LeitnerCategoryPage({ args: { leitnerId, categoryId, isUserBox } }: { args: Args }) {
  const text = useText()
  const { address } = usePage()
  const { boxes, categories } = locator()
  const ids = { id: categoryId, leitner_id: leitnerId }
  const answer = usePageBloc(() => categories.ask(LeitnerCategory.create(ids)), 'category')
  const words = usePageBloc(() => new LeitnerWordBloc({ leitnerId, categoryId }), 'words')
  // The request must settle on a type, so the flag alone decides between user and admin. The
  // second box given to useBox leaves the type undefined in the user case, because the flag is
  // also set for a shared box.
  const about = Leitner.create({ id: leitnerId, type: isUserBox ? 'user' : 'admin' })
  const box = useBox(
    usePageBloc(() => boxes.ask(about), 'box'),
    // It may be one that was shared: then a list has said so.
    Leitner.create({ id: leitnerId, type: isUserBox ? undefined : 'admin' }),
  )
  const read = useBloc(answer, ({ data }) => data)
  const category = useBloc(categories, categories => read && (categories.of(read) ?? read))
  // Reloads the category when a learning change concerns categories; the second argument narrows
  // the changes to those.
  useLearningChange(
    () => void answer.load({ quiet: true }),
    ({ ofCategories }) => ofCategories,
  )
  // Stays below the hooks: React needs the same hooks in the same order on each render, so an
  // earlier return would break them.
  if (!category) return <WaitingPage title={text('category')} answer={answer} />

  // Missing numbers count as 0, so a box that is not there yet, or has no limit set, leaves no
  // room. With a limit of 100, a category of 99 words still has room and one of 100 does not.
  const hasRoom = (category.words_count ?? 0) < (box?.word_limit ?? 0)
  const add = () => void pushRoute(`${pathOf(address)}/add-word`)
  // Undefined for a shared, ready-made or full box. That one value takes away the add button and
  // leaves the word list without an add action.
  const onAdd = box?.type === 'user' && hasRoom ? add : undefined
  return (
    <SliverPage title={text('category')} pageName={category.name}>
      <CategoryHead
        category={category}
        start={
          <StartExamButton
            start={{ leitnerId, categoryId, startPointType: 'category', leitnerType: isUserBox ? 'user' : 'admin' }}
            from="leitnerCategoryInfo"
          />
        }
      />
      <LeitnerViewToggler title={text('words')} />
      <WordListComponent bloc={words} box={box} onAdd={onAdd} />
      {onAdd && <AddButton onTap={onAdd} />}
    </SliverPage>
  )
}

function CategoryHead({ category, start }: { category: LeitnerCategory; start: React.ReactNode }) {
  const text = useText()
  // The knowledge box's count goes first in the head, and words_count is used only when that one
  // is null or undefined.
  const { name = '', images, words_count, difficult_words_count, knowledge_box } = category
  return (
    <LeitnerHead
      look="plain"
      name={name}
      cover={<CategoryCover images={images} />}
      counts={[countedInPlace(text, 'x_words', knowledge_box?.vocab_count ?? words_count)]}
      difficultCount={difficult_words_count}
      start={start}
    />
  )
}
