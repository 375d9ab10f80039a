/*
 * Draws the words of a bloc's paged list, with placeholders while they load and a message and an
 * optional add button when there are none. Whether the bloc's question has a category decides both
 * the wording of that message and which learning changes are counted for a refresh.
 */
import type { LeitnerWordBloc } from 'material_app/blocs/learning/LeitnerWordBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { useLearningChange } from '../Leitner/useLearningChange.ts'
import { PagedPart } from '../Lists/PagedPart.tsx'
import { StreamButton } from '../Media/StreamButton.tsx'
import { NoContentCtaComponent } from '../PlaceHolder/NoContentCtaComponent.tsx'
import { WordItems, WordPlaces } from './WordItems.tsx'
import styles from './WordListComponent.module.css'

interface Props {
  bloc: LeitnerWordBloc
  box?: Leitner
  /** Given where the user may add words. */
  onAdd?: () => void
}

/** The words of a page, which come page by page. */
export function WordListComponent({ bloc, box, onAdd }: Props) {
  const text = useText()
  // Some kinds of question have no such key, so it is tested before it is read; undefined then
  // stands for a list without a category.
  const categoryId = useBloc(bloc, ({ question }) => ('categoryId' in question ? question.categoryId : undefined))
  // With no category only `takenOfMany` counts. With one, arrivals there are added: 2 taken and 1
  // arrived make 3.
  useLearningChange(
    () => void bloc.words.refresh(),
    changes => changes.takenOfMany + (categoryId === undefined ? 0 : changes.arrivedIn(categoryId)),
  )
  return (
    <PagedPart
      list={bloc.words}
      waiting={<WordPlaces count={5} />}
      waitingForMore={<WordPlaces count={3} />}
      empty={
        <div className={styles.empty}>
          <NoContentCtaComponent
            description={text(categoryId === undefined ? 'no_words_found' : 'no_words_found_category')}
          />
          {onAdd && <StreamButton label={text('add_new_word')} onTap={onAdd} width={200} />}
        </div>
      }
    >
      {words => <WordItems words={words} box={box} />}
    </PagedPart>
  )
}
