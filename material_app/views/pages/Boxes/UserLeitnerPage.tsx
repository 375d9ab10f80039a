/*
 * Shows a box of the user's own or a shared one under a single head, with a tab for words and a
 * tab for categories. The box, the words and the categories each come from a bloc that the page
 * asks for under its own key. The type of the loaded box decides whether the tabs offer a way to
 * add. A learning change either reloads the box quietly or closes the page.
 */
import { LeitnerWordBloc } from 'material_app/blocs/learning/LeitnerWordBloc.ts'
import { PostHogAnalyticsEventRepository as events } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { pathOf, pushRoute } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import { lastRouteOfBox } from 'material_app/utils/lastRoute.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { editCategory } from '../../components/Categories/editCategory.ts'
import { useBox } from '../../components/Leitner/useBox.ts'
import { useLearningChange } from '../../components/Leitner/useLearningChange.ts'
import { TabbedPage } from '../../components/Pages/TabbedPage.tsx'
import { LeitnerViewToggler } from '../../components/Tiles/LeitnerViewToggler.tsx'
import { WordListComponent } from '../../components/Words/WordListComponent.tsx'
import { AddButton } from './AddButton.tsx'
import { BoxHead } from './BoxHead.tsx'
import { CategoryListComponent } from './CategoryListComponent.tsx'
import { useCategoriesOf } from './useCategoriesOf.ts'
import { WaitingPage } from './WaitingPage.tsx'

/** A box of the user's own, or one that somebody shares with them. */
export default function UserLeitnerPage({ args: { leitnerId } }: { args: { leitnerId: number } }) {
  const text = useText()
  const { address, close } = usePage()
  const answer = usePageBloc(() => {
    events.logEvent('UserLeitnerOpened', { leitner_id: String(leitnerId), last_route: lastRouteOfBox(address) })
    // Asks with type user for a shared box as well; only the type of the box that useBox returns
    // tells the two apart.
    return locator().boxes.ask(Leitner.create({ id: leitnerId, type: 'user' }))
  }, 'box')
  // Without a categoryId the bloc is made for the box as a whole; the category page passes both
  // ids.
  const words = usePageBloc(() => new LeitnerWordBloc({ leitnerId }), 'words')
  const categories = useCategoriesOf(leitnerId)
  const box = useBox(answer)
  // Closes only if a box was shown, the shared boxes no longer have it and no change to it is
  // still running. Before the first load there is no box, so a change then just loads again. The
  // isChanging check keeps a box that is missing in the middle of a change from being taken for a
  // deleted one.
  useLearningChange(() => {
    const { boxes } = locator()
    // It was deleted on another page.
    if (box && !boxes.of(box) && !boxes.isChanging(leitnerId)) close()
    else void answer.load({ quiet: true })
  })
  // Comes after the hooks, which have to run on each render whether the box is there or not.
  if (!box) return <WaitingPage title={text('leitner_root')} answer={answer} />

  // When false, both tabs lose the floating button and their lists get no add action.
  const isOwn = box.type === 'user'
  const addWord = () => void pushRoute(`${pathOf(address)}/add-word`)
  const addCategory = async () => {
    const made = await editCategory(leitnerId)
    // A falsy result leaves the list as it was. A new category goes into the same bloc that the
    // categories tab draws from.
    if (made) categories.prependCategory(made)
  }
  return (
    <TabbedPage
      title={text('leitner_root')}
      pageName={box.name}
      onFeedback={() => features.report({ type: 'leitner', id: String(leitnerId) }, 'toolbarAction')}
      head={<BoxHead box={box} onDeleted={close} />}
      first="words"
      tabs={{
        words: {
          label: text('words'),
          content: (
            <>
              <LeitnerViewToggler title={text('words')} />
              <WordListComponent bloc={words} box={box} onAdd={isOwn ? addWord : undefined} />
            </>
          ),
          floating: isOwn && <AddButton onTap={addWord} />,
        },
        categories: {
          label: text('categories'),
          content: (
            <>
              <LeitnerViewToggler title={text('categories')} />
              <CategoryListComponent bloc={categories} box={box} onAdd={isOwn ? addCategory : undefined} />
            </>
          ),
          floating: isOwn && <AddButton onTap={addCategory} />,
        },
      }}
    />
  )
}
