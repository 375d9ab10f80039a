import {
  AffiliateCachedStatsItems,
  AffiliateChest,
  AffiliateFriend,
  AffiliateReward,
  AffiliateStageTracker,
  RewardChestRequest,
  UserAffiliateStats,
} from '../models/Affiliate.ts'
import { AuthToken, CodeResponse, DeleteAccountToken, ResetToken } from '../models/AuthToken.ts'
import { Boot } from '../models/Boot.ts'
import { ChatGuideResponse } from '../models/ChatGuide.ts'
import { Comment, MessageCount } from '../models/Comment.ts'
import { DailyCheckInItem } from '../models/DailyCheckInItem.ts'
import {
  ExamModel,
  ExamWordCountValidator,
  LeitnerExamModel,
  ReviewStateStats,
  SubmitExamResult,
} from '../models/Exam.ts'
import { ExamItem } from '../models/ExamItem.ts'
import { IncomeShareData } from '../models/IncomeShareData.ts'
import { ConnectedLeitnersResponse, Leitner, LeitnerCover, Rate } from '../models/Leitner.ts'
import { LeitnerCategory } from '../models/LeitnerCategory.ts'
import { SelectedLeitnerColors, UserLeitner } from '../models/LeitnerColor.ts'
import { LeitnerRootResponse, LeitnerRootSection } from '../models/LeitnerRootSection.ts'
import { Media } from '../models/Media.ts'
import { Movie, MovieSubscriptionStatus, SimilarMoviesResponse } from '../models/Movie.ts'
import { NeedAHand } from '../models/NeedAHand.ts'
import { NotificationModel, NotificationTypeInfo, notificationData, notificationTypes } from '../models/Notification.ts'
import { NotificationSettingModel } from '../models/NotificationSetting.ts'
import { pageOf } from '../models/PageAbleContent.ts'
import { PlayQueueItem } from '../models/PlayQueueItem.ts'
import { RecentlyPlayed } from '../models/RecentlyPlayed.ts'
import { ReportReasonItemsData } from '../models/Report.ts'
import { type DataType, dataOf, listOf, nothing } from '../models/ResponseEntity.ts'
import { SearchItem } from '../models/SearchItem.ts'
import { Section, SlidersResponse } from '../models/Section.ts'
import { Episode, Season, SeasonsEpisodesList, Series, SimilarSeriesResponse } from '../models/Series.ts'
import { ShareModel } from '../models/Share.ts'
import {
  StreamChannel,
  StreamPlayList,
  StreamPlaylistsListResponse,
  StreamSubscriptionResponse,
} from '../models/StreamChannel.ts'
import { StreamVideo } from '../models/StreamVideo.ts'
import { SubtitlePhraseList, SubtitleWordsWorld } from '../models/SubtitlePhrase.ts'
import { sectionsPage } from '../models/sectionsPage.ts'
import { Translate, WordCheckResponse } from '../models/Translate.ts'
import { User } from '../models/User.ts'
import { Vocab } from '../models/Vocab.ts'
import { AddedWord, Word } from '../models/Word.ts'

const single = [
  AffiliateCachedStatsItems,
  AffiliateFriend,
  AffiliateReward,
  AffiliateStageTracker,
  AuthToken,
  Boot,
  ChatGuideResponse,
  Comment,
  ConnectedLeitnersResponse,
  DeleteAccountToken,
  Episode,
  ExamModel,
  ExamWordCountValidator,
  IncomeShareData,
  Leitner,
  LeitnerCategory,
  LeitnerExamModel,
  LeitnerRootResponse,
  LeitnerRootSection,
  Media,
  MessageCount,
  Movie,
  MovieSubscriptionStatus,
  NotificationModel,
  NotificationSettingModel,
  NotificationTypeInfo,
  Rate,
  RecentlyPlayed,
  ReportReasonItemsData,
  ResetToken,
  ReviewStateStats,
  RewardChestRequest,
  SearchItem,
  Season,
  SeasonsEpisodesList,
  Section,
  SelectedLeitnerColors,
  Series,
  ShareModel,
  SimilarMoviesResponse,
  SimilarSeriesResponse,
  SlidersResponse,
  StreamChannel,
  StreamPlayList,
  StreamPlaylistsListResponse,
  StreamSubscriptionResponse,
  StreamVideo,
  SubmitExamResult,
  SubtitlePhraseList,
  SubtitleWordsWorld,
  Translate,
  User,
  UserAffiliateStats,
  UserLeitner,
  Vocab,
  Word,
  WordCheckResponse,
].map(type => dataOf<unknown>(type))

const pages = [
  AffiliateFriend,
  AffiliateReward,
  Comment,
  Episode,
  Leitner,
  LeitnerCategory,
  LeitnerRootSection,
  Media,
  Movie,
  NotificationModel,
  RecentlyPlayed,
  SearchItem,
  Season,
  Series,
  StreamChannel,
  StreamPlayList,
  StreamVideo,
  Vocab,
  Word,
].map(type => pageOf<unknown>(type))

const lists = [
  ...[DailyCheckInItem, ExamItem].map(type => listOf<unknown>(type, 'data')),
  ...[Movie, Section, Series, StreamChannel].map(type => listOf<unknown>(type, 'result')),
  ...[AffiliateChest, Leitner, LeitnerCover, NeedAHand, PlayQueueItem, Word].map(type =>
    listOf<unknown>(type, 'items'),
  ),
]

/** Payloads that come in more than one shape. */
const special = [AddedWord, CodeResponse, notificationData, notificationTypes, sectionsPage]

/** Every payload that an answer can carry, by its name: the decoding worker gets only the name. */
export const typeDecoders: ReadonlyMap<string, DataType<unknown>> = new Map(
  [nothing, ...single, ...pages, ...lists, ...special].map(type => [type.name, type]),
)
