/*
 * Puts together the head of a box: cover, counts, rating, commands and the button that starts an
 * exam. The data comes from the shared `boxes` bloc where it knows the box, so changes made there
 * show up without new props. Ready-made boxes and the user's own go through the same layout, with
 * a different look, name and exam start.
 */
import { locator } from 'material_app/start/locator.ts'
import { countedInPlace, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { isInPlayer, type Leitner } from 'shared/models/Leitner.ts'
import { showRateSavedBanner } from '../../components/Banners/showMiniBanner.tsx'
import { LeitnerImageComponent } from '../../components/Leitner/LeitnerImageComponent.tsx'
import { leitnerCommands } from '../../components/Leitner/leitnerCommands.ts'
import { StartExamButton } from '../../components/Leitner/StartExamButton.tsx'
import { MediaActionButton } from '../../components/Media/MediaActionButton.tsx'
import { RatingDialog } from '../../components/Rating/RatingDialog.tsx'
import { StaticRatingBarComponent } from '../../components/Rating/StaticRatingBarComponent.tsx'
import { showAppDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { LeitnerHead } from './LeitnerHead.tsx'

interface Props {
  /** As the backend gave it last. */
  box: Leitner
  /**
   * Only passed on to `leitnerCommands`; nothing in this component calls it.
   */
  onDeleted?: () => void
}

/** A box with its cover and counts, and all that can be done with it. */
export function BoxHead({ box: read, onDeleted }: Props) {
  const text = useText()
  const { boxes } = locator()
  // The bloc's version wins. The prop is used for as long as the bloc has none.
  const box = useBloc(boxes, boxes => boxes.of(read)) ?? read
  const { id = 0, name = '', type, rating = 0, categories_count, difficult_words_count, knowledge_box } = box
  // Any type but `admin`, even a missing one, is treated as the user's own box: ticket look, name
  // shown, and `user` as the type for the exam.
  const isReadyMade = type === 'admin'
  // Runs when the dialog hands over the stars. The banner appears only if `rate` reports success.
  const rate = async (stars: number) => {
    if (await boxes.rate(box, stars)) showRateSavedBanner()
  }
  return (
    <LeitnerHead
      look={isReadyMade ? 'curved' : 'ticket'}
      name={isReadyMade ? undefined : name}
      cover={<LeitnerImageComponent leitner={box} fontSize={28} />}
      counts={[
        countedInPlace(text, 'x_categories', categories_count),
        countedInPlace(text, 'x_words', knowledge_box?.vocab_count),
      ]}
      difficultCount={difficult_words_count}
      rating={
        <StaticRatingBarComponent
          rating={rating}
          label={text('rating_leitner')}
          isSmall
          onTap={() => showAppDialog(() => <RatingDialog isVideo={false} onRate={rate} />)}
        />
      }
      actions={<Actions box={box} onDeleted={onDeleted} />}
      start={
        <StartExamButton
          start={{ leitnerId: id, startPointType: 'leitner', leitnerType: isReadyMade ? 'admin' : 'user' }}
          from={isReadyMade ? 'tavikLeitnerCard' : 'userLeitnerPage'}
        />
      }
    />
  )
}

/**
 * Both a filter and an order: a command not named here is left out, and the buttons follow this
 * list and not the order in which the commands come.
 */
const shown = ['player', 'share', 'delete', 'reset', 'edit']

/**
 * Builds the buttons from the commands that exist for this box, so conditions on a command belong
 * in `leitnerCommands` and not here.
 */
function Actions({ box, onDeleted }: { box: Leitner; onDeleted?: () => void }) {
  const text = useText()
  // Waiting is tracked per box, and only the player button shows it. The fallback of 0 matches the
  // one in `BoxHead`.
  const isWaiting = useBloc(locator().boxes, boxes => boxes.isWaiting(box.id ?? 0))
  const commands = leitnerCommands(box, { isOnItsPage: true, onDeleted })
  // A name without a command gives an empty array, which `flatMap` drops. If the commands are edit
  // and share, the result is share, then edit, with no gaps.
  return shown
    .flatMap(name => commands.find(command => command.name === name) ?? [])
    .map(({ name, icon, label, run }) => (
      <MediaActionButton
        key={name}
        icon={icon}
        label={text(label)}
        onTap={run}
        isSelected={name === 'player' && isInPlayer(box)}
        isLoading={name === 'player' && isWaiting}
      />
    ))
}
