/*
 * Shows a heading with a link to the notification page, tabs that pick the period, the calendar of
 * that period and a legend of its signs. The period is the one state held here: the tab bar writes
 * it, and CheckInPeriod gets it, loads the answer and hands the items to the calendar. The legend
 * comes from the checkInSigns table and not from the answer, so it stands there while the calendar
 * still loads. A sign without a legend text is left out of it.
 */
import { checkIns } from 'material_app/blocs/learning/learningAnswers.ts'
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useHeldState } from 'material_app/router/useHeldState.ts'
import { useText } from 'material_app/utils/texts.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { useLearningAnswer } from '../../components/Leitner/useLearningAnswer.ts'
import { AnswerPart } from '../../components/Lists/AnswerPart.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { AdvancedTabBar } from '../../components/Tabs/AdvancedTabBar.tsx'
import styles from './CheckIn.module.css'
import { CheckInCalendar, type Period } from './CheckInCalendar.tsx'
import { checkInSigns } from './checkInSigns.ts'

/** Whether the user did the reviews of each day, over a few days, some weeks or a year. */
export function DailyCheckInComponent() {
  const text = useText()
  const { address } = usePage()
  // Begins with 'daily'. The value is also the key of CheckInPeriod below, so another tab mounts a
  // fresh one instead of giving a new period to a component that holds the answer for the former.
  const [period, setPeriod] = useHeldState<Period>('period', 'daily')
  return (
    <div className={styles.checkIn}>
      <div className={styles.head}>
        <h2 className={styles.title}>{text('review_reminder')}</h2>
        <FilledButtonTavikComponent
          label={text('adjust')}
          href={`${pathOf(address)}/notificationControlCenter`}
          leading={<CustomAssetPicture asset="ic_quality" size={18} />}
          size="small"
        />
      </div>
      <div className={styles.periods}>
        <AdvancedTabBar<Period>
          tabs={
            new Map([
              ['daily', text('daily')],
              ['weekly', text('weekly')],
              ['monthly', text('monthly')],
            ])
          }
          selected={period}
          onChanged={setPeriod}
          semanticLabel={text('review_reminder')}
        />
      </div>
      <CheckInPeriod key={period} period={period} />
      <h3 className={styles.legendTitle}>{text('contribution')}</h3>
      <ul className={styles.legend}>
        {Object.values(checkInSigns).map(
          ({ legend, icon, color }) =>
            legend && (
              <li key={legend} className={styles.sign}>
                <span className={styles.icon} style={{ color }}>
                  <CustomAssetPicture asset={icon} size={16} />
                </span>
                {text(legend)}
              </li>
            ),
        )}
      </ul>
    </div>
  )
}

/**
 * Shows the loading sign as long as there are no items, then the calendar.
 */
function CheckInPeriod({ period }: { period: Period }) {
  // The period is part of the name too, as in 'check-ins weekly', so that the answers of two
  // periods don't go by the same name.
  const answer = useLearningAnswer(() => checkIns(period), `check-ins ${period}`)
  return (
    <AnswerPart answer={answer} isPartOfList>
      {items =>
        items ? (
          <CheckInCalendar period={period} items={items} />
        ) : (
          <div className={styles.waiting}>
            <LoadingWidget />
          </div>
        )
      }
    </AnswerPart>
  )
}
