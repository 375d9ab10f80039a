/*
 * Shows the intro slides and sends the user on when they finish or skip them. One page controller
 * is shared by the slides, the dots and the round button, so all of them follow the same position.
 * Both ways out end in `finishIntro`, which stores the visit and then replaces the intro with the
 * next page.
 */
import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import type { CSSProperties } from 'react'
import { AnimatedCircularProgressBar } from '../../components/Progress/AnimatedCircularProgressBar.tsx'
import { ScrollingText } from '../../components/Texts/ScrollingText.tsx'
import { ConcentricPageView } from './ConcentricPageView.tsx'
import { IntroControls } from './IntroControls.tsx'
import styles from './IntroPageView.module.css'
import { introItems } from './introItems.ts'
import { usePageController } from './usePageController.ts'

async function finishIntro(): Promise<void> {
  const { settings, user } = locator()
  // Awaited before the restart, so the visit is already stored when the next page opens.
  await settings.markIntroVisited()
  await pageStack().restart(user.token ? '/home' : '/signIn')
}

/** What a new user sees first: what the app is good for. */
export default function IntroPageView() {
  const text = useText()
  // The slides lie in a view that is always left to right, so the words need their own direction
  // to read properly in Persian.
  const direction = useLanguage() === 'fa' ? 'rtl' : 'ltr'
  const controller = usePageController(introItems.length)
  const { position, currentPage, animateTo } = controller

  const goToNextOrFinish = () => {
    // The live position is fractional during a movement: at 0.6 the next slide is 1, and at rest
    // on 1 it is 2. With three slides, position 2 gives 3, which is past the end and finishes the
    // intro.
    const next = Math.floor(position.get()) + 1
    if (next < introItems.length) animateTo(next)
    else finishIntro()
  }

  // Colours and slides are mapped from the same array, which keeps each background with its slide.
  // The ring counts the current slide as done: with three slides it starts at a third and is full
  // on the last.
  return (
    <main className={styles.page}>
      <div className={styles.places}>
        <ConcentricPageView
          controller={controller}
          colors={introItems.map(({ look }) => look.background)}
          pages={introItems.map(({ picture, title, description, look }) => (
            <section
              key={title}
              className={styles.slide}
              style={{ '--title-color': look.title, '--text-color': look.text } as CSSProperties}
            >
              <img src={picture} alt="" draggable={false} className={styles.picture} />
              <div className={styles.words} dir={direction}>
                <h1 className={styles.title}>
                  <ScrollingText
                    text={text(title)}
                    height={64}
                    textAlign="center"
                    scrollOnOverflow={false}
                    className={styles.line}
                  />
                </h1>
                <p className={styles.description}>{text(description)}</p>
              </div>
            </section>
          ))}
          overlay={<IntroControls currentPage={currentPage} onPage={animateTo} onSkip={finishIntro} />}
          button={
            <AnimatedCircularProgressBar
              value={(currentPage + 1) / introItems.length}
              onTap={goToNextOrFinish}
              progressColor="#fff"
              buttonColor="transparent"
            />
          }
        />
      </div>
    </main>
  )
}
