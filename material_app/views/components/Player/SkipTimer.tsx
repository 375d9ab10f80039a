/*
 * Offers two buttons near the end of a title: play it again, or go on to the next one with a
 * running counter. All of it hangs on shownNext of the skip timer: while that is empty, no buttons
 * are drawn. Repeating goes through the timer, going on through the player.
 */
import { isOfSeries } from 'material_app/blocs/player/PlayQueue.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { photoUrlForRatio } from 'shared/models/Photo.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { CustomNetworkImage } from '../Pictures/CustomNetworkImage.tsx'
import { AnimatedCounter } from '../Texts/AnimatedCounter.tsx'
import { playButton } from './PlayAndPause.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './SkipTimer.module.css'

/** In the last seconds of a title: once more, or the next one, which begins by itself. */
export function SkipTimer() {
  const text = useText()
  const { kind } = useScreen()
  const player = usePlayer()
  const { skipTimer } = player
  const next = useBloc(skipTimer, ({ shownNext }) => shownNext)
  // The hidden status element stays mounted while its text comes and goes. Screen readers announce
  // changes within a live region that is already there, and may miss one that is inserted together
  // with its text.
  return (
    <>
      <VisuallyHidden role="status">{next && text('next_begins_soon', { title: next.title ?? '' })}</VisuallyHidden>
      {next && (
        <div dir="ltr" className={styles.choice}>
          <Pressable onPress={() => skipTimer.playAgain()} name={playButton} className={styles.button}>
            <CustomAssetPicture asset="ic_retry" size={16} />
            {text('play_again')}
          </Pressable>
          <Pressable onPress={() => void player.playNext()} name={playButton} className={styles.button}>
            <span className={styles.next}>
              {text(isOfSeries(player.argument) ? 'next_episode' : 'next_video')}
              <AnimatedCounter counter={skipTimer} />
            </span>
            <span className={styles.picture}>
              <CustomNetworkImage url={photoUrlForRatio(next.photos, 'horizontal', kind)} ratioType="horizontal" />
            </span>
          </Pressable>
        </div>
      )}
    </>
  )
}
