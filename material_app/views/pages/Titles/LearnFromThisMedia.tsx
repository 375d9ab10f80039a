/*
 * Shows what can be learned with a title in two sections: the box linked to it, and the boxes in
 * the player. Each section takes its boxes from an answer, then looks them up again in
 * `locator().boxes`, so that a change made elsewhere shows without a new request. The links to the
 * shared words are built in one place and passed down to both.
 */
import picture from 'material_app/assets/Images/ic_dark_book.svg'
import { connectedBoxes, linkedBox } from 'material_app/blocs/learning/learningAnswers.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { boxesLink } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { isInPlayer, type Leitner } from 'shared/models/Leitner.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { leitnerCommands } from '../../components/Leitner/leitnerCommands.ts'
import { useLearningAnswer } from '../../components/Leitner/useLearningAnswer.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { LandscapeRowSkeleton } from '../../components/Skeletons/rowSkeletons.tsx'
import styles from './LearnFromThisMedia.module.css'

interface Props {
  kind: 'movie' | 'series' | 'channel'
  id: number
}

/** The player marks the words of so many boxes at a time. */
const places = 3

/** What a title teaches: the words that were tapped in it, and those that it shares with the boxes in the player. */
export function LearnFromThisMedia({ kind, id }: Props) {
  const text = useText()
  const { address } = usePage()
  const connected = useLearningAnswer(connectedBoxes, 'connected boxes')
  // Built on the path of the current page. With the path `/movies`, title 1 and box 7 it gives
  // `/movies/knowledgeMap/1?leitnerId=7`; a box without an id gives `leitnerId=0`.
  const wordsWith = (box: Leitner) => `${pathOf(address)}/knowledgeMap/${id}?leitnerId=${box.id ?? 0}`
  return (
    <div className={styles.tab}>
      <LinkedLeitner kind={kind} id={id} wordsWith={wordsWith} />
      <AnswerPart answer={connected} isPartOfList>
        {data =>
          data ? (
            <ConnectedLeitners boxes={data.connected_leitners} wordsWith={wordsWith} />
          ) : (
            <PartToCome title={text('player_connected_books')} />
          )
        }
      </AnswerPart>
    </div>
  )
}

interface WithWords {
  /** Where the words are that such a box shares with the title. */
  wordsWith: (box: Leitner) => string
}

/** The box that takes the words tapped here. Before the first one there is none. */
function LinkedLeitner({ kind, id, wordsWith }: Props & WithWords) {
  const text = useText()
  const linked = useLearningAnswer(() => linkedBox(kind, id), 'linked box')
  // Trouble counts as an answer as well, so a failed request also ends the wait and does not leave
  // the skeleton standing.
  const { read, isAnswered } = useBloc(linked, ({ data, trouble }) => ({ read: data, isAnswered: !!(data ?? trouble) }))
  // `read` is the box as the answer brought it, and may be outdated. What is drawn comes from the
  // shared boxes; when the box is no longer found there, the section goes away.
  const box = useBloc(locator().boxes, boxes => read && boxes.of(read))
  // Only the first question shows that an answer is on its way.
  const [wasAnswered, setAnswered] = useState(false)
  // Set while rendering and not in an effect: React drops this render and starts again with the
  // new state, so the skeleton does not flash once more. The check for `wasAnswered` keeps that
  // from looping. It is not set back, so a later question without a box shows nothing instead of a
  // skeleton.
  if (isAnswered && !wasAnswered) setAnswered(true)
  const title = text('learn_from_this_movie_box', { mediaType: text(kind).toLocaleLowerCase() })
  if (!box) return wasAnswered ? null : <PartToCome title={title} />
  // Taken from the commands of the box, so the button runs the same action as they do and is
  // missing where the box cannot be shared.
  const share = leitnerCommands(box).find(({ name }) => name === 'share')
  return (
    <Part title={title} description={text('learn_from_this_movie_box_description')}>
      <LeitnerItem leitner={box} hasActions href={wordsWith(box)} />
      {share && <FilledButtonTavikComponent label={text('share_leitner')} size="small" onPressed={share.run} />}
    </Part>
  )
}

function ConnectedLeitners({ boxes: read, wordsWith }: { boxes: readonly Leitner[] } & WithWords) {
  const text = useText()
  const { address } = usePage()
  // One that is taken out or deleted goes at once.
  const boxes = useBloc(locator().boxes, boxes =>
    read.filter(box => {
      // The current state decides, not the one in the answer: a box drops out if it is gone or no
      // longer in the player. The filter can just take away; a box that was added later shows once
      // the answer itself brings it.
      const now = boxes.of(box)
      return now && isInPlayer(now)
    }),
  )
  // With two boxes the invitation to add another still stands below them; with three, the number
  // in `places`, it is gone. With none, the description changes as well.
  return (
    <Part
      title={text('player_connected_books')}
      description={text(
        boxes.length ? 'player_connected_books_description' : 'player_empty_connected_books_description',
      )}
    >
      {boxes.map(box => (
        <LeitnerItem key={box.id} leitner={box} note={box.level && text(box.level)} hasActions href={wordsWith(box)} />
      ))}
      {boxes.length < places && (
        <div className={styles.more}>
          <img src={picture} alt="" className={styles.picture} />
          <FilledButtonTavikComponent
            label={text('player_empty_connected_books_button_text')}
            {...boxesLink(address, 'admin')}
          />
        </div>
      )}
    </Part>
  )
}

const Part = ({ title, description, children }: { title: string; description?: string; children: ReactNode }) => (
  <section className={styles.part}>
    <h2 className={styles.title}>{title}</h2>
    {description && <p className={styles.description}>{description}</p>}
    {children}
  </section>
)

/**
 * The heading is known before the answer, so it already stands over the skeleton.
 */
const PartToCome = ({ title }: { title: string }) => (
  <Part title={title}>
    <LandscapeRowSkeleton />
  </Part>
)
