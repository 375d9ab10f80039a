/*
 * Shows a notice while notifications are refused and removes it once they are allowed, looking up
 * a device token at that moment. An effect waits for the change and drops its listener on cleanup.
 */
import { FirebaseProvider } from 'material_app/utils/firebase/FirebaseProvider.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect, useState } from 'react'
import { pushService } from 'shared/platform/pushService.ts'
import styles from './ControlCenter.module.css'

/** While the browser blocks notifications, nothing that is switched on here arrives. */
export function BlockedNotifications() {
  const text = useText()
  // Passed uncalled, so React runs it for the first state only.
  const [isBlocked, setBlocked] = useState(pushService.isRefused)
  useEffect(() => {
    if (!isBlocked) return
    const allow = () => {
      setBlocked(false)
      void FirebaseProvider.findDeviceToken()
    }
    // Under another page it hears of nothing.
    if (pushService.isAllowed()) return allow()
    // New for each run of the effect, as an aborted signal stays aborted.
    const leaving = new AbortController()
    void pushService.onAllowed(allow, leaving.signal)
    return () => leaving.abort()
  }, [isBlocked])
  if (!isBlocked) return null
  return (
    <section className={styles.blocked}>
      <h2 className={styles.levelTitle}>{text('notifications_are_blocked')}</h2>
      <p className={styles.levelText}>{text('notifications_are_blocked_desc')}</p>
    </section>
  )
}
