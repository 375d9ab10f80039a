/*
 * Runs the chat about exams and word boxes, then the overlays that explain a box's page, then the
 * closing screen. All of it hangs on the bloc's shown set: the overlay step found there decides
 * the overlay, the title and what closing does, and 'completeStepUi' brings the congratulations.
 * The button in the chat and a tap on an overlay make the same call, so the bloc alone decides
 * what follows.
 */
import dailyGoal from 'material_app/assets/Images/img_daily_goal.webp'
import box from 'material_app/assets/Images/img_leitner_info.webp'
import boxes from 'material_app/assets/Images/img_test_yourself.webp'
import { LearnTutorialSecondLeitnerBloc } from 'material_app/blocs/tutorials/LearnTutorialSecondLeitnerBloc.ts'
import {
  overlaySteps,
  type SecondLeitnerStep,
  secondLeitnerMessages,
  thirdMessage,
} from 'material_app/blocs/tutorials/secondLeitnerScript.ts'
import { leitnerTab } from 'material_app/router/entries.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Bubble } from './Bubble.tsx'
import { closeLeitnerTutorial } from './closeLeitnerTutorial.ts'
import { LearnTutorialChatCongratulationsScreen } from './LearnTutorialChatCongratulationsScreen.tsx'
import { LearnTutorialSecondLeitnerOverlay } from './LearnTutorialSecondLeitnerOverlay.tsx'
import { PagePicture } from './PagePicture.tsx'
import { ExamPictures, WordPictures } from './PicturesInTurn.tsx'
import { PracticeOrReview } from './PracticeOrReview.tsx'
import { TutorialPage } from './TutorialPage.tsx'
import { type StepViews, TutorialSteps } from './TutorialSteps.tsx'

/**
 * Called while the module loads, not while rendering. Each view so keeps its identity, and React
 * doesn't mount its picture anew on every render.
 */
const pictureOf = (src: string) => () => (
  <Bubble kind="picture">
    <PagePicture src={src} />
  </Bubble>
)

const views: StepViews<SecondLeitnerStep, LearnTutorialSecondLeitnerBloc> = {
  screenshots: ExamPictures,
  // The chosen type goes to the bloc unchanged, and the chat doesn't wait for the exam.
  actionIcons: ({ tutorial }) => <PracticeOrReview onChosen={type => void tutorial.openMockExam(type)} />,
  thirdMessage: ({ tutorial }) => <Bubble kind="typed" text={thirdMessage(tutorial.userName)} />,
  dailyGoalImage: pictureOf(dailyGoal),
  leitnerBankImage: pictureOf(boxes),
  leitnerInfoImage: pictureOf(box),
  // Starts the walk through the overlays with the very call that later moves it on, so there is no
  // separate first step to keep in line.
  confirmationButton: ({ tutorial }) => {
    const onTap = () => void tutorial.showNextOverlay()
    return (
      <Bubble kind="button" title="گمش کردی؟" buttons={[{ label: 'بیا بهت بگم کجا پیداش کنی', emoji: '🚀', onTap }]} />
    )
  },
  finalImage: WordPictures,
}

/** Shows what exams are like, and what the page of a word box offers. */
export default function LearnTutorialSecondLeitnerPage() {
  const tutorial = usePageBloc(() => new LearnTutorialSecondLeitnerBloc())
  const shown = useBloc(tutorial, ({ shown }) => shown)
  // Several overlay steps may be in the set at once, and the last in the order of overlaySteps
  // wins: if blurOverlay stands before secondBlurOverlay and both are shown, the second is drawn.
  // With none it is undefined. While there is one, the close button goes back in the page stack,
  // as Escape does in the overlay; otherwise it closes the tutorial.
  const overlay = overlaySteps.findLast(step => shown.has(step))
  const isComplete = shown.has('completeStepUi')
  // Holds for the chat and the overlays only. Once the tutorial is complete, undefined is passed
  // as the title instead.
  const title = overlay ? 'کتاب‌های رایگان' : 'یادگیری بدون فراموشی با تست'
  // The main button of the closing screen. It logs the destination first and then opens the tab of
  // word boxes without waiting for it.
  const openBoxes = () => {
    tutorial.log('LearnTutorialDestinationClicked', { destination: 'leitner' })
    void locator().root.openShellBranchOrRoute(leitnerTab)
  }
  return (
    <TutorialPage
      tutorial={tutorial}
      look="amber"
      title={isComplete ? undefined : title}
      closeIcon="ic_back"
      onClose={() => (overlay ? void pageStack().back() : closeLeitnerTutorial(tutorial))}
      teacherLabel="مشاهده ویدیو آموزشی معلم زبان"
      isFading={shown.has('fadingOut')}
      overlay={
        overlay && <LearnTutorialSecondLeitnerOverlay step={overlay} onTap={() => void tutorial.showNextOverlay()} />
      }
      congratulations={
        isComplete && (
          <LearnTutorialChatCongratulationsScreen
            tutorial={tutorial}
            title="تموم شد! حالا می‌تونی یادگیریت رو تو بخش جعبه لغات شروع کنی و مهارت‌های زبانت رو افزایش بدی."
            label="رفتن به جعبه لغات"
            onTap={openBoxes}
          />
        )
      }
    >
      <TutorialSteps tutorial={tutorial} messages={secondLeitnerMessages} views={views} />
    </TutorialPage>
  )
}
