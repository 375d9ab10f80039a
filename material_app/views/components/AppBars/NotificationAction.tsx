/*
 * Draws the bell as a link to the notifications of the current root segment, with a badge from the
 * shared notifications bloc. The press itself only logs; the opening goes through the
 * `RouterProvider`, which hands the link's address to `open`.
 */
import { locator } from 'material_app/start/locator.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { RouterProvider } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { openBeside } from '../Pages/openBeside.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { HeaderAction } from './HeaderAction.tsx'
import styles from './header.module.css'
import type { Header } from './useHeader.ts'

interface Props {
  header: Header
  id?: string
}

/** The bell with the number of new notifications. */
export function NotificationAction({ header, id }: Props) {
  const { notifications } = locator()
  const text = useText()
  const language = useLanguage()
  const count = useBloc(notifications, ({ newNotificationCount }) => newNotificationCount)
  // Empty at zero, which hides the badge and leaves the spoken label as the bare word, its
  // trailing space trimmed.
  const number = count > 0 ? digits(count, language) : ''

  // The types are fetched again once `openBeside` has settled, to bring the count up to date.
  const open = async (address: string) => {
    await openBeside(address)
    // On another device some may have been read meanwhile.
    void notifications.fetchNotificationTypes()
  }

  // Catches the navigation of the link inside. From `/home/lesson` the segment is `home`, so the
  // address is `/home/notifications`.
  return (
    <RouterProvider navigate={address => void open(address)}>
      <HeaderAction
        id={id}
        semanticLabel={`${text('notification')} ${number}`.trim()}
        href={`/${header.location.split('/')[1]}/notifications`}
        onPressed={() => header.log('notification')}
      >
        <span className={styles.bell}>
          <CustomAssetPicture asset="ic_notification" />
          {number && <span className={styles.badge}>{number}</span>}
        </span>
      </HeaderAction>
    </RouterProvider>
  )
}
