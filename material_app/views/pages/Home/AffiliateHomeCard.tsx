/*
 * Shows how near the user is to the next reward, as a message, a bar, a strip of cups and two
 * buttons. The card stays an empty frame until there is a tracker; Stage then derives from it the
 * chest already reached and the one to come. Those two decide the message, the aim of the bar and
 * the cups, and whether the second button asks for the money or leads to the friends' activity.
 */
import { AffiliateStageTrackerBloc } from 'material_app/blocs/affiliate/AffiliateStageTrackerBloc.ts'
import { keepStageTracker } from 'material_app/blocs/affiliate/affiliateOffer.ts'
import { chestsInOrder, nextChest, reachedChest, shareOf } from 'material_app/models/chests.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import type { AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { GetMoneyButton } from '../../components/Affiliate/GetMoneyButton.tsx'
import { showAffiliateRewards } from '../../components/Affiliate/showAffiliateRewards.tsx'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { CustomLinearProgressIndicator } from '../../components/Progress/CustomLinearProgressIndicator.tsx'
import { AffiliateCarouselCup } from './AffiliateCarouselCup.tsx'
import styles from './AffiliateHomeCard.module.css'
import type { SectionProps } from './SectionProps.ts'

/** How far the user's friends are from the next reward. */
export default function AffiliateHomeCard({ data: tracker, events }: SectionProps<'affiliate_marketing'>) {
  return <div className={styles.card}>{tracker && <Stage tracker={tracker} events={events} />}</div>
}

function Stage({
  tracker,
  events,
}: { tracker: AffiliateStageTracker } & Pick<SectionProps<'affiliate_marketing'>, 'events'>) {
  const text = useText()
  // Hands on each new tracker once it is drawn. The void discards the result, since React would
  // take a returned value for a cleanup function.
  useEffect(() => void keepStageTracker(tracker), [tracker])
  const { address } = usePage()
  const bloc = usePageBloc(() => new AffiliateStageTrackerBloc(), 'payout')
  const { active_friends_count: friends } = tracker
  const reached = reachedChest(tracker)
  const next = nextChest(tracker)
  // With no next chest the bar and the cups stay at the one reached; with neither, the share is 0
  // and no cups are drawn.
  const aim = next ?? reached
  const share = aim ? shareOf(aim, tracker) : 0
  const needed = next?.qualification_count
  const log = (action: string) => events.interact(action, 'section_action')
  // At most one message shows, and none without a count of friends. A reached chest with no next
  // gives the full one, a reached chest with a next compares friends with the number needed, and
  // before the first chest it names the part still missing: a share of 0.25 gives 75.
  return (
    <>
      {friends !== undefined && (
        <p className={styles.message}>
          {reached && !next && text('full_invited_msg')}
          {needed !== undefined &&
            (reached
              ? text('onGoing_invited_msg', { invited: friends, next: needed })
              : text('init_invited_msg', { x: Math.round((1 - share) * 100) }))}
        </p>
      )}
      <div className={styles.progress}>
        <div className={styles.bar}>
          <CustomLinearProgressIndicator value={share} />
          {friends !== undefined && text('friends_done', { count: friends })}
        </div>
        {aim && <AffiliateCarouselCup chest={aim} chests={chestsInOrder(tracker)} />}
      </div>
      <div className={styles.buttons}>
        <ElevatedButtonTavikComponent
          label={text('start_your_income_journey')}
          onPressed={() => {
            // Comes first, so the press is counted even if showing the rewards fails.
            log('open_rewards')
            void showAffiliateRewards()
          }}
        />
        {reached ? (
          <GetMoneyButton bloc={bloc} chest={reached} tracker={tracker} onPressed={() => log('request_reward')} />
        ) : (
          <OutlineButtonTavikComponent
            label={text('see_friends_activity')}
            href={`${pathOf(address)}/affiliateDashboardPage?tab=1`}
            extra={1}
            onPressed={() => log('open_friends_activity')}
          />
        )}
      </div>
    </>
  )
}
