/*
 * Shows the rewards that were asked for as a page of their own. One paged list feeds the page
 * frame, the heading with its total and the rows, so the refresh handler reaches everything on
 * screen by reading that list again. The rows come from AffiliateCashedOutRewards, which the
 * rewards part of the friends tab draws as well.
 */
import { askedRewards } from 'material_app/blocs/affiliate/affiliateLists.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { AffiliateCashedOutRewards } from './AffiliateCashedOutRewards.tsx'
import styles from './AffiliateFriendStatusTab.module.css'
import { AffiliateFriendTitleComponent } from './AffiliateFriendTitleComponent.tsx'

/** All chests that were asked for, paid or not. */
export default function AffiliateCashedOutRewardPage() {
  const text = useRewardText()
  // The function is passed uncalled, so usePageBloc decides when the list is made rather than each
  // render making one.
  const list = usePageBloc(askedRewards)
  return (
    <ListPage
      title={text('cashed_out_rewards')}
      list={list}
      above={
        <div className={styles.above}>
          <AffiliateFriendTitleComponent title={text('cashed_out_rewards')} list={list} />
        </div>
      }
      onRefresh={() => list.refresh()}
      empty={<NoContentCtaComponent description={text('cashed_out_rewards_no_content')} />}
    >
      {rewards => (
        <div className={styles.below}>
          <AffiliateCashedOutRewards rewards={rewards} />
        </div>
      )}
    </ListPage>
  )
}
