/*
 * Shows the chests of the affiliate programme in two groups, reached and upcoming, followed by the
 * kinds of reward and a card about friends. The bloc's answer supplies the tracker, and both the
 * grouping and the rows are worked out from it. Choosing a friend type on the card reports it to
 * the dashboard and then moves to the friends tab.
 */
import { AffiliateStageTrackerBloc } from 'material_app/blocs/affiliate/AffiliateStageTrackerBloc.ts'
import { chestsInOrder, isReached, keyOfChest } from 'material_app/models/chests.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import type { AffiliateChest, AffiliateFriendType, AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { Chest } from '../../components/Affiliate/Chest.tsx'
import { showAffiliateRewards } from '../../components/Affiliate/showAffiliateRewards.tsx'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { useReadAgain } from '../../components/Lists/useReadAgain.ts'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { useShowTab } from '../../components/Pages/TabbedPage.tsx'
import styles from './AffiliateStageTrackerPage.module.css'
import { AffiliateStateItem } from './AffiliateStateItem.tsx'
import { FriendsStatusCard } from './FriendsStatusCard.tsx'

interface Props {
  /**
   * Tells the dashboard which friends to show; it does not change the tab, which Stages does
   * itself.
   */
  onFriendTypeSelected: (type: AffiliateFriendType) => void
}

/** The chests that the user has reached, and those ahead. */
export function AffiliateStageTrackerPage(props: Props) {
  // The first load belongs to the making of the bloc, so further renders do not start it again.
  // The name 'stages' marks it off from the blocs of the other tabs.
  const bloc = usePageBloc(() => {
    const bloc = new AffiliateStageTrackerBloc()
    void bloc.stageTracker.load()
    return bloc
  }, 'stages')
  // Later readings ask to be quiet, unlike the first one above.
  useReadAgain(bloc.stageTracker, () => bloc.stageTracker.load({ quiet: true }))
  // The tracker can still be missing when AnswerPart draws its content, hence the waiting sign;
  // Stages may rely on having one.
  return (
    <AnswerPart answer={bloc.stageTracker}>
      {tracker => (tracker ? <Stages {...props} bloc={bloc} tracker={tracker} /> : <LoadingWidget fullHeight />)}
    </AnswerPart>
  )
}

interface StagesProps extends Props {
  bloc: AffiliateStageTrackerBloc
  tracker: AffiliateStageTracker
}

function Stages({ bloc, tracker, onFriendTypeSelected }: StagesProps) {
  const showTab = useShowTab()
  // Put in order once, before the split. Filtering keeps that order, so both groups follow it.
  const chests = chestsInOrder(tracker)
  // Shared by both groups, so a chest has the same kind of row and key on either side. All rows
  // get the same bloc.
  const item = (chest: AffiliateChest) => (
    <AffiliateStateItem key={keyOfChest(chest)} bloc={bloc} chest={chest} tracker={tracker} />
  )
  // The two filters are opposites of one test, so a chest lands in exactly one group. With three
  // chests of which the first is reached, the first stands under 'your_level' and the other two
  // under 'upcoming'. On the friends card the type is set before the tab is shown, so the friends
  // tab opens on the type that was tapped.
  return (
    <div className={styles.stages}>
      <Group title="your_level">{chests.filter(chest => isReached(chest, tracker)).map(item)}</Group>
      <Group title="upcoming">{chests.filter(chest => !isReached(chest, tracker)).map(item)}</Group>
      <OurReward />
      <FriendsStatusCard
        tracker={tracker}
        onFriendTypeSelected={type => {
          onFriendTypeSelected(type)
          showTab('friends')
        }}
      />
    </div>
  )
}

/**
 * A group without chests draws nothing, which avoids a heading above an empty list, as happens to
 * 'upcoming' once all are reached. The text hook stays above that return because React needs the
 * same hooks on every render.
 */
function Group({ title, children }: { title: TextKey; children: readonly ReactNode[] }) {
  const text = useText()
  if (!children.length) return null
  return (
    <section className={styles.group}>
      <h2 className={styles.title}>{text(title)}</h2>
      <ul className={styles.chests}>{children}</ul>
    </section>
  )
}

/**
 * The three kinds are fixed and do not depend on the tracker, so this looks the same for every
 * user. A tap anywhere on it opens the rewards.
 */
function OurReward() {
  const text = useText()
  return (
    <TapTavikComponent onTap={() => void showAffiliateRewards()} className={styles.rewards}>
      <strong className={styles.title}>{text('our_rewards')}</strong>
      <span className={styles.kinds}>
        {(['bronze', 'silver', 'gold'] as const).map(type => (
          <span key={type} className={styles.kind}>
            <Chest type={type} size={68} />
            {text(type)}
          </span>
        ))}
      </span>
    </TapTavikComponent>
  )
}
