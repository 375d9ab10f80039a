/*
 * Runs a short chat that ends in a picture to tap, which leads to the route of the second
 * tutorial. The bloc is made with its opening script already playing, and the button in the chat
 * plays the next one. The steps are drawn by their entries in views.
 */
import exam from 'material_app/assets/Images/img_learn_leitner.webp'
import { LearnTutorialBloc } from 'material_app/blocs/tutorials/LearnTutorialBloc.ts'
import {
  greeting,
  type LeitnerStep,
  leitnerMessages,
  openingScript,
  startScript,
} from 'material_app/blocs/tutorials/leitnerScript.ts'
import { pushRoute } from 'material_app/router/navigation.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { Bubble } from './Bubble.tsx'
import { closeLeitnerTutorial } from './closeLeitnerTutorial.ts'
import { PagePicture } from './PagePicture.tsx'
import { TutorialPage } from './TutorialPage.tsx'
import { type StepViews, TutorialSteps } from './TutorialSteps.tsx'

type Tutorial = LearnTutorialBloc<LeitnerStep>

/**
 * Logging and the opening script belong to making the bloc, so that a new render doesn't repeat
 * them. That needs usePageBloc to call this once for a page.
 */
function begin(): Tutorial {
  const tutorial: Tutorial = new LearnTutorialBloc('leitner')
  tutorial.log('LearnTutorialOpened')
  tutorial.play(openingScript)
  return tutorial
}

/**
 * The tap is logged before the route changes, and nobody waits for the push.
 */
function openExams(tutorial: Tutorial): void {
  tutorial.log('LearnTutorialImageTapped', { image_name: 'learn_leitner' })
  void pushRoute('/learnTutorialSecondLeitner')
}

/**
 * Both the button's label and the reply in userMessage, so the user's answer matches what was
 * tapped.
 */
const letsGo = 'بریم که خیلی کار داریم'

const views: StepViews<LeitnerStep, Tutorial> = {
  firstMessage: ({ tutorial }) => <Bubble kind="typed" text={greeting(tutorial.userName)} />,
  // This tap is the only thing here that plays startScript; until then the chat stays with the
  // opening script.
  actionButtons: ({ tutorial }) => (
    <Bubble
      kind="button"
      title="بریم سریع‌تر شروع کنیم"
      buttons={[{ label: letsGo, emoji: '🚀', onTap: () => tutorial.play(startScript) }]}
    />
  ),
  userMessage: () => <Bubble kind="reply" text={letsGo} />,
  aiResponseImage: ({ tutorial }) => (
    <Bubble kind="picture" isPointedAt onTap={() => openExams(tutorial)} label="بریم سراغ آزمون‌ها">
      <PagePicture src={exam} />
    </Bubble>
  ),
}

/** Welcomes those who begin with word boxes, and leads on to the exams. */
export default function LearnTutorialLeitnerPage() {
  const tutorial = usePageBloc(begin)
  return (
    <TutorialPage tutorial={tutorial} look="amber" onClose={() => closeLeitnerTutorial(tutorial)}>
      <TutorialSteps tutorial={tutorial} messages={leitnerMessages} views={views} />
    </TutorialPage>
  )
}
