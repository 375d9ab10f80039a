/*
 * Takes a new word through two steps that share one NewWordBloc. The first step hands over a
 * suggestion, the second works on the bloc that has received it, and its restart callback leads
 * back to the first. Which step shows is state of the page, held apart from the bloc.
 */
import { NewWordBloc } from 'material_app/blocs/learning/NewWordBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { useText } from 'material_app/utils/texts.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { AddWordContent } from './AddWordContent.tsx'
import { CreateWordContent } from './CreateWordContent.tsx'
import styles from './LeitnerAddWordPage.module.css'

type Args = ConstructorParameters<typeof NewWordBloc>[0]

/** Puts a word of the user's own into a box: first it is checked, then completed. The page leaves the new word behind. */
export default function LeitnerAddWordPage({ args }: { args: Args }) {
  const text = useText()
  // Made by the page and not by a step, so the bloc outlives the swap from one step to the other.
  const bloc = usePageBloc(() => new NewWordBloc(args))
  const [isChosen, setChosen] = useHeldState('is chosen', false)
  return (
    <SliverPage title={text('word_create')}>
      <div key={String(isChosen)} className={styles.step}>
        {isChosen ? (
          <CreateWordContent bloc={bloc} onRestart={() => setChosen(false)} />
        ) : (
          <AddWordContent
            onChosen={suggestion => {
              // The bloc gets the suggestion before the step changes, so the second step finds it
              // there.
              bloc.begin(suggestion)
              setChosen(true)
            }}
          />
        )}
      </div>
    </SliverPage>
  )
}
