/*
 * Builds the routes for boxes, words, exams and knowledge maps, which other tables hang below many
 * parents. Ids come from the path parameters of the page and of those below it, so the same exam
 * or word route works above a box, a category or a map. Each parent hands its exam a function that
 * works out the start from the address, and examArgs uses it unless the extra already holds one.
 * Flags such as isUserBox are fixed when the table is built and passed down to the children.
 */
import type { ExamResultData } from 'shared/models/ExamResult.ts'
import { isJson } from 'shared/models/fields.ts'
import { Leitner, LeitnerType } from 'shared/models/Leitner.ts'
import { Media } from 'shared/models/Media.ts'
import { PlaylistItemType } from 'shared/models/MediaType.ts'
import { Word } from 'shared/models/Word.ts'
import { LeitnerWordListPageArguments } from '../../models/Arguments/LeitnerWordListPageArguments.ts'
import type { StartExamArguments } from '../../models/Arguments/StartExamArguments.ts'
import { lazyPage } from '../lazyPage.ts'
import { type Location, type PageRoute, page, redirectOnly } from '../PageRoute.ts'
import { BadAddress, extraObject, idOf, isOn, queryId } from './readers.ts'
import { notificationControlCenterRoute, reviewStateRoute, soundSettingRoute } from './smallRoutes.ts'

/** The learning pages that open above many others: each function makes one group. */

const LeitnerExamContainer = lazyPage(() => import('../../views/pages/Exam/LeitnerExamContainer.tsx'))

const ExamReportsPage = lazyPage(() => import('../../views/pages/Exam/ExamReportsPage.tsx'))

/**
 * What the exam page gets: how to begin, and the result if the exam is already over.
 */
interface ExamArgs {
  readonly start: StartExamArguments
  readonly result: ExamResultData | undefined
}

/**
 * Works out from the address alone how an exam begins, for a link or a reload that brings no
 * extra.
 */
type ExamStart = (location: Location) => StartExamArguments

const boxExamStart: ExamStart = ({ params }) => ({ leitnerId: idOf(params.leitnerId), startPointType: 'leitner' })

/**
 * For /leitnerRoot/userLeitners/7/categories/3/exam this gives leitnerId 7 and categoryId 3. The
 * startPointType stays 'leitner', as for a whole box.
 */
const categoryExamStart: ExamStart = location => ({
  ...boxExamStart(location),
  categoryId: idOf(location.params.categoryId),
})

const adminBankExamStart: ExamStart = () => ({ startPointType: 'startLearning', leitnerType: 'admin' })

/**
 * Names the path parameter that holds the id for each kind. An episode goes by its series, and a
 * channel shares its parameter with a stream. The values must match the parameter names in the
 * route paths.
 */
const contentParams = {
  series: 'seriesId',
  episode: 'seriesId',
  movie: 'movieId',
  channel: 'streamId',
  stream: 'streamId',
}

/**
 * With a kind, the route around it is made for that one kind. Without, the kind is read from the
 * media key each time an address is resolved.
 */
const knowledgeExamStart =
  (kind?: PlaylistItemType): ExamStart =>
  location => {
    const playedKind = kind ?? kindOfPlayer(location)
    return {
      knowledgeBoxType: playedKind,
      knowledgeBoxId: idOf(location.params[contentParams[playedKind]]),
      leitnerId: idOf(location.params.leitnerId),
      startPointType: 'knowledgeBox',
    }
  }

/** Under the player the kind stands in its media key. */
const kindOfPlayer = ({ params }: Location): PlaylistItemType =>
  PlaylistItemType.fromText(Media.fromRouteKey(params.hash)?.kind) ?? 'movie'

/** An exam hands over the box of each word: it may ask for words of other boxes than the one above which it began. */
function wordBox({ params, extra }: Location): number {
  // A whole number in the extra wins over the path: above box 5 an extra of 12 gives box 12.
  if (Number.isInteger(extra)) return extra as number
  const leitnerId = idOf(params.leitnerId)
  // A box in the path is enough, whatever else the extra holds. With no box there, a missing extra
  // passes, but one of another kind is refused.
  if (leitnerId || extra === undefined || extra === null) return leitnerId
  throw new BadAddress('the box of a word is no id')
}

const WordInfoPage = lazyPage(() => import('../../views/pages/Words/WordInfoPage.tsx'))

