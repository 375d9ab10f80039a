/*
 * Draws a decorative strip of up to three friends' avatars, with three places whatever the length
 * of the list. Each place passes its index to the style sheet as `--place`.
 */
import type { CSSProperties } from 'react'
import type { AffiliateFriend } from 'shared/models/Affiliate.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { PersonAvatar } from '../../components/Pictures/UserAvatar.tsx'
import styles from './AffiliateCashedOutRewards.module.css'

/** The first three of them, overlapping. Whoever is missing leaves an empty place. */
export const AffiliateUsersAvatars = ({ friends }: { friends: readonly AffiliateFriend[] }) => (
  <span className={styles.avatars} aria-hidden="true">
    {[0, 1, 2].map(place => {
      // With two friends, place 2 reads past the end, so `user` is undefined and the icon is
      // drawn. A friend without a user gets the same icon.
      const user = friends[place]?.user
      return (
        <span key={place} className={styles.avatar} style={{ '--place': place } as CSSProperties}>
          {user ? (
            <PersonAvatar url={user.avatar?.url} name={user.username ?? user.fullname ?? ''} radius={18} />
          ) : (
            <span className={styles.nobody}>
              <CustomAssetPicture asset="ic_profile" size={18} />
            </span>
          )}
        </span>
      )
    })}
  </span>
)
