/*
 * Draws the bar above the film: the back button, the word box and, depending on the layout, the
 * full-screen button or a row of badges. The layout comes from the player's actions and the
 * intro's phase decides whether the badges give way. In the page layout PlayerPicture lays the
 * badges and the full-screen button on the picture itself, so they are left out here.
 */
import { backArrow } from 'material_app/router/dropSecondTaps.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { cutText } from 'material_app/utils/textDirection.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { isRootTabLocation, pageTitleForCurrentRoute } from '../AppBars/pageTitle.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { LeitnerBadgesComponent } from './LeitnerBadgesComponent.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './PlayerTopBar.module.css'
import { ToggleFullScreenIcon } from './ToggleFullScreenIcon.tsx'
import { VpnStatusComponent } from './VpnStatusComponent.tsx'
import { WordBoxHeaderButton } from './WordBoxHeaderButton.tsx'

/** The way back, with the name of the place it leads to, and the box of this film's words. */
export function PlayerTopBar() {
  const text = useText()
  const { argument, actions, intro } = usePlayer()
  const { address } = usePage()
  const layout = useBloc(actions, ({ layout }) => layout)
  // A link alone doesn't say where the player was opened.
  const [below = ''] = address.split('/videoPlayer')
  // For '/home/videoPlayer/7' the part below is '/home'. If that is the root of a tab, its title
  // is taken; otherwise the whole address goes into the lookup. An address that starts with
  // '/videoPlayer' leaves an empty part below.
  const wayBack = pageTitleForCurrentRoute(isRootTabLocation(below) ? below : address)
  // The heading of the preview takes this place.
  const hasPreview = useBloc(intro, ({ phase }) => phase === 'preview')
  // An empty playerLastRoute also falls through to the looked-up title, which is why this is ||
  // and not ??.
  const place = argument.playerLastRoute || text(wayBack as TextKey)
  return (
    <div dir="ltr">
      <div className={styles.bar}>
        <Pressable
          onPress={() => void pageStack().back()}
          semanticLabel={text('back')}
          name={backArrow}
          className={styles.back}
        >
          <CustomAssetPicture asset="ic_back" size={16} />
          {layout === 'page' && (
            <span {...cutText(place)} className={styles.place}>
              {place}
            </span>
          )}
        </Pressable>
        <span className={styles.end}>
          <WordBoxHeaderButton />
          {layout === 'filled' && <ToggleFullScreenIcon />}
        </span>
      </div>
      {layout !== 'page' && !hasPreview && (
        <div className={styles.badges}>
          <LeitnerBadgesComponent />
          <VpnStatusComponent />
        </div>
      )}
    </div>
  )
}
