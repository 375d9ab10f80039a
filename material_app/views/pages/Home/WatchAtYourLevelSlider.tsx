/*
 * Sorts the data by the user's level and draws a row for each group, followed by a button to
 * change that level. The level is read from the user bloc through `useBloc`, so a new level draws
 * the groups afresh. The data keeps its form throughout; `levelGroups` makes the groups from it at
 * each render.
 */
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { FilledButtonTavikComponent } from '../../components/Buttons/FilledButtonTavikComponent.tsx'
import { MediaCard } from '../../components/Media/MediaCard.tsx'
import { openBeside } from '../../components/Pages/openBeside.ts'
import { levelGroups } from './levelGroups.ts'
import type { SectionProps } from './SectionProps.ts'
import { SectionRow, shownGroups } from './SectionRow.tsx'
import styles from './sections.module.css'

/** What the user is ready for, by level. */
export function WatchAtYourLevelSlider({ data, events }: SectionProps<'watch_at_your_level'>) {
  const text = useText()
  // Undefined while there is no user, and `levelGroups` is then called without a level.
  const level = useBloc(locator().user, ({ user }) => user?.level)
  // The press is reported before the page opens. Nothing waits for that page, hence the `void`.
  const change = () => {
    events.interact('change_level', 'section_action')
    void openBeside('/home/account/updateLevel')
  }
  // Without data `levelGroups` is not called, and `shownGroups` turns the undefined into two
  // placeholder rows. The button waits for the data too, but an empty list is enough to show it.
  return (
    <>
      {shownGroups(data && levelGroups(data, level)).map((group, row) => (
        <SectionRow key={group?.name ?? row} section="watch_at_your_level" group={group} events={events}>
          {item => (
            <MediaCard
              media={item}
              look="wide"
              lines="length"
              showsProgress
              analyticsEvent="WatchAtYourLevelItemPressed"
              onPress={() => item && events.press(item)}
            />
          )}
        </SectionRow>
      ))}
      {data && (
        <div className={styles.centred}>
          <FilledButtonTavikComponent label={text('change_your_level')} onPressed={change} width={235} />
        </div>
      )}
    </>
  )
}
