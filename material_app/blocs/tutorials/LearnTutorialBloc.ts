import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'
import type { AnalyticsEvent, EventOf, TutorialEvents } from '../../repositories/AnalyticsEvents.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'

/** One moment of a script. */
export interface Beat<Step extends string> {
  /** Milliseconds since the previous beat, the typing of its text included. */
  readonly after: number
  readonly show?: Step
  readonly hide?: readonly Step[]
  /** What is shown scrolls the chat to its end, unless this says otherwise. */
  readonly scroll?: 'end' | 'top'
}

/** The pauses of some scripts grow with the name of the user. */
export type Script<Step extends string> = (name: string) => readonly Beat<Step>[]

/** How long a message types itself. */
export const typingTime = (message: string): number => message.length * 15

/** A guided tutorial: it plays scripts, which show one thing after the other, and knows the teacher's video. */
export class LearnTutorialBloc<Step extends string> extends Bloc {
  /** What shows now, the latest last. */
  shown: ReadonlySet<Step> = new Set()
  /** Where the chat is to scroll, and how often it has been asked to. */
  scroll: { readonly to: 'end' | 'top'; readonly times: number } = { to: 'top', times: 0 }
  readonly guide = this.part(new Answer(() => Bloc.mainDataManager.getChatGuide()))
  private readonly type: 'chat' | 'leitner'
  private beats: readonly Beat<Step>[] = []
  /** Milliseconds until the next beat, as of `since`. */
  private left = 0
  private since = 0
  private timer: ReturnType<typeof setTimeout> | undefined
  protected isResting = true

  constructor(type: 'chat' | 'leitner') {
    super()
    this.type = type
    // Only in the chat the user waits for it: the films to choose from come with it.
    void this.guide.load({ waits: type === 'chat' })
  }

  /** It comes with `guide`: views read it with `useBloc(tutorial.guide, () => tutorial.teacherVideo)`. */
  get teacherVideo(): StreamVideo | undefined {
    const { tutorial_video, tutorial_leitner_video } = this.guide.data ?? {}
    return (this.type === 'leitner' && tutorial_leitner_video) || tutorial_video
  }

  get userName(): string {
    const { username, fullname } = locator().user.user ?? {}
    return username || fullname || ''
  }

  /** What is left of the script before falls away. A first beat without a pause comes at once. */
  play(script: Script<Step>): void {
    clearTimeout(this.timer)
    this.beats = script(this.userName)
    this.left = this.beats[0]?.after ?? 0
    this.goOn()
  }

  /** Shows and hides something beside the script. */
  take({ show, hide = [], scroll = show && 'end' }: Omit<Beat<Step>, 'after'>): void {
    const shown = new Set(this.shown)
    for (const step of hide) shown.delete(step)
    if (show) shown.add(show)
    this.shown = shown
    if (scroll) this.scroll = { to: scroll, times: this.scroll.times + 1 }
    this.notifyChanged()
  }

  /** Nobody looks: the script stops in the middle of its pause. */
  rest(): void {
    if (this.isResting) return
    this.isResting = true
    clearTimeout(this.timer)
    this.left -= performance.now() - this.since
  }

  /** A new tutorial rests until its page shows. */
  resume(): void {
    if (!this.isResting) return
    this.isResting = false
    this.goOn()
  }

  log(...[name, about]: EventOf<TutorialEvents>): void {
    const common = { tutorial_type: this.type } satisfies Record<'tutorial_type', string>
    PostHogAnalyticsEventRepository.logEvent(...([name, { ...common, ...about }] as AnalyticsEvent))
  }

  override dispose(): void {
    this.rest()
    super.dispose()
  }

  private goOn(): void {
    this.since = performance.now()
    const [beat, ...later] = this.beats
    if (!beat || this.isResting) return
    if (this.left > 0) {
      this.timer = setTimeout(() => {
        this.left = 0
        this.goOn()
      }, this.left)
      return
    }
    this.beats = later
    this.left = later[0]?.after ?? 0
    this.take(beat)
    this.goOn()
  }
}
