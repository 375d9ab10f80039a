import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { ReviewStateStats } from 'shared/models/Exam.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { Vocab } from 'shared/models/Vocab.ts'
import { locator } from '../../start/locator.ts'

/** What the backend counts of the user's learning. `useLearningAnswer` asks for it, and again when it has changed. */

export const checkIns = (period: 'daily' | 'weekly' | 'monthly') =>
  new Answer(() => Bloc.mainDataManager.getDailyCheckIns(period))

export const reviewStats = () =>
  new Answer(() => Bloc.mainDataManager.getReviewStats(), undefined, ReviewStateStats.create())

export const totalKnowledge = () =>
  new Answer(() => Bloc.mainDataManager.getTotalKnowledgeMap(), undefined, Vocab.create())

/** The boxes that the user has learned with lately. */
export const recentBoxes = () =>
  withBoxes<readonly Leitner[]>(
    () => Bloc.mainDataManager.getRecentlyLeitners(),
    boxes => boxes,
  )

/** The boxes whose words the player marks. */
export const connectedBoxes = () =>
  withBoxes(
    () => Bloc.mainDataManager.getConnectedLeitners(),
    ({ connected_leitners }) => connected_leitners,
  )

/** The box that takes the words tapped in a title. */
export const linkedBox = (kind: 'movie' | 'series' | 'channel', id: number) =>
  withBoxes(
    () => Bloc.mainDataManager.getLinkedLeitner(kind, id),
    box => [box],
  )

/** Other pages show these boxes too. */
const withBoxes = <T>(ask: ConstructorParameters<typeof Answer<T>>[0], boxesIn: (data: T) => readonly Leitner[]) =>
  new Answer<T>(ask, (data, askedAt) => {
    locator().boxes.noteAnswer(boxesIn(data), askedAt)
    return data
  })
