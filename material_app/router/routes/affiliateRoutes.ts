/*
 * Builds the routes of the affiliate pages, which hang below the dashboard and also stand side by
 * side in affiliateRoutes. Their arguments come from the extra if it has them, and otherwise from
 * the query where one is read, so that a plain link works too.
 */
import { lazyPage } from '../lazyPage.ts'
import { type Location, type PageRoute, page } from '../PageRoute.ts'
import { BadAddress, extraObject, queryId } from './readers.ts'

const AffiliateCashedOutRewardPage = lazyPage(
  () => import('../../views/pages/Affiliate/AffiliateCashedOutRewardPage.tsx'),
)
const AffiliateDashboardPage = lazyPage(() => import('../../views/pages/Affiliate/AffiliateDashboardPage.tsx'))
const AffiliateFriendsStatusPage = lazyPage(() => import('../../views/pages/Affiliate/AffiliateFriendsStatusPage.tsx'))
const AffiliateGuidelinesPage = lazyPage(() => import('../../views/pages/Affiliate/AffiliateGuidelinesPage.tsx'))
const AffiliatePlayer = lazyPage(() => import('../../views/pages/Affiliate/AffiliatePlayer.tsx'))

/**
 * Both the redirect and the arguments of the player ask here, so they agree on what counts as a
 * film: a missing, empty or non-text url is none.
 */
function filmOf(location: Location): string | undefined {
  const { url } = extraObject(location) ?? {}
  return typeof url === 'string' && url ? url : undefined
}

const friendsStatusRoute = () =>
  page({
    path: 'affiliateFriendsStatus',
    title: 'friends_status',
    args: location => {
      // The defaults stand in only for undefined. "?id=12" without an extra gives 12, and neither
      // gives 0, but an id of null in the extra is refused below.
      const { id = queryId(location.query, 'id') ?? 0, typeName = '', payDate = '' } = extraObject(location) ?? {}
      // An id given as the text "12" in the extra is refused as well: only the query turns text
      // into a number.
      if (!Number.isInteger(id) || typeof typeName !== 'string' || typeof payDate !== 'string') {
        throw new BadAddress('the extra of the friends page has other kinds of values')
      }
      return { id: id as number, typeName, payDate }
    },
    page: AffiliateFriendsStatusPage,
  })

const cashedOutRewardRoute = (): PageRoute =>
  page({
    path: 'affiliateCashedOutReward',
    title: 'cashed_out_rewards',
    page: AffiliateCashedOutRewardPage,
    children: () => [friendsStatusRoute()],
  })

export const affiliateGuidelinesRoute = () =>
  page({ path: 'affiliateGuidelinesPage', title: 'how_earn_money', page: AffiliateGuidelinesPage })

export const affiliateDashboardRoute = (): PageRoute =>
  page({
    path: 'affiliateDashboardPage',
    title: 'rewards_dashboard',
    // An extra that is no whole number is ignored here, not refused. "?tab=1" then gives 1, and
    // nothing at all gives 0.
    args: ({ extra, query }) => ({ tab: Number.isInteger(extra) ? (extra as number) : (queryId(query, 'tab') ?? 0) }),
    page: AffiliateDashboardPage,
    children: () => [affiliateGuidelinesRoute(), cashedOutRewardRoute(), friendsStatusRoute()],
  })

export const affiliateRoutes = (): readonly PageRoute[] => [
  affiliateGuidelinesRoute(),
  affiliateDashboardRoute(),
  cashedOutRewardRoute(),
  friendsStatusRoute(),
  page({
    path: 'affiliatePlayer',
    title: 'how_earn_money',
    frame: 'screen',
    isPlayer: true,
    // Asked before the arguments are read, so a link without a film leads home and not to an empty
    // player.
    redirect: location => (filmOf(location) ? undefined : '/home'),
    args: location => ({ url: filmOf(location) ?? '' }),
    page: AffiliatePlayer,
  }),
]
