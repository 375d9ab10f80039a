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
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Bubble } from './Bubble.tsx'
import { closeLeitnerTutorial } from './closeLeitnerTutorial.ts'
import { PagePicture } from './PagePicture.tsx'
import { TutorialPage } from './TutorialPage.tsx'

type Tutorial = LearnTutorialBloc<LeitnerStep>

function begin(): Tutorial {
  const tutorial: Tutorial = new LearnTutorialBloc('leitner')
  tutorial.log('LearnTutorialOpened')
  tutorial.play(openingScript)
  return tutorial
}

const letsGo = 'بریم که خیلی کار داریم'

/** Welcomes those who begin with word boxes, and leads on to the exams. */
export default function LearnTutorialLeitnerPage() {
  const tutorial = usePageBloc(begin)
  const shown = useBloc(tutorial, ({ shown }) => shown)
  const openExams = () => {
    tutorial.log('LearnTutorialImageTapped', { image_name: 'learn_leitner' })
    void pushRoute('/learnTutorialSecondLeitner')
  }
  const viewOf = (step: LeitnerStep) => {
    if (step === 'aiTyping') return null
    if (step === 'firstMessage') return <Bubble key={step} kind="typed" text={greeting(tutorial.userName)} />
    if (step === 'userMessage') return <Bubble key={step} kind="reply" text={letsGo} />
    if (step === 'actionButtons') {
      const button = { label: letsGo, emoji: '🚀', onTap: () => tutorial.play(startScript) }
      return <Bubble key={step} kind="button" title="بریم سریع‌تر شروع کنیم" buttons={[button]} />
    }
    if (step !== 'aiResponseImage') return <Bubble key={step} kind="typed" text={leitnerMessages[step]} />
    return (
      <Bubble key={step} kind="picture" isPointedAt onTap={openExams} label="بریم سراغ آزمون‌ها">
        <PagePicture src={exam} />
      </Bubble>
    )
  }
  return (
    <TutorialPage tutorial={tutorial} look="amber" onClose={() => closeLeitnerTutorial(tutorial)}>
      {[...shown].map(viewOf)}
    </TutorialPage>
  )
}
