import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { HeaderAction } from './HeaderAction.tsx'
import styles from './header.module.css'
import type { HeaderFeatures } from './headerFeatures.ts'
import type { Header } from './useHeader.ts'

interface Props {
  notifications: NonNullable<HeaderFeatures['notifications']>
  header: Header
  id?: string
}

/** The bell with the number of new notifications. */
export function NotificationAction({ notifications, header, id }: Props) {
  const text = useText()
  const language = useLanguage()
  const count = useBloc(notifications, ({ newNotificationCount }) => newNotificationCount)
  const number = count > 0 ? digits(count, language) : ''

  // Runs again when the page comes back: some of them have been read by then.
  const hasOpenedThem = useRef(false)
  useEffect(() => {
    if (hasOpenedThem.current) void notifications.fetchNotificationTypes()
    hasOpenedThem.current = false
  }, [notifications])
  const press = () => {
    header.log('notification')
    hasOpenedThem.current = true
  }

  return (
    <HeaderAction
      id={id}
      semanticLabel={`${text('notification')} ${number}`.trim()}
      href={`/${header.location.split('/')[1]}/notifications`}
      onPressed={press}
    >
      <span className={styles.bell}>
        <CustomAssetPicture asset="ic_notification" />
        {number && <span className={styles.badge}>{number}</span>}
      </span>
    </HeaderAction>
  )
}
