/*
 * Moves an exam from one state to the next without side effects: `step` takes a session and an
 * event, and returns a new session with the effects that its caller has to carry out. Answers,
 * skips and arriving words lead to `goOn`, which finishes the exam or looks for a question in the
 * batch. When the batch has none left, the sections change, and when no section has words, more
 * are requested. The replies come back as `loaded` events, whose words wait in their section until
 * a batch takes them.
 */
import type { ExamSectionType } from 'shared/models/Exam.ts'
import type { ExamItem, Question } from 'shared/models/ExamItem.ts'
import { canBeAnswered } from './canBeAnswered.ts'
import type { AskedWord, ExamEffect, ExamEvent, ExamSession, Step, WordSupply } from './ExamSession.ts'
import { judge } from './judge.ts'

const batchSize = 5
const rightAnswers = 2
/** After so many questions for more words that brought none, the exam ends without them. */
const mostMisses = 2

/** What an event makes of an exam, and what is to be done about it. Events that come too late change nothing. */
export function step(session: ExamSession, event: ExamEvent): Step {
  const same = { session, effects: [] }
  if (session.stage === 'finished' || session.stage === 'empty') return same
  switch (event.type) {
    case 'loaded':
      return take(session, event)
    case 'answered':
      // A verdict blocks further answers until `goOn` clears it, so a double press is counted
      // once.
      return session.exam && !session.judged ? answer(session, session.exam.question, event.answer) : same
    case 'continued':
      return session.judged ? goOn(session) : same
    case 'skipped':
      // The word leaves the batch but stays in `known` and `unfinished`: the backend may send it
      // again, and it is then filtered out.
      return session.exam && !session.judged ? goOn(without(session, session.exam.word?.id)) : same
    case 'passOver': {
      const next = { ...session, passedOver: event.types }
      const { type } = session.exam?.question ?? {}
      // A question that is already judged keeps its panel; the new types then count from the next
      // question on.
      return type && event.types.has(type) && !session.judged ? goOn(next) : { session: next, effects: [] }
    }
    case 'timeUp':
      // With a question on the screen only the flag is set, and `goOn` ends the exam after the
      // answer or skip. Without one there is nothing to wait for.
      return session.exam ? { session: { ...session, isTimeUp: true }, effects: [] } : finish(session)
    case 'timeWon':
      return session.isTimeUp ? { session: { ...session, isTimeUp: false }, effects: [] } : same
    case 'left':
      return finish(session)
  }
}

/** Every way to the next question leads through here. */
function goOn(session: ExamSession): Step {
  return session.isTimeUp ? finish(session) : ask({ ...session, exam: undefined, judged: undefined })
}

function answer(session: ExamSession, question: Question | undefined, given: Question['answer']): Step {
  const { section, sections, batch, place, correctCount, incorrectCount } = session
  const { words, unfinished } = sections[section]
  const asked = batch[place]
  if (!question || !asked) return goOn(session)
  const isRight = judge(question, given)
  const right = isRight ? [...asked.right, question] : asked.right
  const isDone = isRight && right.length === rightAnswers
  // The count is lowered before `askForMore` reads it, so that a load sent with this answer no
  // longer includes the finished word.
  const answered: ExamSession = {
    ...withSection(session, section, { unfinished: unfinished - (isDone ? 1 : 0) }),
    judged: { answer: given, isRight, isDone },
    correctCount: correctCount + (isRight ? 1 : 0),
    incorrectCount: incorrectCount + (isRight ? 0 : 1),
    batch: batch.with(place, { ...asked, right }),
    // After a mistake the same word is asked otherwise.
    place: isRight ? place + 1 : place,
  }
  const before: readonly ExamEffect[] = isDone ? [{ type: 'wordDone', word: asked.word, questions: right }] : []
  // Asked for as soon as the last words are in the batch, so that loading can go on while the
  // learner still answers them.
  const more = askForMore(answered, words.length ? [] : [section])
  const effects = [...before, ...more.effects]
  // Matched words need no verdict: the exam goes on at once.
  if (question.type !== 'matchingWords') return { session: more.session, effects }
  const next = goOn({ ...more.session, judged: undefined })
  return { session: next.session, effects: [...effects, ...next.effects] }
}

function ask(session: ExamSession): Step {
  const { section, sections, place } = session
  const { words } = sections[section]
  // Finished words keep their places in the batch. Room appears only for a new batch, after a
  // skip, or where fewer than five words were there to fill it.
  const free = batchSize - session.batch.length
  const batch = free > 0 ? [...session.batch, ...words.slice(0, free)] : session.batch
  const filled = withSection({ ...session, batch }, section, { words: words.slice(Math.max(free, 0)) })
  for (let turn = 0; turn < batch.length; turn++) {
    // After a right answer `place` may be one past the end: in a batch of 5, place 5 leads back to
    // 0.
    const at = (place + turn) % batch.length
    const asked = batch[at] as AskedWord
    const next = nextQuestion(asked, session)
    const question = asked.questions[next]
    if (!question) continue
    const exam = { word: asked.word, question, is_learning: section === 'learning' }
    const turned = batch.with(at, { ...asked, next: next + 1 })
    const number = session.number + 1
    return { session: { ...filled, stage: 'asking', exam, number, batch: turned, place: at }, effects: [] }
  }
  return changeSection(filled)
}

