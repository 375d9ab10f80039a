/*
 * Shows a card with a switch for each intensity and treats them as a ladder on which the chosen
 * level and those below it are on. Switching a level on saves that level, switching it off saves
 * the one beneath, and switching off the lowest starts the ending of reminders. The control
 * centre's settings are the source; the page holds only a flag for the time that ending takes.
 */
import maximum from 'material_app/assets/Images/img_maximum_intensity.svg'
import minimal from 'material_app/assets/Images/img_minimal_intensity.svg'
import normal from 'material_app/assets/Images/img_normal_intensity.svg'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useId, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { IntensityType } from 'shared/models/NotificationSetting.ts'
import { CustomSwitch } from '../../components/Selection/CustomSwitch.tsx'
import { askForNotifications } from '../../components/Sheets/askForNotifications.tsx'
import styles from './ControlCenter.module.css'
import { ReminderSettingsPage } from './ReminderSettingsPage.tsx'
import { useEndOfReminders } from './useEndOfReminders.tsx'

/**
 * Typed by the intensity, so a level without a picture does not compile.
 */
const pictures: Readonly<Record<IntensityType, string>> = { minimal, normal, maximum }

/** How much the user is reminded: each level brings those below it along. */
export default function NotificationIntensityPage() {
  const { controlCenter } = locator()
  // With reminders off the stored intensity is ignored and no card is on.
  const intensity = useBloc(controlCenter, ({ settings }) => (settings?.reminder ? settings.intensity : undefined))
  const endReminders = useEndOfReminders()
  const [isEnding, setEnding] = useState(false)
  // An index of 1 turns on the cards at 0 and 1, while -1 turns on none.
  const highest = intensity && !isEnding ? IntensityType.members.indexOf(intensity) : -1

  const change = async (level: number, isOn: boolean) => {
    // Switching off level 2 gives index 1. Switching off level 0 gives index -1, where an array
    // has nothing, so next is undefined and the save below is skipped.
    const next = IntensityType.members[isOn ? level : level - 1]
    if (isOn) void askForNotifications()
    // Switching on also sets reminder, without which the intensity would not show. Switching off
    // leaves that field out.
    if (next) return void controlCenter.saveSettings({ intensity: next, ...(isOn && { reminder: true }) })
    // Turns the cards off while the ending is under way. Afterwards the settings decide again, so
    // if reminders are still on, their level comes back.
    setEnding(true)
    await endReminders()
    setEnding(false)
  }
  return (
    <ReminderSettingsPage title="notification_intensity" heading="notification_intensity_title">
      <div className={styles.levels}>
        {IntensityType.members.map((member, level) => (
          <NotificationIntensityCard
            key={member}
            intensity={member}
            isSelected={level <= highest}
            onChanged={isOn => change(level, isOn)}
          />
        ))}
      </div>
    </ReminderSettingsPage>
  )
}

interface CardProps {
  intensity: IntensityType
  isSelected: boolean
  onChanged: (isOn: boolean) => void
}

function NotificationIntensityCard({ intensity, isSelected, onChanged }: CardProps) {
  const text = useText()
  // Differs for each card, so every switch is labelled by its own heading.
  const id = useId()
  return (
    <div className={styles.level}>
      <img src={pictures[intensity]} alt="" />
      <div>
        <h3 id={id} className={styles.levelTitle}>
          {text(intensity)}
        </h3>
        <p className={styles.levelText}>{text(`${intensity}_description`)}</p>
      </div>
      <CustomSwitch value={isSelected} onToggle={onChanged} labelledBy={id} />
    </div>
  )
}
