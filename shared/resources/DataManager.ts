/*
 * Joins the backend calls of all client groups and the searches kept on the device into one flat
 * object. Each group is built from the same `api`, so they share its host, session and waiting
 * calls. The groups are spread in order: where two have a call of the same name, the later one
 * silently replaces the earlier, and the four search entries at the end win over all of them.
 * Those four are bare references to functions of `SearchCache` and get no `api`; called on the
 * joined object, they have that object as `this`, not `SearchCache`.
 */
import type { ApiClientProvider } from './ApiClientProvider.ts'
import { AuthClient } from './apiProvider/AuthClient.ts'
import { BasicClient } from './apiProvider/BasicClient.ts'
import { BookmarkClient } from './apiProvider/BookmarkClient.ts'
import { CommentApiClient } from './apiProvider/CommentApiClient.ts'
import { ExamClient } from './apiProvider/ExamClient.ts'
import { FeedbackApiClient } from './apiProvider/FeedbackApiClient.ts'
import { FileApiProvider } from './apiProvider/FileApiProvider.ts'
import { HomeClient } from './apiProvider/HomeClient.ts'
import { InAppNotificationsApiProvider } from './apiProvider/InAppNotificationsApiProvider.ts'
import { LeitnerApiV2Client } from './apiProvider/LeitnerApiV2Client.ts'
import { LeitnerClient } from './apiProvider/LeitnerClient.ts'
import { LibraryClient } from './apiProvider/LibraryClient.ts'
import { PlayerBoxClient } from './apiProvider/PlayerBoxClient.ts'
import { PlaylistClient } from './apiProvider/PlaylistClient.ts'
import { RecentlyPlayedClient } from './apiProvider/RecentlyPlayedClient.ts'
import { ReportClient } from './apiProvider/ReportClient.ts'
import { ScoringClient } from './apiProvider/ScoringClient.ts'
import { SearchClient } from './apiProvider/SearchClient.ts'
import { SearchRootClient } from './apiProvider/SearchRootClient.ts'
import { SettingClient } from './apiProvider/SettingClient.ts'
import { ShareClient } from './apiProvider/ShareClient.ts'
import { StoryApiClient } from './apiProvider/StoryApiClient.ts'
import { StreamBoxClient } from './apiProvider/StreamBoxClient.ts'
import { SubtitleClient } from './apiProvider/SubtitleClient.ts'
import { TranslateClient } from './apiProvider/TranslateClient.ts'
import { UserClient } from './apiProvider/UserClient.ts'
import { VideoClient } from './apiProvider/VideoClient.ts'
import { SearchCache } from './cacheProvider/SearchCache.ts'

/** All backend calls in one place: what blocs use. */
export const createDataManager = (api: ApiClientProvider) => ({
  ...AuthClient(api),
  ...BasicClient(api),
  ...BookmarkClient(api),
  ...CommentApiClient(api),
  ...ExamClient(api),
  ...FeedbackApiClient(api),
  ...FileApiProvider(api),
  ...HomeClient(api),
  ...InAppNotificationsApiProvider(api),
  ...LeitnerApiV2Client(api),
  ...LeitnerClient(api),
  ...LibraryClient(api),
  ...PlayerBoxClient(api),
  ...PlaylistClient(api),
  ...RecentlyPlayedClient(api),
  ...ReportClient(api),
  ...ScoringClient(api),
  ...SearchClient(api),
  ...SearchRootClient(api),
  ...SettingClient(api),
  ...ShareClient(api),
  ...StoryApiClient(api),
  ...StreamBoxClient(api),
  ...SubtitleClient(api),
  ...TranslateClient(api),
  ...UserClient(api),
  ...VideoClient(api),
  /** Recent searches are kept on this device. */
  getRecentSearches: SearchCache.readAll,
  saveRecentSearch: SearchCache.writeItem,
  deleteRecentSearch: SearchCache.deleteItem,
  clearRecentSearches: SearchCache.clear,
})
/**
 * Derived from what the function above returns, so a call that is added or changed in a group
 * shows up here with its exact signature. If a name occurs twice, this type has the later
 * signature, just as the object has the later function.
 */
export type DataManager = ReturnType<typeof createDataManager>
