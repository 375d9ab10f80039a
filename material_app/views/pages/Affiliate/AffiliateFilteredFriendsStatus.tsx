/*
 * Lists the friends of one type under a heading with their total, and offers an invitation when
 * there are none. The list is made per type and shared by the heading, the paged rows and the
 * repeated reading. Both types use the same row, which differs in what stands below the scores.
 */
import { friendsOfType } from 'material_app/blocs/affiliate/affiliateLists.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { counted } from 'material_app/utils/texts.ts'
import type { AffiliateFriend } from 'shared/models/Affiliate.ts'
import { inviteFriends } from '../../components/Affiliate/inviteFriends.ts'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { PagedPart } from '../../components/Lists/PagedPart.tsx'
import { useReadAgain } from '../../components/Lists/useReadAgain.ts'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { CustomLinearProgressIndicator } from '../../components/Progress/CustomLinearProgressIndicator.tsx'
import styles from './AffiliateFriendStatusTab.module.css'
import { AffiliateFriendTitleComponent } from './AffiliateFriendTitleComponent.tsx'
import { PersonRow } from './PersonRow.tsx'

/**
 * Narrower than AffiliateFriendType: 'cashedOut' is missing because AffiliateFriendStatusTab shows
 * AffiliateRewardsStatus for it. The values also form the text key of the heading, so 'active'
 * becomes 'active_friends'.
 */
type Type = 'active' | 'chaster'

/** The friends who learn already, or those who are still to begin. */
export function AffiliateFilteredFriendsStatus({ type }: { type: Type }) {
  const text = useRewardText()
  // The type is part of the key, so that the active and the chaster friends are not taken for one
  // and the same list.
  const list = usePageBloc(() => friendsOfType(type), `friends ${type}`)
  useReadAgain(list, () => list.refresh())
  return (
    <>
      <AffiliateFriendTitleComponent title={text(`${type}_friends`)} list={list} />
      <PagedPart list={list} empty={<AffiliateNoFriendsCta />}>
        {friends => (
          <ul className={styles.rows}>
            {friends.map(friend => (
              <ChaserFriendItem key={list.keyOf(friend)} friend={friend} type={type} />
            ))}
          </ul>
        )}
      </PagedPart>
    </>
  )
}

/**
 * Both kinds show the two scores. Below them an active friend gets a fixed line whatever the
 * progress, and the other kind gets a bar if progress is known.
 */
function ChaserFriendItem({ friend, type }: { friend: AffiliateFriend; type: Type }) {
  const text = useRewardText()
  const { user, media_score, leitner_score, progress } = friend
  const isActive = type === 'active'
  // False is turned into undefined for data-active because React would write data-active="false",
  // which a selector on the bare attribute still matches. Progress is compared with undefined so
  // that 0 still draws an empty bar; it counts in percent, so 45 reaches the indicator as 0.45.
  return (
    <li>
      <PersonRow person={user} detail={user.username}>
        <span className={styles.score} data-active={isActive || undefined}>
          <span>{counted(text, 'friend_media_score', media_score)}</span>
          <span>{counted(text, 'friend_leitner_score', leitner_score)}</span>
        </span>
      </PersonRow>
      {isActive ? (
        <p className={styles.match}>
          <bdi lang="en">100% Match</bdi>
        </p>
      ) : (
        progress !== undefined && (
          <div className={styles.progress}>
            <CustomLinearProgressIndicator value={progress / 100} showPercent />
          </div>
        )
      )}
    </li>
  )
}

/**
 * Handed to PagedPart as its empty state, so the title with its total stays above it. The
 * invitation's promise is not waited for.
 */
function AffiliateNoFriendsCta() {
  const text = useRewardText()
  return (
    <div className={styles.nobody}>
      <NoContentCtaComponent description={text('empty_friends_err_msg')} />
      <ElevatedButtonTavikComponent
        label={text('affiliate_invite_your_friends')}
        onPressed={() => void inviteFriends()}
      />
    </div>
  )
}