/** The place of the word's next question, or -1. The only question of a word is asked twice. */
function nextQuestion({ questions, next, right }: AskedWord, { passedOver }: ExamSession): number {
  // From here on the word has no question, and `ask` passes over it. A word whose only question
  // was missed gets -1 too, as nothing was right yet.
  if (right.length === rightAnswers) return -1
  const isAsked = ({ type }: Question) => type !== undefined && !passedOver.has(type)
  const found = questions.findIndex((question, i) => i >= next && isAsked(question))
  return found < 0 && right.length === 1 && questions.filter(isAsked).length === 1
    ? questions.findIndex(isAsked)
    : found
}

/** New words and those for review take turns, batch by batch. */
function changeSection(session: ExamSession): Step {
  const { section, sections, batch } = session
  const other = section === 'learning' ? 'review' : 'learning'
  const turns: readonly ExamSectionType[] = [other, section]
  const next = turns.find(name => sections[name].words.length)
  if (!next && !batch.length) return runOut(session)
  // Without words in either section this still empties the batch. `ask` then finds nothing and
  // comes back here, and the check above leads to `runOut`; so leaving is reported once, before
  // the wait.
  const changed = ask({ ...session, section: next ?? other, batch: [], place: 0 })
  return { ...changed, effects: [{ type: 'sectionLeft', section }, ...changed.effects] }
}

/** All words are used up: the backend may have more. */
function runOut(session: ExamSession): Step {
  const names: readonly ExamSectionType[] = ['learning', 'review']
  const open = names.filter(name => session.sections[name].misses < mostMisses)
  const more = askForMore(session, open, true)
  // A request sent earlier counts too, even for a section that has used up its misses.
  const isAwaited = names.some(name => more.session.sections[name].supply === 'asked')
  if (!isAwaited) return finish(session)
  // `starting` has to last until the first question, because `finish` tells an empty exam by it.
  const stage = session.stage === 'starting' ? 'starting' : 'waiting'
  return { ...more, session: { ...more.session, stage } }
}

/** One question for more at a time. */
function askForMore(session: ExamSession, names: readonly ExamSectionType[], afterAnswers = false): Step {
  const open = names.filter(name => session.sections[name].supply === 'more')
  return {
    session: open.reduce((asked, name) => withSection(asked, name, { supply: 'asked' }), session),
    effects: open.map(section => {
      const { unfinished } = session.sections[section]
      return { type: 'load', section, unfinished, afterAnswers }
    }),
  }
}

function take(session: ExamSession, { section, items, isUpToDate }: Extract<ExamEvent, { type: 'loaded' }>): Step {
  const { known, sections, stage } = session
  const fresh = newWords(items ?? [], known)
  // Only a reply that is up to date and brings nothing new closes a section. After a failure or an
  // early reply it may be asked again.
  const isOver = !fresh.length && items !== undefined && isUpToDate
  const { misses, unfinished } = sections[section]
  // The backend may not know the latest answers yet: that it sends nothing new then does not end the exam.
  const isEarly = stage === 'asking' && items !== undefined && !isUpToDate
  // A failure at the start ends the exam at once: the user was already asked what to do.
  const missed = stage === 'starting' && !items ? mostMisses : isEarly ? misses : misses + 1
  const taken = withSection({ ...session, known: new Set([...known, ...fresh.map(({ word }) => word.id)]) }, section, {
    words: [...sections[section].words, ...fresh],
    supply: isOver ? 'over' : 'more',
    misses: fresh.length ? 0 : missed,
    unfinished: unfinished + fresh.length,
  })
  // An exam begins with new words.
  const isAwaited = !session.exam && (stage !== 'starting' || taken.sections.learning.supply !== 'asked')
  // With a question on the screen the words are only stored. At the start, reviews wait while the
  // new words are still asked for; in an exam of reviews only, that section is `over` from the
  // beginning.
  return isAwaited ? goOn(taken) : { session: taken, effects: [] }
}

function newWords(items: readonly ExamItem[], known: ExamSession['known']): readonly AskedWord[] {
  // Of words that come twice in one reply the first is kept. A word whose questions all drop out
  // still counts as known and unfinished, and `ask` passes over it.
  const ids = items.map(({ word }) => word.id)
  return items
    .filter(({ word: { id } }, i) => id !== undefined && !known.has(id) && ids.indexOf(id) === i)
    .map(item => ({
      ...item,
      questions: item.questions.filter(question => canBeAnswered(question, item.word)),
      next: 0,
      right: [],
    }))
}

const without = (session: ExamSession, id: number | undefined): ExamSession => ({
  ...session,
  batch: session.batch.filter(({ word }) => word.id !== id),
})

const withSection = (session: ExamSession, name: ExamSectionType, change: Partial<WordSupply>): ExamSession => ({
  ...session,
  sections: { ...session.sections, [name]: { ...session.sections[name], ...change } },
})

function finish(session: ExamSession): Step {
  // An exam without a first question ends as `empty` and reports no `finished` effect.
  if (session.stage === 'starting') return { session: { ...session, stage: 'empty' }, effects: [] }
  return { session: { ...session, stage: 'finished' }, effects: [{ type: 'finished' }] }
}
