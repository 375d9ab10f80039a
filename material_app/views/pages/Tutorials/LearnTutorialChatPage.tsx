/*
 * Shows the tutorial about learning with films as a chat. TutorialSteps gets the messages and the
 * table of views, and taps in those views call handlers of the bloc. The page itself follows the
 * bloc's shown set: 'fadingOut' sets the fading, and 'finished' brings the closing screen, whose
 * main button opens the tab of films.
 */
import box from 'material_app/assets/Images/img_my_leitner.svg'
import thanks from 'material_app/assets/Images/LeitnerExamCharacters/redhead_girl_standing.svg'
import { type ChatStep, chatMessages } from 'material_app/blocs/tutorials/chatScript.ts'
import { LearnTutorialChatBloc } from 'material_app/blocs/tutorials/LearnTutorialChatBloc.ts'
import { videoTab } from 'material_app/router/entries.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Bubble } from './Bubble.tsx'
import { ExamConceptImage } from './ExamConceptImage.tsx'
import { LearnTutorialChatCongratulationsScreen } from './LearnTutorialChatCongratulationsScreen.tsx'
import styles from './LearnTutorialChatPage.module.css'
import { LearnTutorialChatVideoList } from './LearnTutorialChatVideoList.tsx'
import { LearnTutorialChatVideoPlayerBubble } from './LearnTutorialChatVideoPlayerBubble.tsx'
import { leaveTutorial } from './leaveTutorial.ts'
import { TutorialPage } from './TutorialPage.tsx'
import { type StepViews, TutorialSteps } from './TutorialSteps.tsx'

/**
 * Shared by two buttons and by goReply, so that the reply repeats word for word what was pressed.
 */
const letsGo = 'بزن بریم'
const ready = 'اگر آماده‌ای کلیک کن'

/**
 * Ties each step of the script to what draws it, with the bloc handed in as tutorial. playerButton
 * calls a hook, so entries have to be rendered as components of their own and not called as plain
 * functions.
 */
const views: StepViews<ChatStep, LearnTutorialChatBloc> = {
  // A name brings its own trailing space, and an empty one adds nothing. The && puts the value
  // itself into the text, so a missing name has to be an empty string: undefined would be printed
  // as a word.
  greeting: ({ tutorial: { userName } }) => <Bubble kind="typed" text={`سلام ${userName && `${userName} `} 👋`} />,
  choiceButtons: ({ tutorial }) => (
    <Bubble
      kind="button"
      title="یکی انتخاب کن"
      buttons={[letsGo, 'بگو چیکار کنم'].map(label => ({
        label,
        emoji: '🚀',
        // The label itself is what the bloc is told, so a new wording also changes the value that
        // handleChoice receives.
        onTap: () => tutorial.handleChoice(label),
      }))}
    />
  ),
  // Read while rendering, without a subscription of its own, so the answer has to be stored before
  // this step appears.
  choiceReply: ({ tutorial }) => <Bubble kind="reply" text={tutorial.choiceText} />,
  videoList: LearnTutorialChatVideoList,
  videoChoiceReply: ({ tutorial }) => <Bubble kind="reply" text={tutorial.chosenTitle} />,
  thankYouGif: () => (
    <Bubble kind="picture" isSaid>
      <img src={thanks} alt="ممنون!" className={styles.thanks} />
    </Bubble>
  ),
  goButton: ({ tutorial }) => (
    <Bubble
      kind="button"
      title={ready}
      buttons={[{ label: letsGo, emoji: '🚀', onTap: () => tutorial.handleGoPressed() }]}
    />
  ),
  goReply: () => <Bubble kind="reply" text={letsGo} />,
  playerButton: ({ tutorial }) => {
    // The flag is selected here and not in the page, so that a change of it concerns this button,
    // which then shows its spinner.
    const isLoading = useBloc(tutorial, ({ isWaitingForVideo }) => isWaitingForVideo)
    const onTap = () => tutorial.handleShowPlayerPressed()
    return (
      <Bubble kind="button" title={ready} buttons={[{ label: 'پلیر رو نشونم بده', emoji: '👀', onTap, isLoading }]} />
    )
  },
  playerBubble: LearnTutorialChatVideoPlayerBubble,
  wordBoxAnimation: ({ tutorial }) => (
    <Bubble kind="picture" onTap={() => tutorial.handleWordBoxTap()} label="جعبه لغتت رو باز کن">
      <img src={box} alt="" className={styles.box} />
    </Bubble>
  ),
  examConceptImage: ({ tutorial }) => (
    <Bubble kind="picture" onTap={() => tutorial.handleExamConceptImageTap()} label="آزمون بده">
      <ExamConceptImage />
    </Bubble>
  ),
}

/** One learns how films teach English: by choosing one, tapping a word and keeping it. */
export default function LearnTutorialChatPage() {
  const tutorial = usePageBloc(() => new LearnTutorialChatBloc())
  const shown = useBloc(tutorial, ({ shown }) => shown)
  // Serves only the closing screen. Leaving early goes through leaveTutorial with the same tab,
  // and without this log entry.
  const openFilms = () => {
    tutorial.log('LearnTutorialDestinationClicked', { destination: 'movies' })
    void locator().root.openShellBranchOrRoute(videoTab)
  }
  return (
    <TutorialPage
      tutorial={tutorial}
      look="green"
      onClose={() => leaveTutorial(videoTab)}
      isFading={shown.has('fadingOut')}
      congratulations={
        shown.has('finished') && <LearnTutorialChatCongratulationsScreen tutorial={tutorial} onTap={openFilms} />
      }
    >
      <TutorialSteps tutorial={tutorial} messages={chatMessages} views={views} />
    </TutorialPage>
  )
}
