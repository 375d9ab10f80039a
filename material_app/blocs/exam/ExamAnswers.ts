import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import type { Outcome } from 'shared/blocs/bloc/Outcome.ts'
import { examAnswerToSubmitEntry, type Question } from 'shared/models/ExamItem.ts'
import type { Word } from 'shared/models/Word.ts'
import { inOneTab, joinTabs } from 'shared/platform/tabs.ts'
import { ExamAnswerCache, WordAnswers } from 'shared/resources/cacheProvider/ExamAnswerCache.ts'
import { locator } from '../../start/locator.ts'

/** In milliseconds: how long answers are kept on which the backend breaks. Then their word is asked again. */
const patience = 24 * 60 * 60 * 1000

/** In milliseconds: a word that has been in an exam for longer may have been practised on another device since. */
const freshness = 60 * 60 * 1000

/** In milliseconds: what could not be sent rests for so long, then for twice as long each time. */
const shortestRest = 30_000

/**
 * Answers on their way to the backend. The device keeps them, under the account, until they have arrived. An answer that
 * counts twice would lift its word by two levels: whether it has counted shows in the word itself.
 */
export class ExamAnswers extends Bloc {
  /** Rises with each word that is done: what the backend was asked before does not know of it. */
  wordsDone = 0
  /** Given just now, about words as they are now, and not sent yet. */
  private readonly fresh = new Map<string, WordAnswers>()
  /** Whose answers another tab has brought to the backend. What this one still asks about them is older. */
  private readonly doneElsewhere = new Set<string>()
  /** The last attempt for each word. */
  private readonly attempts = new Map<string, Promise<Fate>>()
  private sending: Promise<void> | undefined
  private isWanted = false
  /** When some could not be sent. */
  private failedAt: number | undefined
  private rest = shortestRest
  private holdsLock = false
  /** Another tab may have sent what this one has kept. */
  private readonly tabs = joinTabs('examAnswers', key => {
    this.fresh.delete(key)
    this.doneElsewhere.add(key)
  })

  /** `loadedAt`: the `moment` when the backend gave the word to the exam. What is known of it here is as old. */
  async keep(
    { id = 0, leitner_id, learning_level, knowledge_status }: Word,
    questions: readonly Question[],
    loadedAt = moment(),
  ) {
    const answers = questions.map((question, place) => examAnswerToSubmitEntry(place, question))
    const kept = WordAnswers.create({
      word_id: id,
      leitner_id,
      learning_level,
      knowledge_status,
      answers,
    })
    const key = ExamAnswerCache.keyOf(userId(), id)
    this.wordsDone++
    const isFresh = moment() - loadedAt < freshness
    if (isFresh && !this.doneElsewhere.has(key)) this.fresh.set(key, kept)
    await ExamAnswerCache.write(key, kept)
    await this.send()
  }

  /** The words whose answers the backend may not know yet. */
  async waitingWords(): Promise<ReadonlySet<number | undefined>> {
    // Read before storage is asked: meanwhile some may be stored, and be in neither list.
    const { unsent } = this
    return new Set([...unsent, ...(await this.waiting())].map(([, { word_id }]) => word_id))
  }

  /** Sends what waits. Ends when all has arrived, or when nothing can arrive now. */
  send(): Promise<void> {
    this.isWanted = true
    this.sending ??= this.sendAll().finally(() => {
      this.sending = undefined
    })
    return this.sending
  }

  /** A call has gone through: what could not be sent before may arrive now. */
  async sendAgain(): Promise<void> {
    if (this.failedAt === undefined || performance.now() - this.failedAt < this.rest) return
    this.rest *= 2
    await this.send()
  }

  /**
   * The page may be ended at any moment: there is no time for one after the other. What isn't being sent yet has to wait:
   * Firefox keeps pages that were left, with a lock that they ask for on their way out.
   */
  hide(): void {
    if (this.holdsLock) for (const [key, kept] of this.unsent) void this.submit(key, kept)
  }

  /** Somebody else may have signed in since. */
  private get unsent() {
    return [...this.fresh].filter(([key]) => ExamAnswerCache.isOf(userId(), key))
  }