const wordRoute = (path: string, isUserBox: boolean): PageRoute =>
  page({
    path,
    title: 'word_info',
    args: location => ({
      leitnerId: wordBox(location),
      wordId: idOf(location.params.wordId),
      isUserBox,
      opensCategories: isOn(location.query, 'categorySelection'),
    }),
    page: WordInfoPage,
    // The old step becomes a parameter: /wordInfo/9/categorySelection leads to
    // /wordInfo/9?categorySelection=true, which opensCategories reads above.
    children: () => [
      redirectOnly('categorySelection', ({ path }) => path.replace(/\/categorySelection$/, '?categorySelection=true')),
    ],
  })

export const wordInfoRoute = (isUserBox = false) => wordRoute('wordInfo/:wordId', isUserBox)
/**
 * Names its own box, which replaces the one further down the path:
 * /userLeitners/5/exam/leitners/12/wordInfo/9 is a word of box 12.
 */
const leitnerWordInfoRoute = () => wordRoute('leitners/:leitnerId/wordInfo/:wordId', false)

const LeitnerAddWordPage = lazyPage(() => import('../../views/pages/Words/LeitnerAddWordPage.tsx'))

const addWordRoute = () =>
  page({
    path: 'add-word',
    title: 'add_word',
    // Directly above a box the path has no categoryId; only above a category are both there.
    args: ({ params }) => ({ leitnerId: idOf(params.leitnerId), categoryId: idOf(params.categoryId) }),
    page: LeitnerAddWordPage,
  })

/** A reload of a finished exam finds its result beside the arguments. */
function examArgs(start: ExamStart, location: Location): ExamArgs {
  // The result is taken out first so that it never ends up among the start arguments.
  const { result, ...given } = extraObject(location) ?? {}
  // Only the presence of startPointType is checked: an extra that has it is taken whole, and the
  // address is then not asked. A result in the extra counts only while the query has result
  // switched on.
  return {
    start: 'startPointType' in given ? (given as unknown as StartExamArguments) : start(location),
    result: isOn(location.query, 'result') ? (result as ExamResultData | undefined) : undefined,
  }
}

const examRoute = (start: ExamStart): PageRoute =>
  page({
    path: 'exam',
    title: 'exam',
    args: location => examArgs(start, location),
    page: LeitnerExamContainer,
    // Words opened from an exam are not marked as the user's own, even above a user box, since
    // wordInfoRoute is called without its flag.
    children: () => [
      wordInfoRoute(),
      leitnerWordInfoRoute(),
      page({
        path: 'examReports',
        title: 'exam_reports',
        page: ExamReportsPage,
        children: () => [notificationControlCenterRoute()],
      }),
      reviewStateRoute(),
      notificationControlCenterRoute(),
      soundSettingRoute(),
    ],
  })

export const adminExamRoute = () => examRoute(adminBankExamStart)

const LeitnerCategoryPage = lazyPage(() => import('../../views/pages/Boxes/LeitnerCategoryPage.tsx'))

const categoryRoute = (isUserBox: boolean): PageRoute =>
  page({
    path: 'categories/:categoryId',
    title: 'category',
    args: ({ params }) => ({ leitnerId: idOf(params.leitnerId), categoryId: idOf(params.categoryId), isUserBox }),
    page: LeitnerCategoryPage,
    children: () => [wordInfoRoute(isUserBox), examRoute(categoryExamStart), addWordRoute()],
  })

const UserLeitnerPage = lazyPage(() => import('../../views/pages/Boxes/UserLeitnerPage.tsx'))
const TavikLeitnerPage = lazyPage(() => import('../../views/pages/Boxes/TavikLeitnerPage.tsx'))

/**
 * The flag picks the page and goes on to the words and categories above it, so a whole branch
 * agrees on whose box it is. The exam and the form for new words don't get it.
 */
const boxRoute = (path: string, isUserBox: boolean): PageRoute =>
  page({
    path,
    title: 'leitner',
    frame: 'margins',
    args: ({ params }) => ({ leitnerId: idOf(params.leitnerId) }),
    page: isUserBox ? UserLeitnerPage : TavikLeitnerPage,
    children: () => [wordInfoRoute(isUserBox), examRoute(boxExamStart), addWordRoute(), categoryRoute(isUserBox)],
  })

export const leitnerBoxRoutes = (): readonly PageRoute[] => [
  boxRoute('userLeitners/:leitnerId', true),
  boxRoute('tavikLeitners/:leitnerId', false),
]

