import { cutText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import type { User } from 'shared/models/User.ts'
import { PersonAvatar } from '../../components/Pictures/UserAvatar.tsx'
import styles from './PersonRow.module.css'

interface Props {
  person: User
  /** Stands under the full name. */
  detail: string | undefined
  /** Stands at the end of the row. */
  children?: ReactNode
}

/** Somebody else, with their picture and the best name that is known of them. */
export function PersonRow({ person: { avatar, username, fullname }, detail, children }: Props) {
  const text = useText()
  const name = fullname || username || text('tavik_user')
  return (
    <div className={styles.person}>
      <PersonAvatar url={avatar?.url} name={username ?? fullname ?? ''} radius={28} />
      <span className={styles.names} data-private>
        <span {...cutText(name)} className={styles.name}>
          {name}
        </span>
        {fullname && (
          <span dir="auto" className={styles.detail}>
            {detail}
          </span>
        )}
      </span>
      {children}
    </div>
  )
}
