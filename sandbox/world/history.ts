/*
 * Fills an account with a profile, boxes, things watched, check-ins, notices and invited friends,
 * by calling the account's own parts. Days are counted back from the present, so the traces stay
 * recent.
 */
import { Photo } from 'shared/models/Photo.ts'
import type { Account } from '../accounts.ts'
import { friendsName, furnishBoxes } from './boxHistory.ts'
import { friends } from './friends.ts'
import { notices } from './notices.ts'
import { pictureUrl } from './pictures.ts'
import { daysAgo } from './time.ts'
import { furnishWatching } from './watchingHistory.ts'

const avatar = (number: number) => Photo.create({ url: pictureUrl(`avatar-${number}`), ratio: 'square' })

/** Gives an account the traces of some months, and a friend who shares word boxes. */
export function furnish(account: Account, friend: Account): void {
  const { profile, learning, calendar, inbox, rewards } = account
  friend.profile.change({ username: friendsName, fullname: 'سارا احمدی', avatar: avatar(3) })
  profile.change({
    username: 'mina.reads',
    fullname: 'مینا رحیمی',
    email: 'mina@example.com',
    gender: 'female',
    birthdate: '1998-06-14',
    level: 'intermediate',
    goal: ['travel', 'culture'],
    avatar: avatar(1),
  })

  furnishBoxes(account, friend)
  furnishWatching(account)
  for (let ago = 1; ago < 120; ago++) {
    // Each seventh day, from the third on, has no words but still counts as finished. Four days
    // ago gives 20 % 9 = 2 words: busy, but not finished.
    const words = ago % 7 === 3 ? 0 : (ago * 5) % 9
    learning.checkIns.recall(calendar.in(-ago), { isBusy: words > 1, isFinished: ago % 7 === 3 || words > 2 })
  }
  for (const [ago, notice] of notices) {
    const id = inbox.add(notice, daysAgo(ago))
    // Notices of the last three days stay unread.
    if (ago > 3) inbox.markAsRead(id)
  }
  rewards.friends.push(...friends(7, 'active'))
  rewards.cashOut('bronze', new Date(daysAgo(30)).toISOString())
  // Starts after the seven active friends, so nobody appears twice: these get the ids 8 to 29.
  rewards.friends.push(...friends(22, 'pending_activation', 7))
}