const LeitnersPage = lazyPage(() => import('../../views/pages/Leitners/LeitnersPage.tsx'))

export const leitnerBankRoute = (): PageRoute =>
  page({
    path: 'leitnerBank',
    title: 'leitner_bank',
    page: LeitnersPage,
    args: location => {
      const fromQuery = Object.fromEntries(location.query)
      // The extra is spread last and wins over the query; a missing extra adds nothing. A key that
      // the query repeats keeps its last value.
      const { leitnerType, ordering, made, word } = { ...fromQuery, ...extraObject(location) }
      // An unknown or missing type falls back to 'admin' instead of refusing the address.
      return {
        leitnerType: LeitnerType.fromText(leitnerType) ?? 'admin',
        ordering: typeof ordering === 'string' ? ordering : undefined,
        made: isJson(made) ? Leitner.fromJson(made) : undefined,
        word: isJson(word) ? Word.fromJson(word) : undefined,
      }
    },
    children: () => [reviewStateRoute(), ...leitnerBoxRoutes(), adminExamRoute()],
  })

const LeitnerConceptPage = lazyPage(() => import('../../views/pages/LeitnerRoot/LeitnerConceptPage.tsx'))

export const conceptRoute = () =>
  page({
    path: 'concept',
    title: 'leitner_concept',
    page: LeitnerConceptPage,
    // An empty list counts as none, and an extra of another kind is ignored.
    args: ({ extra }) => ({ concepts: Array.isArray(extra) && extra.length ? extra : undefined }),
  })

const TotalKnowledgeMapPage = lazyPage(() => import('../../views/pages/KnowledgeMap/TotalKnowledgeMapPage.tsx'))
const RecentlyKnowledgeMapPage = lazyPage(() => import('../../views/pages/KnowledgeMap/RecentlyKnowledgeMapPage.tsx'))

export const totalKnowledgeMapRoute = () =>
  page({
    path: 'totalKnowledgeMap',
    title: 'knowledge_map',
    page: TotalKnowledgeMapPage,
    children: leitnerBoxRoutes,
  })

export const recentlyKnowledgeMapRoute = () =>
  page({
    path: 'recentlyKnowledgeMap',
    title: 'knowledge_map',
    page: RecentlyKnowledgeMapPage,
    children: leitnerBoxRoutes,
  })

/**
 * Takes 12 and "12" alike. Anything with a sign, a point or no digits gives undefined, and so does
 * a missing value, whose text is "undefined".
 */
const looseId = (value: unknown) => (/^\d+$/.test(String(value)) ? Number(value) : undefined)

const MediaKnowledgePage = lazyPage(() => import('../../views/pages/KnowledgeMap/MediaKnowledgePage.tsx'))

export const knowledgeMapRoute = (kind?: PlaylistItemType): PageRoute =>
  page({
    path: 'knowledgeMap/:knowledgeMapId',
    title: 'knowledge_map',
    frame: 'margins',
    page: MediaKnowledgePage,
    // For an episode in the player, /knowledgeMap/12?leitnerId=4 gives kind 'episode', map 12 and
    // box 4. Without the parameter the box is 0. The two ids from the extra may be missing or
    // unusable without refusing the page.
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
    // The exam gets the same kind as its map. If that is undefined, it too reads the kind from the
    // player's key.
    children: () => [leitnerWordInfoRoute(), examRoute(knowledgeExamStart(kind))],
  })

const LeitnerWordListPage = lazyPage(() => import('../../views/pages/Words/LeitnerWordListPage.tsx'))

export const leitnerWordListRoute = (): PageRoute =>
  page({
    path: 'leitnerWordList/:base64String',
    title: 'word_lists',
    page: LeitnerWordListPage,
    // All arguments stand in this one segment, so the list survives a reload without an extra.
    args: ({ params }) => LeitnerWordListPageArguments.fromBase64String(params.base64String),
    // The list's path names no box, so its words open by the route that carries one.
    children: () => [leitnerWordInfoRoute(), adminExamRoute()],
  })

const HowAppsWorkPage = lazyPage(() => import('../../views/pages/HowAppsWork/HowAppsWorkPage.tsx'))

export const howAppsWorkRoute = (isLeitner = false) =>
  page({ path: 'howAppsWork', title: 'how_app_work', args: () => ({ isLeitner }), page: HowAppsWorkPage })
