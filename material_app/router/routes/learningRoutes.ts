import { LeitnerType } from 'shared/models/Leitner.ts'
import { Media } from 'shared/models/Media.ts'
import { PlaylistItemType } from 'shared/models/MediaType.ts'
import { LeitnerWordListPageArguments } from '../../models/Arguments/LeitnerWordListPageArguments.ts'
import { lazyPage } from '../lazyPage.ts'
import { type Location, type PageRoute, page } from '../PageRoute.ts'
import { plain } from './plain.ts'
import { BadAddress, extraObject, idOf, queryId } from './readers.ts'
import { notificationControlCenterRoute, reviewStateRoute, soundSettingRoute } from './smallRoutes.ts'

/** The learning pages that open above many others: each function makes one group. */

export interface StartExamArguments {
  readonly leitnerId?: number
  readonly categoryId?: number
  readonly kind?: PlaylistItemType
  readonly contentId?: number
  readonly startPoint: 'leitner' | 'knowledgeBox' | 'startLearning'
  readonly leitnerType?: LeitnerType
}

type ExamStart = (location: Location) => StartExamArguments

const boxExamStart: ExamStart = ({ params }) => ({ leitnerId: idOf(params.leitnerId), startPoint: 'leitner' })

const categoryExamStart: ExamStart = location => ({
  ...boxExamStart(location),
  categoryId: idOf(location.params.categoryId),
})

const adminBankExamStart: ExamStart = () => ({ startPoint: 'startLearning', leitnerType: 'admin' })

const contentParams = {
  series: 'seriesId',
  episode: 'seriesId',
  movie: 'movieId',
  channel: 'streamId',
  stream: 'streamId',
}

const knowledgeExamStart =
  (kind?: PlaylistItemType): ExamStart =>
  location => {
    const playedKind = kind ?? kindOfPlayer(location)
    return {
      kind: playedKind,
      contentId: idOf(location.params[contentParams[playedKind]]),
      leitnerId: idOf(location.params.leitnerId),
      startPoint: 'knowledgeBox',
    }
  }

/** Under the player the kind stands in its media key. */
const kindOfPlayer = ({ params }: Location): PlaylistItemType =>
  PlaylistItemType.fromText(Media.fromRouteKey(params.hash)?.kind) ?? 'movie'

function wordBox({ params, extra }: Location): number {
  const leitnerId = idOf(params.leitnerId)
  if (leitnerId || extra === undefined || extra === null) return leitnerId
  if (!Number.isInteger(extra)) throw new BadAddress('the box of a word is no id')
  return extra as number
}

const WordInfoPage = lazyPage(() => import('../../views/pages/Words/WordInfoPage.tsx'))

const wordRoute = (path: string, isUserBox: boolean): PageRoute =>
  page({
    path,
    title: 'word_info',
    args: location => ({ leitnerId: wordBox(location), wordId: idOf(location.params.wordId), isUserBox }),
    page: WordInfoPage,
    children: () => [plain('categorySelection', { title: 'move_to_a_category' })],
  })

export const wordInfoRoute = (isUserBox = false) => wordRoute('wordInfo/:wordId', isUserBox)
export const leitnerWordInfoRoute = () => wordRoute('leitners/:leitnerId/wordInfo/:wordId', false)

const LeitnerAddWordPage = lazyPage(() => import('../../views/pages/Words/LeitnerAddWordPage.tsx'))

const addWordRoute = () =>
  page({
    path: 'add-word',
    title: 'add_word',
    args: ({ params }) => ({ leitnerId: idOf(params.leitnerId), categoryId: idOf(params.categoryId) }),
    page: LeitnerAddWordPage,
  })

const examRoute = (start: ExamStart): PageRoute =>
  plain('exam', {
    title: 'exam',
    args: location => (extraObject(location) as StartExamArguments | undefined) ?? start(location),
    children: () => [
      wordInfoRoute(),
      plain('examReports', { title: 'exam_reports', children: () => [notificationControlCenterRoute()] }),
      reviewStateRoute(),
      notificationControlCenterRoute(),
      soundSettingRoute(),
    ],
  })

export const adminExamRoute = () => examRoute(adminBankExamStart)

const categoryRoute = (isUserBox: boolean): PageRoute =>
  plain('categories/:categoryId', {
    title: 'category',
    args: ({ params }) => ({ leitnerId: idOf(params.leitnerId), categoryId: idOf(params.categoryId), isUserBox }),
    children: () => [wordInfoRoute(isUserBox), examRoute(categoryExamStart), addWordRoute()],
  })

const boxRoute = (path: string, isUserBox: boolean): PageRoute =>
  plain(path, {
    title: 'leitner',
    args: ({ params, extra }) => ({ leitnerId: idOf(params.leitnerId), opensWords: isUserBox && extra === true }),
    children: () => [wordInfoRoute(isUserBox), examRoute(boxExamStart), addWordRoute(), categoryRoute(isUserBox)],
  })

export const leitnerBoxRoutes = (): readonly PageRoute[] => [
  boxRoute('userLeitners/:leitnerId', true),
  boxRoute('tavikLeitners/:leitnerId', false),
]

export const leitnerBankRoute = (): PageRoute =>
  plain('leitnerBank', {
    title: 'leitner_bank',
    args: location => {
      const type = LeitnerType.fromText(extraObject(location)?.leitnerType) ?? 'admin'
      return { tab: LeitnerType.members.indexOf(type) }
    },
    children: () => [reviewStateRoute(), ...leitnerBoxRoutes(), adminExamRoute()],
  })

export const conceptRoute = () =>
  plain('concept', {
    title: 'leitner_concept',
    args: ({ extra }) => {
      if (!Array.isArray(extra)) throw new BadAddress('there are no concepts to show')
      return { concepts: extra }
    },
  })

export const totalKnowledgeMapRoute = () =>
  plain('totalKnowledgeMap', { title: 'knowledge_map', children: leitnerBoxRoutes })

export const recentlyKnowledgeMapRoute = () =>
  plain('recentlyKnowledgeMap', { title: 'knowledge_map', children: leitnerBoxRoutes })

const looseId = (value: unknown) => (/^\d+$/.test(String(value)) ? Number(value) : undefined)

export const knowledgeMapRoute = (kind?: PlaylistItemType): PageRoute =>
  plain('knowledgeMap/:knowledgeMapId', {
    title: 'knowledge_map',
    args: location => {
      const { childId, contentId } = extraObject(location) ?? {}
      return {
        kind: kind ?? kindOfPlayer(location),
        knowledgeMapId: idOf(location.params.knowledgeMapId),
        leitnerId: queryId(location.query, 'leitnerId') ?? 0,
        childId: looseId(childId),
        contentId: looseId(contentId),
      }
    },
    children: () => [leitnerWordInfoRoute(), examRoute(knowledgeExamStart(kind))],
  })

const LeitnerWordListPage = lazyPage(() => import('../../views/pages/Words/LeitnerWordListPage.tsx'))

export const leitnerWordListRoute = (): PageRoute =>
  page({
    path: 'leitnerWordList/:base64String',
    title: 'word_lists',
    page: LeitnerWordListPage,
    args: ({ params }) => LeitnerWordListPageArguments.fromBase64String(params.base64String),
    children: () => [leitnerWordInfoRoute(), adminExamRoute()],
  })

export const howAppsWorkRoute = (isLeitner = false) =>
  plain('howAppsWork', { title: 'how_app_work', args: () => ({ isLeitner }) })
