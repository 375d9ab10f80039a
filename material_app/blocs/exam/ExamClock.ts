import { dailyGoalMinutes } from 'shared/models/NotificationSetting.ts'
import { ExamTimeCache } from 'shared/resources/cacheProvider/ExamTimeCache.ts'
import { localDay } from 'shared/utils/localDay.ts'
import { locator } from '../../start/locator.ts'
import { ExamTimerManager } from './ExamTimerManager.ts'

interface TimedExam {
  /** A question stands there, and no other page lies over it. */
  isAsking(): boolean
  onTimeUp(): void
  /** There is time again. */
  onTimeWon(): void
}

/** In seconds. */
export const usualExamTime = 600

/** The time that the learner has for exams today. It runs while they see a question. */
export class ExamClock extends ExamTimerManager {
  /** Whose time is being used. None until that is known, and after the exam. */
  day = ''
  private readonly exam: TimedExam
  private isOutOfSight = false
  private isResting = false
  /** Only the latest answer to how much time there is counts. */
  private timesAsked = 0

  constructor(exam: TimedExam) {
    super(() => exam.onTimeUp())
    this.exam = exam
  }

  begin(): void {
    this.reset()
    void this.readTime()
  }

  /** Goes on with an exam from before a reload. */
  restore({ total, remaining }: Pick<ExamTimerManager, 'total' | 'remaining'>, day: string): void {
    this.timesAsked++
    this.day = day
    this.reset(total, remaining)
    this.heedDay()
  }

  /** Rests until there is a question, and while nobody sees it. */
  follow(): void {
    if (this.exam.isAsking() && !this.isOutOfSight && !this.isResting) this.start()
    else this.pause()
  }

  /** Something else has the learner's attention, and is not to cost time. */
  async restDuring(work: Promise<unknown>): Promise<void> {
    this.isResting = true
    this.follow()
    try {
      await work
    } finally {
      this.isResting = false
      this.follow()
    }
  }

  override setTotal(total: number): void {
    super.setTotal(total)
    if (this.remaining > 0) this.exam.onTimeWon()
    this.follow()
  }

  hide(): void {
    this.isOutOfSight = true
    this.follow()
    this.save()
  }

  show(): void {
    this.isOutOfSight = false
    if (this.day) this.heedDay()
    this.follow()
  }

  /** After midnight, what is left says nothing about the new day. */
  save(): void {
    if (this.total !== undefined && this.day === localDay()) void ExamTimeCache.store(this.remaining)
  }

  /** From now on another exam may use up the rest. */
  end(): void {
    this.save()
    this.timesAsked++
    this.day = ''
  }

  override dispose(): void {
    this.save()
    super.dispose()
  }

  /** Who goes on the next morning has all the time of the new day. */
  private heedDay(): void {
    if (this.day !== localDay()) void this.readTime()
  }

  /** The daily goal, less what of it was used up today. */
  private async readTime(): Promise<void> {
    const asked = ++this.timesAsked
    const settings = await locator().controlCenter.loadSettings({ quiet: true })
    const seconds = settings ? await ExamTimeCache.effectiveExamTime(dailyGoalMinutes(settings) * 60) : usualExamTime
    if (this.disposed || asked !== this.timesAsked) return
    this.day = localDay()
    this.reset(seconds)
    this.exam.onTimeWon()
    this.follow()
  }
}