  private async sendAll(): Promise<void> {
    while (this.isWanted) {
      this.isWanted = false
      this.failedAt = undefined
      await inOneTab('examAnswers', async () => {
        this.holdsLock = true
        try {
          const waiting = await this.waiting()
          for (const [key, kept] of waiting) {
            const fate = await this.settle(key, kept)
            if (fate !== 'settled') this.failedAt = performance.now()
            if (fate === 'disconnected') {
              // Until they can go out, their words may be practised on another device.
              for (const [each] of waiting) this.fresh.delete(each)
              break
            }
            if (fate === 'failed') await this.countFailure(key, kept)
          }
        } finally {
          this.holdsLock = false
        }
      })
    }
    if (this.failedAt === undefined) this.rest = shortestRest
  }

  private async waiting(): Promise<readonly (readonly [string, WordAnswers])[]> {
    return locator().user.token ? ExamAnswerCache.readAll(userId()) : []
  }

  private async settle(key: string, kept: WordAnswers): Promise<Fate> {
    const attempt = this.attempts.get(key)
    await attempt
    // Never sent, so it can't have counted: no need to read the word first.
    if (this.fresh.has(key)) return this.submit(key, kept)
    // They may have arrived since this round began.
    if (attempt && !(await ExamAnswerCache.has(key))) return 'settled'
    const word = await this.readWord(kept)
    const fate = fateOf(word)
    if (fate !== 'settled') return fate
    if (word.kind === 'done' && word.data && hasCounted(kept, word.data)) {
      await this.forget(key)
      return 'settled'
    }
    if (attempt === this.attempts.get(key)) return this.submit(key, kept)
    // They went out while the word was read: it has to be read again.
    return this.settle(key, kept)
  }

  private submit(key: string, kept: WordAnswers): Promise<Fate> {
    this.fresh.delete(key)
    const attempt = this.deliver(key, kept)
    this.attempts.set(key, attempt)
    return attempt
  }

  private async deliver(key: string, kept: WordAnswers): Promise<Fate> {
    const outcome = await this.write(Bloc.mainDataManager.submitExam({ answers: kept.answers }), { quiet: true })
    const fate = fateOf(outcome)
    if (fate === 'settled') await this.forget(key)
    if (outcome.kind !== 'done') return fate
    locator().learningChanges.add()
    void this.readWord(kept)
    return fate
  }

  private async countFailure(key: string, kept: WordAnswers): Promise<void> {
    const { failed_at = Date.now() } = kept
    if (Date.now() - failed_at > patience) return this.forget(key)
    // Newer ones about the same word may be there by now.
    if (!kept.failed_at && !this.fresh.has(key)) {
      await ExamAnswerCache.write(key, { ...kept, failed_at })
    }
  }

  private async readWord({ leitner_id, word_id }: WordAnswers): Promise<Outcome<Word>> {
    const once = { waits: false, repeatable: false, endsSession: false }
    const outcome = await this.write(Bloc.mainDataManager.getLeitnerWord(leitner_id, word_id, once), { quiet: true })
    if (outcome.kind === 'done' && outcome.data) locator().words.noteAnswer([outcome.data], outcome.askedAt)
    return outcome
  }

  private async forget(key: string): Promise<void> {
    this.fresh.delete(key)
    this.tabs.tell(key)
    await ExamAnswerCache.delete(key)
  }
}

const userId = () => locator().user.user?.id

/** Whether the word has changed since it was asked. Fields that one side lacks are not compared. */
const hasCounted = (kept: WordAnswers, word: Word): boolean =>
  (['learning_level', 'knowledge_status'] as const).some(
    field => kept[field] !== undefined && word[field] !== undefined && kept[field] !== word[field],
  )

/** Settled: the backend has said yes or no. Disconnected: nothing else would arrive either. */
type Fate = 'settled' | 'failed' | 'disconnected'

function fateOf(outcome: Outcome<unknown>): Fate {
  if (outcome.kind === 'cancelled') return 'disconnected'
  if (outcome.kind !== 'failed') return 'settled'
  const { kind, status = 0, body } = outcome.failure
  // The session goes on, so a 401 is about this word alone, such as one of a box that is shared no longer.
  if (kind === 'unreadable' || status === 401 || status === 500) return 'failed'
  if (!status || status > 500 || [408, 426, 429].includes(status)) return 'disconnected'
  // Without a word of the backend, it is a filter on the way that has said no.
  return body ? 'settled' : 'failed'
}

export const examAnswers = new ExamAnswers()
