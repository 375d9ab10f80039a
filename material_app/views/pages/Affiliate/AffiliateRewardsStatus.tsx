/*
 * Shows the rewards part of the friends tab: a drawer, then the asked rewards under a heading with
 * their total. Heading and rows read one list, so the number and what stands below it come from
 * the same source.
 */
import { askedRewards } from 'material_app/blocs/affiliate/affiliateLists.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { PagedPart } from '../../components/Lists/PagedPart.tsx'
import { useReadAgain } from '../../components/Lists/useReadAgain.ts'
import { AffiliateCashedDrawer } from './AffiliateCashedDrawer.tsx'
import { AffiliateCashedOutRewards } from './AffiliateCashedOutRewards.tsx'
import styles from './AffiliateFriendStatusTab.module.css'
import { AffiliateFriendTitleComponent } from './AffiliateFriendTitleComponent.tsx'

/** The money that came of friends, and the chests that it was in. */
export function AffiliateRewardsStatus() {
  const text = useRewardText()
  // The name sets this list apart from the other blocs that the dashboard's tabs ask of the same
  // page, such as 'stages' and 'bank card'.
  const list = usePageBloc(askedRewards, 'rewards')
  useReadAgain(list, () => list.refresh())
  // An empty list draws nothing below the heading; the drawer and the heading stay, because they
  // are outside the paged part.
  return (
    <>
      <AffiliateCashedDrawer />
      <div className={styles.shown}>
        <AffiliateFriendTitleComponent title={text('rewards')} list={list} />
      </div>
      <PagedPart list={list} empty={null}>
        {rewards => <AffiliateCashedOutRewards rewards={rewards} />}
      </PagedPart>
    </>
  )
}
