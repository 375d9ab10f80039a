/*
 * Plays the chosen film inside the chat, with its controls, its current subtitle line and a hint
 * to tap a word. The tutorial holds the video controller; the parts here read the state of both
 * and pass a selected word to showTutorialWord. If the film has failed or the tutorial marks it as
 * useless, a bubble with buttons takes the place of the player.
 */
import type { LearnTutorialChatBloc } from 'material_app/blocs/tutorials/LearnTutorialChatBloc.ts'
import { cssColor } from 'material_app/styles/colors.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useIsOffline } from 'material_app/utils/useIsOffline.ts'
import { SubtitleText } from 'playdeck/ui/SubtitleText.tsx'
import { VideoProgressBar } from 'playdeck/ui/VideoProgressBar.tsx'
import { VideoSurface } from 'playdeck/ui/VideoSurface.tsx'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { PlayAndPause } from '../../components/Player/PlayAndPause.tsx'
import { ForwardButton, ReplayButton } from '../../components/Player/StepButtons.tsx'
import { Bubble } from './Bubble.tsx'
import styles from './LearnTutorialChatVideoPlayerBubble.module.css'
import { showTutorialWord } from './showTutorialWord.tsx'
import { TutorFace } from './TutorFace.tsx'

const noConnection = 'اتصال اینترنت برقرار نیست.'

interface Props {
  tutorial: LearnTutorialChatBloc
}

/** The chosen film, small, with its line of words below it. */
export function LearnTutorialChatVideoPlayerBubble({ tutorial }: Props) {
  const text = useText()
  // Used only together with the waiting state, so a film that still plays without a connection
  // isn't covered by the notice.
  const isOffline = useIsOffline()
  const { videoController: controller } = tutorial
  // While hasWord is set the whole bubble is inert: neither pointer nor keyboard reaches the
  // player or the line.
  const { isUseless, hasWord } = useBloc(tutorial, ({ isUseless, hasWord }) => ({ isUseless, hasWord }))
  // Until the tutorial says that the controller holds the chosen film, the controller's own state
  // doesn't count. With holdsChosen false, even an initialized controller gives isWaiting true,
  // and a failure it reports gives hasFailed false, so an error that isn't about the chosen film
  // can't replace the player.
  const { isWaiting, hasFailed } = useBloc(
    controller,
    ({ isInitialized, isChangingSource, isBuffering, recovery }) => ({
      isWaiting: !tutorial.holdsChosen || !isInitialized || isChangingSource || isBuffering,
      hasFailed: tutorial.holdsChosen && recovery.failure !== undefined,
    }),
  )
  // This return has to stay below the hooks, since their number must not differ between the player
  // and Trouble.
  if (isUseless || hasFailed) return <Trouble tutorial={tutorial} hasFailed={hasFailed} />
  return (
    // Times and lines change all the while: only who comes to them hears them.
    <div aria-live="off" className={styles.bubble} inert={hasWord}>
      <div className={styles.picture}>
        <VideoSurface controller={controller} />
        {isWaiting && (
          <span className={styles.waiting} data-offline={isOffline || undefined}>
            <LoadingWidget color="#ffffff" />
            {isOffline && (
              <span role="alert" dir="rtl">
                {noConnection}
              </span>
            )}
          </span>
        )}
        <div className={styles.controls}>
          <VideoProgressBar controller={controller} label={text('place_in_film')} />
          <div className={styles.steps}>
            <ReplayButton controller={controller} />
            <PlayAndPause controller={controller} />
            <ForwardButton controller={controller} />
          </div>
        </div>
      </div>
      <Line tutorial={tutorial} />
      <p dir="rtl" className={styles.hint}>
        روی هر کلمه‌ای خواستی کلیک کن و اطلاعاتش رو ببین.
        <TutorFace />
      </p>
    </div>
  )
}

/**
 * The outer element is drawn even when there is no line at the moment. Holding and letting go are
 * passed to the captions, and a finished selection opens the word.
 */
function Line({ tutorial }: Props) {
  const { videoController: controller, words } = tutorial
  const { captions } = controller
  // The selector ignores the state it is given and reads the captions instead, so a new line or
  // selection shows only when the controller announces a change.
  const { line, selection } = useBloc(controller, () => ({
    line: captions.currentCaptionData,
    selection: captions.selection,
  }))
  return (
    <div className={styles.line}>
      {line && (
        <SubtitleText
          line={line}
          coloring={words.coloring}
          selection={selection}
          onHold={() => captions.hold()}
          onLetGo={() => captions.letGo()}
          onSelected={selected => void showTutorialWord(tutorial, selected)}
          cssColor={cssColor}
        />
      )}
    </div>
  )
}

/**
 * A failure can pass, so it offers another try beside another film. A useless film would be just
 * as useless again, so only the other film is offered. When both are true the failure decides the
 * title and the buttons; being offline changes nothing but the title.
 */
function Trouble({ tutorial, hasFailed }: Props & { hasFailed: boolean }) {
  const isOffline = useIsOffline()
  const again = {
    label: 'دوباره امتحان کن',
    emoji: '🔄',
    // The tap doesn't close this bubble itself. The player comes back when hasFailed turns false
    // in the parent.
    onTap: () => void tutorial.videoController.play(),
  }
  const other = { label: 'یکی دیگه انتخاب می‌کنم', emoji: '🎬', onTap: () => tutorial.handleOtherVideoPressed() }
  return (
    <Bubble
      kind="button"
      title={hasFailed ? (isOffline ? noConnection : 'این ویدیو پخش نشد.') : 'با این ویدیو نمی‌شه تمرین کرد.'}
      buttons={hasFailed ? [again, other] : [other]}
    />
  )
}
