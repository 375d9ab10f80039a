import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { isLost, type Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { type ExamModel, flowFromStartPoint } from 'shared/models/Exam.ts'
import type { ExamAnswer, ExamItem } from 'shared/models/ExamItem.ts'
import { type ExamType, listeningTypes } from 'shared/models/ExamQuestion.ts'
import type { ExamResultData } from 'shared/models/ExamResult.ts'
import { keepPictures } from 'shared/platform/keepPictures.ts'
import { TTSUtils } from 'shared/platform/speech.ts'
import type { StartExamArguments } from '../../models/Arguments/StartExamArguments.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { pageStack, pathOf } from '../../router/navigation.ts'
import { locator } from '../../start/locator.ts'
import { followAppLifecycle } from '../../utils/appLifecycle.ts'
import { examAnswers } from './ExamAnswers.ts'
import { ExamClock, usualExamTime } from './ExamClock.ts'
import { begin, type ExamEffect, type ExamEvent, type ExamSession, wordsAtOnce, wordsToAskFor } from './ExamSession.ts'
import { examQuery } from './examQuery.ts'
import { questionPictures } from './questionPicture.ts'
import { questionTypes } from './questionTypes.ts'
import { step } from './step.ts'

type LoadEffect = Extract<ExamEffect, { type: 'load' }>

/** Whoever presses right after a question has changed means what was there before. In milliseconds. */
export const briefRest = 400
/** How long an exam waits for more words, in milliseconds. Its answers go on arriving after it. */
const longestWait = 10_000
/** In milliseconds: whoever was away for longer may have practised the same words with another device. */
const longAway = 60_000

/** One exam on its page: from the first question to the result, and perhaps to another one. */
export class ExamBloc extends Bloc {
  session: ExamSession
  /** Set once the exam has ended. */
  result: ExamResultData | undefined
  /** Why there was no first question. Without it there are no words. */
  trouble: Trouble | undefined
  /** The panel over the last question has left by itself a moment ago. */
  hasJustGoneOn = false
  /** The question has taken the place of another one a moment ago. */
  isQuestionNew = false
  /** The learner can't listen now, until the exam ends. */
  cannotListen = false
  readonly startArguments: StartExamArguments
  readonly timer = this.part(
    new ExamClock({
      isAsking: () => this.isAsking,
      onTimeUp: () => this.hear({ type: 'timeUp' }),
      onTimeWon: () => this.hear({ type: 'timeWon' }),
    }),
  )
  private readonly pageId: string
  /** Another page may lie above it when the exam ends. */
  private readonly path = pathOf(pageStack().top.address)
  private isNearEndPromptShown = false
  private wayOut: string | undefined
  private endOfWait: ReturnType<typeof setTimeout> | undefined
  private endOfRest: ReturnType<typeof setTimeout> | undefined
  private starts = 0
  /** Held so that they show without a connection too. */
  private pictures: ReturnType<typeof keepPictures> = []
  /**
   * By the ids of words, but for those from before a reload: a browser that has crashed gives back an older exam, and
   * what was answered since may have arrived.
   */
  private readonly loadedAt = new Map<number | undefined, number>()
  private leftAt = 0
  private readonly unfollow: readonly (() => void)[]

  /** With a result the exam is over already: its page was loaded anew. */
  constructor(pageId: string, start: StartExamArguments, result?: ExamResultData) {
    super()
    this.pageId = pageId
    this.startArguments = start
    this.result = result
    this.session = this.newSession().session
    this.unfollow = [
      followAppLifecycle({ paused: () => this.pause(), resumed: () => this.resume() }),
      TTSUtils.follow(() => this.heedVoices()),
      pageStack().subscribe(() => this.timer.follow()),
    ]
    locator().sounds.bumpMuteHintCount()
    if (!result) this.start()
  }

  /** A running exam. Nothing else would know its answers: the backend gets those of a word once it is done. */
  get heldState() {
    const { session, cannotListen, isNearEndPromptShown, timer } = this
    if (this.result || (session.stage !== 'asking' && session.stage !== 'waiting')) return undefined
    return {
      session: { ...session, known: [...session.known], passedOver: [...session.passedOver] },
      own: { cannotListen, isNearEndPromptShown, day: timer.day },
      time: { total: timer.total, remaining: timer.remaining },
    }
  }

  set heldState(held) {
    if (!held || this.result) return
    const { session, time } = held
    const { day, ...own } = held.own
    // What the constructor has begun to load would belong to a new exam.
    this.starts++
    Object.assign(this, own)
    this.session = { ...session, known: new Set(session.known), passedOver: new Set(session.passedOver) }
    const { learning, review } = session.sections
    this.pictures = keepPictures(questionPictures([...session.batch, ...learning.words, ...review.words]))
    this.timer.restore(time, day)
    this.loadAgain()
    this.timer.follow()
    this.limitWait()
    // A judged question would stay for good: the panel that leads on opens only with its answer.
    this.hear({ type: 'continued' })
    if (!this.result && session.correctCount + session.incorrectCount > 0) void this.openWayOut()
  }

  start(): void {
    this.starts++
    this.cannotListen = false
    const { session, effects } = this.newSession()
    this.session = session
    if (this.result) this.keepResult(undefined)
    this.trouble = undefined
    this.isNearEndPromptShown = false
    this.timer.begin()
    for (const effect of effects) this.carryOut(effect)
    this.notifyChanged()
  }

  /** Gives the verdict that is to be shown, if any: the first answer counts. */
  answer(answer: ExamAnswer): ExamSession['judged'] {
    const { exam, judged } = this.session
    if (!exam || judged || this.result) return undefined
    // The rest of a sentence would be heard over the verdict.
    TTSUtils.stop()
    void this.openWayOut()
    this.hear({ type: 'answered', answer })
    // What a page stores as it goes, some browsers drop.
    this.timer.save()
    return this.session.judged
  }

  /** True once in each exam, for what is asked shortly before its end: not before something was answered. */
  consumeNearEndPrompt(): boolean {
    const { correctCount, incorrectCount } = this.session
    const isDue = correctCount + incorrectCount > 0 && this.timer.remaining > 0
    if (this.isNearEndPromptShown || this.result || !isDue) return false
    this.isNearEndPromptShown = true
    return true
  }

  /** From this question to the next one, or to the result. */
  goOn(from: ExamModel): void {
    if (this.session.exam === from) this.hear({ type: 'continued' })
  }

  /** The same, without a press of the learner. */
  goOnByItself(from: ExamModel): void {
    // Closed by hand, the panel may run out while it leaves the screen.
    if (this.session.exam !== from) return
    this.hasJustGoneOn = true
    setTimeout(() => {
      this.hasJustGoneOn = false
    }, briefRest)
    this.goOn(from)
  }

  /** Leaves by the close button. Such a press is never meant for the panel that has just gone. */
  leave(): void {
    this.hasJustGoneOn = false
    void pageStack().back()
  }

  /** The learner does not want to practise this word. */
  skipWord(): void {
    const { exam, judged } = this.session
    if (!exam?.word || judged) return
    this.hear({ type: 'skipped' })
    void locator().words.judge(exam.word, { knowledge_status: 'skipped' })
  }

  skipAudioQuestions(): void {
    this.cannotListen = true
    this.hear({ type: 'passOver', types: this.passedOver() })
  }

  override dispose(): void {
    TTSUtils.stop()
    for (const unfollow of this.unfollow) unfollow()
    clearTimeout(this.endOfWait)
    super.dispose()
  }

  private newSession() {
    const { startPointType, level } = this.startArguments
    return begin(flowFromStartPoint(startPointType, level) ?? 'learningNewOnly', this.passedOver())
  }

  private passedOver(): ReadonlySet<ExamType> {
    const isSilent = this.cannotListen || !TTSUtils.hasVoice
    const spoken = (Object.keys(questionTypes) as ExamType[]).filter(type => questionTypes[type].needsVoice)
    return new Set([...(isSilent ? spoken : []), ...(this.cannotListen ? listeningTypes : [])])
  }

  /** Voices may come after the exam has found nothing that it could ask without them. */
  private heedVoices(): void {
    const types = this.passedOver()
    const { stage, known, passedOver, sections } = this.session
    const waiting = sections.learning.words.length + sections.review.words.length
    // Before the first question, words that have come and don't wait for it were passed over.
    const isSilenced = stage === 'empty' || (stage === 'starting' && known.size > waiting)
    if (isSilenced && !this.trouble && types.size < passedOver.size) this.start()
    else this.hear({ type: 'passOver', types })
  }

  private hear(event: ExamEvent): void {
    if (this.disposed || this.result) return
    const { session, effects } = step(this.session, event)
    if (session === this.session) return
    if (this.session.exam && session.number !== this.session.number) this.restBriefly()
    this.session = session
    for (const effect of effects) this.carryOut(effect)
    this.timer.follow()
    this.limitWait()
    this.notifyChanged()
  }

  private restBriefly(): void {
    clearTimeout(this.endOfRest)
    this.isQuestionNew = true
    this.endOfRest = setTimeout(() => {
      this.isQuestionNew = false
      this.notifyChanged()
    }, briefRest)
  }

  /** On a line that only hangs, more words would take a minute to fail. */
  private limitWait(): void {
    if (this.session.stage === 'waiting') {
      this.endOfWait ??= setTimeout(() => this.hear({ type: 'left' }), longestWait)
    } else {
      clearTimeout(this.endOfWait)
      this.endOfWait = undefined
    }
  }

  private carryOut(effect: ExamEffect): void {
    if (effect.type === 'load') void this.load(effect, this.starts)
    else if (effect.type === 'wordDone')
      void examAnswers.keep(effect.word, effect.questions, this.loadedAt.get(effect.word.id) ?? 0)
    else if (effect.type === 'finished') this.end()
    else if (effect.section === 'learning') PostHogAnalyticsEventRepository.logExamLearningToReviewSwitched()
    else PostHogAnalyticsEventRepository.logExamReviewToLearningSwitched()
  }

  /** The words that were on their way when the app was thrown out of the memory. */
  private loadAgain(): void {
    const { sections, stage } = this.session
    for (const section of ['learning', 'review'] as const) {
      const { supply, unfinished } = sections[section]
      if (supply !== 'asked') continue
      void this.load({ type: 'load', section, unfinished, afterAnswers: stage === 'waiting' }, this.starts)
    }
  }

  private async load({ section, unfinished, afterAnswers }: LoadEffect, start: number): Promise<void> {
    if (afterAnswers) await examAnswers.send()
    const { wordsDone } = examAnswers
    const waiting = await examAnswers.waitingWords()
    if (this.disposed || start !== this.starts) return
    // Only the first call for words is repeated by the client: later the exam itself asks again.
    const isFirst = this.session.stage === 'starting' && !afterAnswers
    const options = isFirst ? undefined : { repeatable: false }
    const reviewType = section === 'learning' ? 'learning' : 'exam'
    const ask = (count: number) => {
      const query = { ...examQuery(this.startArguments), count }
      const question = Bloc.mainDataManager.startExam(query, reviewType, options)
      return this.read(section, question, { quiet: true, waits: isFirst })
    }
    // Words whose answers it doesn't know yet come once more.
    const count = wordsToAskFor(unfinished + waiting.size)
    let outcome = await ask(count)
    const isRefused = outcome.kind !== 'done' && outcome.kind !== 'cancelled' && !isLost(outcome)
    if (isRefused && count > wordsAtOnce) outcome = await ask(wordsAtOnce)
    if (outcome.kind === 'cancelled') return
    if (outcome.kind !== 'done') this.trouble = outcome
    const items = outcome.kind === 'done' ? (outcome.data ?? []).map(item => this.withBox(item)) : undefined
    if (outcome.kind === 'done' && items) {
      const { known } = this.session
      for (const { word } of items) if (!known.has(word.id)) this.loadedAt.set(word.id, moment())
      this.pictures = [...this.pictures, ...keepPictures(questionPictures(items))]
      locator().words.noteAnswer(
        items.map(({ word }) => word),
        outcome.askedAt,
      )
    }
    this.hear({
      type: 'loaded',
      section,
      items: items?.filter(({ word }) => !waiting.has(word.id)),
      isUpToDate: waiting.size === 0 && wordsDone === examAnswers.wordsDone,
    })
  }

  /** Its box, which the answer may leave out, is the way to a word. */
  private withBox(item: ExamItem): ExamItem {
    const leitner_id =
      item.word.leitner_id ?? locator().words.of(item.word)?.leitner_id ?? this.startArguments.leitnerId
    return { ...item, word: { ...item.word, leitner_id: leitner_id || undefined } }
  }

  private get isAsking(): boolean {
    const { stage } = this.session
    return !this.result && !this.isCovered && (stage === 'asking' || stage === 'waiting')
  }

  /** By a page that a push has opened, for example. To look up the asked word takes time of the exam. */
  private get isCovered(): boolean {
    const stack = pageStack()
    const above = pathOf(stack.top.address)
    return stack.isCovered(this.pageId) && !(above.startsWith(`${this.path}/`) && /\/wordInfo\/\d+$/.test(above))
  }

  private pause(): void {
    TTSUtils.stop()
    this.leftAt = moment()
    this.timer.hide()
  }

  private resume(): void {
    if (moment() - this.leftAt > longAway) this.loadedAt.clear()
    this.timer.show()
  }

  /** From the first answer on, the way back leads to the result. */
  private async openWayOut(): Promise<void> {
    if (this.wayOut) return
    const id = crypto.randomUUID()
    this.wayOut = id
    const end = await pageStack().openOverlay<'dropped'>(id, undefined, this.pageId, 'dropped')
    if (this.wayOut !== id || this.disposed) return
    this.wayOut = undefined
    if (end === 'dropped' || this.hasJustGoneOn) void this.openWayOut()
    else this.hear({ type: 'left' })
  }

  private end(): void {
    const { correctCount, incorrectCount } = this.session
    const { total = usualExamTime, elapsed } = this.timer
    const totalAnswered = correctCount + incorrectCount
    this.timer.end()
    PostHogAnalyticsEventRepository.logEvent('ExamResultViewed', {
      elapsed_time_seconds: String(elapsed),
      total_time_seconds: String(total),
      remaining_time_seconds: String(total - elapsed),
      answered_question_count: String(totalAnswered),
      correct_answer_count: String(correctCount),
      incorrect_answer_count: String(incorrectCount),
    })
    const { wayOut } = this
    this.wayOut = undefined
    if (wayOut) void pageStack().closeOverlay(wayOut)
    this.keepResult({ correctCount, incorrectCount, totalAnswered, elapsed })
  }

  /** A reload of the page finds it again. */
  private keepResult(result: ExamResultData | undefined): void {
    this.result = result
    const address = `${this.path}${result ? '?result=true' : ''}`
    void pageStack().keepExtra(this.pageId, { ...this.startArguments, result }, address)
  }
}
