import { pageStack, pushRoute } from '../../router/navigation.ts'
import { LearnTutorialBloc } from './LearnTutorialBloc.ts'
import {
  afterExamScript,
  afterOverlaysScript,
  introductionScript,
  overlaySteps,
  type SecondLeitnerStep,
} from './secondLeitnerScript.ts'

/** The tutorial for word boxes: one tries an exam, and learns what the page of a box offers. */
export class LearnTutorialSecondLeitnerBloc extends LearnTutorialBloc<SecondLeitnerStep> {
  /** The open pictures over the chat. Each has an entry of its own, so the way back leads through them. */
  private overlays: readonly string[] = []

  constructor() {
    super('leitner')
    this.play(introductionScript)
  }

  async openMockExam(type: 'type1' | 'type2'): Promise<void> {
    await pushRoute(`/mockExam?type=${type}`)
    this.play(afterExamScript)
  }

  /** Shows what comes after the picture on the top, or after the button that leads to them. */
  async showNextOverlay(): Promise<void> {
    const step = overlaySteps[this.overlays.length]
    if (!step) return this.finishAfterOverlays()
    const id = crypto.randomUUID()
    this.overlays = [...this.overlays, id]
    await pageStack().openOverlay(id, () => this.take({ show: step }))
    this.overlays = this.overlays.filter(each => each !== id)
    this.take({ hide: [step] })
  }

  private finishAfterOverlays(): void {
    for (const id of this.overlays.toReversed()) void pageStack().closeOverlay(id)
    this.play(afterOverlaysScript)
  }
}
