import { cutText } from 'material_app/utils/textDirection.ts'
import type { ReactNode } from 'react'
import type { User } from 'shared/models/User.ts'
import { PersonAvatar } from '../../components/Pictures/UserAvatar.tsx'
import styles from './PersonRow.module.css'

interface Props {
  person: User
  /** Stands under the name. */
  detail: string | undefined
  /** Stands at the end of the row. */
  children?: ReactNode
}

/** Somebody else, with their picture and their name. */
export const PersonRow = ({ person: { avatar, username, fullname }, detail, children }: Props) => (
  <div className={styles.person}>
    <PersonAvatar url={avatar?.url} name={username ?? fullname ?? ''} radius={28} />
    <span className={styles.names} data-private>
      <span {...cutText(fullname)} className={styles.name}>
        {fullname}
      </span>
      <span dir="auto" className={styles.detail}>
        {detail}
      </span>
    </span>
    {children}
  </div>
)
