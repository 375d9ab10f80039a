/*
 * Lists the friends who stand behind one reward. The id chooses the list, while the words for
 * chest and pay state arrive ready-made from the row that was tapped, so the reward itself is not
 * read here.
 */
import { friendsOfReward } from 'material_app/blocs/affiliate/affiliateLists.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { ListPage } from '../../components/Lists/ListPage.tsx'
import styles from './AffiliateFriendStatusTab.module.css'
import { PersonRow } from './PersonRow.tsx'

export interface AffiliateFriendsStatusPageArgument {
  /** Of the reward. */
  readonly id: number
  /** What kind of chest it was, and whether it is paid, in the reader's language. */
  readonly typeName: string
  /**
   * An empty string is allowed: the page title then falls back to 'friends_status', and the
   * brackets after the chest type are left out.
   */
  readonly payDate: string
}

/** The friends behind one reward. */
export default function AffiliateFriendsStatusPage({ args }: { args: AffiliateFriendsStatusPageArgument }) {
  const text = useRewardText()
  const { id, typeName, payDate } = args
  // The id goes in through a closure, because friendsOfReward needs it at the moment the list is
  // made.
  const list = usePageBloc(() => friendsOfReward(id))
  // With an empty typeName the whole heading goes, pay state included, and the friends stand
  // alone. A friend without a username gets a dash as detail, so the line is not left blank.
  return (
    <ListPage title={payDate || text('friends_status')} list={list} empty={null}>
      {friends => (
        <div className={styles.tab}>
          {typeName && (
            <h2 className={styles.title}>
              {typeName} {payDate && <small className={styles.state}>({payDate})</small>}
            </h2>
          )}
          <ul className={styles.friends}>
            {friends.map(friend => (
              <li key={list.keyOf(friend)}>
                <PersonRow person={friend.user} detail={friend.user.username ? `@${friend.user.username}` : '-'} />
              </li>
            ))}
          </ul>
        </div>
      )}
    </ListPage>
  )
}
