/*
 * Ties section types of the home page to the component that draws them and to a test of whether
 * their data leave anything to draw. The tests go from plain length checks to filters taken from
 * the neighbouring modules, so a section can be left out although its data aren't an empty list.
 * Two of them look boxes up through the locator, which makes their answer depend on the boxes
 * present at the time of the call as well as on the data passed in.
 */
import { lazyPage } from 'material_app/router/lazyPage.ts'
import { learningTopics } from 'material_app/router/learningTopics.ts'
import { locator } from 'material_app/start/locator.ts'
import type { TextKey } from 'material_app/utils/texts.ts'
import type { ComponentType } from 'react'
import { isInPlayer, type Leitner } from 'shared/models/Leitner.ts'
import type { SectionData, SectionType } from 'shared/models/Section.ts'
import { MoodSlider } from '../../components/VideoSections/MoodSlider.tsx'
import { AddLeitnerToPlayerSlider } from './AddLeitnerToPlayerSlider.tsx'
import { GenreRecommendationSlider } from './GenreRecommendationSlider.tsx'
import { HomeRecentLeitners } from './HomeRecentLeitners.tsx'
import { HomeSocialComponent } from './HomeSocialComponent.tsx'
import { LastActivityComponent } from './LastActivityComponent.tsx'
import { LearnByYoutubeSlider } from './LearnByYoutubeSlider.tsx'
import { levelGroups } from './levelGroups.ts'
import { OnlyInTavikSlider } from './OnlyInTavikSlider.tsx'
import { playable } from './playable.ts'
import type { SectionProps } from './SectionProps.ts'
import { type Group, shownGroups } from './SectionRow.tsx'
import { SubscribedContentSlider } from './SubscribedContentSlider.tsx'
import { TopNewArrivalsSlider } from './TopNewArrivalsSlider.tsx'
import { TopRatedSlider } from './TopRatedSlider.tsx'
import { TrendingNowSlider } from './TrendingNowSlider.tsx'
import { WatchAtYourLevelSlider } from './WatchAtYourLevelSlider.tsx'
import { WatchTodayComponent } from './WatchTodayComponent.tsx'
import { WhatsNewSlider } from './WhatsNewSlider.tsx'

/**
 * The type parameter binds the view and the test to one section type, and the mapped type of the
 * table below fills it in from the key. An entry thus gets its data type from its place in the
 * table.
 */
export interface HomeSection<Type extends SectionType> {
  /** Without data it draws its own skeleton. */
  readonly View: ComponentType<SectionProps<Type>>
  /** Whether the view has nothing to show of these data: then the section is left out, with its heading. */
  readonly isEmpty: (data: SectionData<Type>) => boolean
  /** The heading where the backend sends none. */
  readonly title?: TextKey
  /** It draws its title itself. */
  readonly hasOwnTitle?: boolean
}

/**
 * For sections whose data are one flat list: the entries below that name `isEmpty` in short form
 * get this function.
 */
const isEmpty = (items: readonly unknown[]) => !items.length
/**
 * One filled row is enough to keep the section. No rows at all, or rows such as `{ items:
 * undefined }` and `{ items: [] }`, count as empty.
 */
const hasOnlyEmptyRows = (rows: readonly { readonly items: readonly unknown[] | undefined }[]) =>
  !rows.some(({ items }) => items?.length)
/**
 * Goes by what shownGroups leaves over, so rows that it drops don't keep a heading on the page.
 */
const hasNoShownRow = (rows: readonly Group<unknown>[]) => !shownGroups(rows).length

/** The user may have deleted some meanwhile. */
const left = (boxes: readonly Leitner[]) => boxes.flatMap(box => locator().boxes.of(box) ?? [])

/** A single box that is in the player already. */
function isNoChoice(boxes: readonly Leitner[]): boolean {
  // Deleted boxes drop out before the count: of a deleted box and box A, only A remains, and it is
  // judged as a single box. The second is read just to tell one from several, so two boxes that
  // are both in the player still count as a choice.
  const [first, second] = left(boxes)
  return !first || (!second && isInPlayer(first))
}

/** The sections that the home page can show, in the order in which the page keeps their places until they come. */
export const homeSections: { readonly [Type in SectionType]?: HomeSection<Type> } = {
  top_new_arrivals: { View: TopNewArrivalsSlider, isEmpty },
  last_activity: { View: LastActivityComponent, isEmpty: items => !playable(items).length },
  subscribed_content: { View: SubscribedContentSlider, isEmpty: hasNoShownRow },
  chat_tutorial: { View: lazyPage(() => import('./LearnTutorialSelectionComponent.tsx')), isEmpty },
  whats_new: { View: WhatsNewSlider, isEmpty: hasNoShownRow },
  leitner_last_activity: {
    View: HomeRecentLeitners,
    // The lookup comes before the count, so a list of three boxes that have all been deleted is
    // empty.
    isEmpty: boxes => !left(boxes).length,
    title: 'recent_leitners',
  },
  watch_at_your_level: { View: WatchAtYourLevelSlider, isEmpty: rows => hasNoShownRow(levelGroups(rows)) },
  suggested_leitners: { View: AddLeitnerToPlayerSlider, isEmpty: isNoChoice, title: 'add_leitner_to_player' },
  trending_now: { View: TrendingNowSlider, isEmpty: hasNoShownRow },
  top_rated: { View: TopRatedSlider, isEmpty: hasNoShownRow },
  only_in_tavik: { View: OnlyInTavikSlider, isEmpty: hasNoShownRow },
  watch_today: { View: WatchTodayComponent, isEmpty },
  moods: { View: MoodSlider, isEmpty },
  genres: { View: GenreRecommendationSlider, isEmpty: hasOnlyEmptyRows, title: 'genres' },
  learn_by_youtube: {
    View: LearnByYoutubeSlider,
    // A category counts only with both a title and at least one learning topic, and one such
    // category keeps the section.
    isEmpty: categories => !categories.some(category => category.title && learningTopics(category).length),
  },
  social_media_v2: { View: HomeSocialComponent, isEmpty, hasOwnTitle: true },
  affiliate_marketing: { View: lazyPage(() => import('./AffiliateHomeCard.tsx')), isEmpty: () => false },
}
