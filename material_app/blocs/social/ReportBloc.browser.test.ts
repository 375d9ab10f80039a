/*
 * Drives ReportBloc against a mocked data manager and a minimal page stack. The tests read the
 * form handed to the mocks, to see which of the two calls was chosen and what it carries, and then
 * look at the result and at how long a draft lives. The send helper plays one whole report, from
 * the choice of reasons to the answer.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { ReportedItem } from 'shared/models/Report.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installPageStack } from '../../router/navigation.ts'
import type { PageStack } from '../../router/PageStack.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { ReportBloc } from './ReportBloc.ts'

const sendReport = vi.fn()
const sendFeedback = vi.fn()
/**
 * Holds the last callback registered with onLeave, so that a test can play the leaving of the page
 * by calling it.
 */
let leavePage = () => {}
beforeEach(() => {
  // The reset also forgets earlier calls, so mock.calls[0] belongs to the running test. Unless a
  // test says otherwise, the backend takes everything.
  for (const call of [sendReport, sendFeedback]) call.mockReset().mockResolvedValue({ status: true })
  Bloc.mainDataManager = { sendReport, sendFeedback } as never
  Bloc.tellUser = vi.fn()
  const onLeave = (_: string, dispose: () => void) => {
    leavePage = dispose
  }
  installPageStack({ top: { id: 'page', address: '/home/movies/12?openComments=true' }, onLeave } as PageStack)
  installTestBlocs({ user: { user: { id: '7', mobile: '912', birthdate: '1990-01-01' } } })
})

/**
 * Device fields depend on the browser that runs the test, so they are dropped by name.
 */
const fieldsOf = (form: FormData) => [...form].filter(([name]) => !name.includes('device'))

async function send(item: ReportedItem, description = '') {
  const bloc = new ReportBloc(item, 'commentItemMenu')
  // The third toggle takes hate speech out again, which leaves only the scam reason. The toggle
  // after the loop appends it anew, so the order becomes scam, hate speech: the reverse of their
  // order in the categories.
  for (const reason of ['hate_speech_reason', 'scam_fraud_reason', 'hate_speech_reason'] as const) {
    bloc.toggleReason(reason)
  }
  bloc.toggleReason('hate_speech_reason')
  bloc.setDescription(description)
  const isTaken = await bloc.submit()
  return { isTaken, bloc }
}

it('names the reasons in the order of their choice, the page and the user', async () => {
  expect((await send({ type: 'comment', id: 'x' })).isTaken).toBe(true)
  // The id x has no digits and becomes 0, the empty description gives no field, and the query is
  // cut from the route. The birthdate of the user is not among the identity fields.
  expect(fieldsOf(sendReport.mock.calls[0]?.[0])).toEqual([
    ['type', 'comment'],
    ['id', '0'],
    ['reasons[]', 'Scam or Fraud'],
    ['reasons[]', 'Hate Speech'],
    ['route', 'home/movies/12/'],
    ['user[id]', '7'],
    ['user[mobile]', '912'],
  ])
})

it('sends what is said of the whole app as feedback', async () => {
  await send({ type: 'app', id: '7' }, 'Too loud')
  expect(sendReport).not.toHaveBeenCalled()
  // Device fields aside, the route and the user come after these five and are not compared here.
  expect(fieldsOf(sendFeedback.mock.calls[0]?.[0]).slice(0, 5)).toEqual([
    ['type', 'comment'],
    ['data[id]', '7'],
    ['data[reasons][]', 'Scam or Fraud'],
    ['data[reasons][]', 'Hate Speech'],
    ['data[message]', 'Too loud'],
  ])
})

it('tells apart whether the report was taken, after the sheet is gone too', async () => {
  sendReport.mockResolvedValue({ status: false, message: 'No' })
  const { isTaken, bloc } = await send({ type: 'movie', id: '12' })
  // The promise kept on the bloc must agree with what submit returned, for those who look only
  // later.
  expect([isTaken, await bloc.answered]).toEqual([false, false])
  expect(Bloc.tellUser).toHaveBeenCalledWith(expect.objectContaining({ kind: 'refused', message: 'No' }))
})

it('keeps what was typed about something until it is sent or the page is left', async () => {
  const report = (id: string) => new ReportBloc({ type: 'movie', id }, 'toolbarAction')
  report('1').setDescription('The sound is late')
  const again = report('1')
  // A second bloc for the same item finds the text but not the reasons, and another id has a text
  // of its own.
  expect([again.description, again.selectedReasons, report('2').description]).toEqual(['The sound is late', [], ''])
  await again.submit()
  expect(report('1').description).toBe('')
  report('1').setDescription('And the words')
  leavePage()
  expect(report('1').description).toBe('')
})
