/*
 * Puts the home page together from two blocs: one holds the sections, the other the stories above
 * them. ListPage draws from the first and passes the loaded sections to Sections, after those on
 * affiliate marketing are taken out for users who are offered no rewards. Effects report the
 * visit, ask for the boot data, start the affiliate timer, set the home bloc showing and register
 * help for the header's buttons.
 */
import { HomeBloc } from 'material_app/blocs/lists/HomeBloc.ts'
import { StoryBloc } from 'material_app/blocs/stories/StoryBloc.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Section, SectionType } from 'shared/models/Section.ts'
import { useOffersRewards } from '../../components/Affiliate/useOffersRewards.ts'
import { EmptyList } from '../../components/Lists/EmptyList.tsx'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { DrawnInTurn } from '../../components/Pages/DrawnInTurn.tsx'
import { StorySection } from '../Stories/StorySection.tsx'
import { HomeSliderSectionComponent, SectionToCome, useHasContent } from './HomeSliderSectionComponent.tsx'
import { homeSections } from './homeSections.ts'
import { startAffiliateTimer } from './startAffiliateTimer.ts'

/** The ids of what the header offers. */
const [notification, help, menu] = ['homeNotification', 'homeHelp', 'homeMenu'] as const

/** The next two kinds of sections, as far as one can tell. */
const toCome = (held: readonly Section[]) =>
  (Object.keys(homeSections) as SectionType[]).filter(type => !held.some(section => section.type === type)).slice(0, 2)

/** The page that people open every day. */
export default function HomePage({ args: { storyId } }: { args: { readonly storyId?: string } }) {
  const text = useText()
  const language = useLanguage()
  const { id: pageId } = usePage()
  const home = usePageBloc(() => new HomeBloc())
  const stories = usePageBloc(() => new StoryBloc(), 'stories')
  const offersRewards = useOffersRewards()
  // A yes or no rather than a count, so the effect that depends on it runs again when the first
  // sections arrive but not with each further one.
  const hasSections = useBloc(home, ({ items }) => items.length > 0)
  // Follows the order of the homeSections table: with its first and third kinds loaded, the second
  // and fourth are awaited. The same places serve the first wait and the wait for more, and none
  // are left once every kind is held.
  const awaited = useBloc(home, ({ items }) => toCome(items))

  // Each time the page comes to the screen.
  useEffect(() => {
    PostHogAnalyticsEventRepository.logEvent('HomePageOpened')
    void locator().connection.ensureBootData()
  }, [])

  useEffect(() => {
    // Should the offer turn true only after the first drawing, the effect runs again and the timer
    // starts then.
    if (offersRewards) startAffiliateTimer(home, pageId)
  }, [offersRewards, home, pageId])

  // biome-ignore lint/correctness/useExhaustiveDependencies: it begins with the first sections, and in another language everything is read anew
  useEffect(() => home.show(), [home, hasSections, language])

  useEffect(() => {
    const { root } = locator()
    root.registerPageHelpEntries([
      { id: menu, title: text('menu'), hint: text('menu_hint') },
      { id: help, title: text('help_center'), hint: text('help_center_hint') },
      { id: notification, title: text('notification'), hint: text('notification_hint') },
    ])
    // Clears the whole list when the page goes, and also just before the entries are registered
    // anew because text has changed.
    return () => root.registerPageHelpEntries([])
  }, [text])

  const waiting = awaited.map(type => <SectionToCome key={type} type={type} />)
  return (
    <ListPage
      title={text('home')}
      isMainPage
      showAffiliateGift={offersRewards}
      headerKeys={[notification, help, menu]}
      list={home}
      above={<StorySection home={home} stories={stories} storyId={storyId} />}
      onRefresh={() => home.refreshHomeSections()}
      waiting={waiting}
      waitingForMore={waiting}
      empty={text('no_results')}
    >
      {sections => (
        <Sections
          home={home}
          sections={sections.filter(({ type }) => offersRewards || type !== 'affiliate_marketing')}
        />
      )}
    </ListPage>
  )
}

function Sections({ home, sections }: { home: HomeBloc; sections: readonly Section[] }) {
  const text = useText()
  const isComplete = useBloc(home, ({ isComplete }) => isComplete)
  // A stories section counts only if at least one of its entries holds a story; one without data
  // counts as having none.
  const hasStories = sections.some(
    ({ type, data }) => type === 'stories' && data?.some(({ stories }) => stories.length),
  )
  // The hook has to stay at the front: behind an && it would be skipped in some drawings, and
  // React needs the same hooks each time. The page is blank only when the list is complete, as a
  // later section may still bring something, and stories count although they are drawn elsewhere.
  const isBlank = !useHasContent(sections) && isComplete && !hasStories
  if (isBlank) return <EmptyList>{text('no_results')}</EmptyList>
  // Positions are given after the stories are taken out: stories, genres, last_activity gives
  // genres 1 and last_activity 2. A section that then proves empty still uses up its number.
  return (
    <DrawnInTurn>
      {sections
        .filter(({ type }) => type !== 'stories')
        .map((section, index) => (
          <HomeSliderSectionComponent key={home.keyOf(section)} section={section} position={index + 1} />
        ))}
    </DrawnInTurn>
  )
}
