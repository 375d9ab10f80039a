import type { UserBloc } from '../blocs/account/UserBloc.ts'
import { followAppLifecycle } from '../utils/appLifecycle.ts'
import { backendAnswers } from './askAboutWaitingCalls.tsx'

/**
 * Answers of exams that have not arrived yet go out with the app's start, with every connection, after every sign-in, and
 * once the backend is back. To be called when the first screen is there.
 */
export async function followExamAnswers(user: UserBloc): Promise<void> {
  const { examAnswers } = await import('../blocs/exam/ExamAnswers.ts')
  const send = () => void examAnswers.send()
  let sentFor: string | undefined
  const follow = () => {
    if (user.token && user.token !== sentFor) send()
    sentFor = user.token
  }
  follow()
  user.subscribe(follow)
  addEventListener('online', send)
  backendAnswers.addEventListener('answer', () => void examAnswers.sendAgain())
  followAppLifecycle({ paused: () => examAnswers.hide(), resumed: send })
}
