/*
 * Puts a title, a heading and an optional description above the content of a reminder page. The
 * notice about blocked notifications comes before the content and does not wait for the settings,
 * while the content itself does.
 */
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { ColumnPage } from '../../components/Pages/ColumnPage.tsx'
import { BlockedNotifications } from './BlockedNotifications.tsx'
import styles from './ControlCenter.module.css'
import { SettingsToCome } from './SettingsToCome.tsx'

interface Props {
  /**
   * Keys rather than finished texts; the heading and description are translated here.
   */
  title: TextKey
  heading: TextKey
  description?: TextKey
  /**
   * Mounted only once the settings are known, so state inside starts with real values.
   */
  children: ReactNode
}

/** The frame of a page on which one thing about reminders is set. */
export function ReminderSettingsPage({ title, heading, description, children }: Props) {
  const text = useText()
  return (
    <ColumnPage title={title}>
      <header className={styles.head}>
        <h2 className={styles.heading}>{text(heading)}</h2>
        {description && <p className={styles.description}>{text(description)}</p>}
      </header>
      <BlockedNotifications />
      <SettingsToCome>{children}</SettingsToCome>
    </ColumnPage>
  )
}
