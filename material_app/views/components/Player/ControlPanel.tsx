/*
 * Builds the panel over the film from the player's state and the flags in its argument. Each
 * button is prepared once, as an element or as a falsy value that React leaves out, and the layout
 * then decides where it goes. Page and upright layouts put the buttons in a row above the progress
 * bar; the others put them beside the play buttons below it. Presses go to the player, its actions
 * or the controller, and the panel keeps no state itself.
 */
import { playerTitleParts } from 'material_app/blocs/player/playerTitle.ts'
import { cutText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { VideoProgressBar } from 'playdeck/ui/VideoProgressBar.tsx'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import styles from './ControlPanel.module.css'
import { DownloadIcon } from './DownloadIcon.tsx'
import { PlayAndPause } from './PlayAndPause.tsx'
import { usePlayer } from './PlayerContext.ts'
import { ReportIcon } from './ReportIcon.tsx'
import { SplashCircularIcon } from './SplashCircularIcon.tsx'
import { ForwardButton, ReplayButton } from './StepButtons.tsx'
import { ToggleFullScreenIcon } from './ToggleFullScreenIcon.tsx'

/** Title, time, and all that is done with a film while it plays. */
export function ControlPanel() {
  const text = useText()
  const language = useLanguage()
  const player = usePlayer()
  const { argument, controller, actions, events, media } = player
  // One that is withheld never reaches the controller.
  const currentMedia = useBloc(media, ({ currentMedia }) => currentMedia)
  // Two qualities or fewer bring no button; the third does.
  const hasQualities = useBloc(controller, ({ qualities }) => qualities.length > 2)
  const isPinned = useBloc(actions, ({ isPinned }) => isPinned)
  // A film of 9:16 has a ratio of about 0.56 and counts as upright, which takes the full-screen
  // button from the desktop layout. Until the ratio is known, 2 stands in for it, so the film
  // counts as wide.
  const isUpright = useBloc(controller, ({ aspectRatio = 2 }) => aspectRatio < 1)
  const layout = useBloc(actions, ({ layout }) => layout)
  // Both flags are needed: a title with subtitles still has no button here when the caption
  // settings are turned off.
  const captions = argument.enableSubtitle && argument.enableCaptionSettings && (
    <SplashCircularIcon
      icon="ic_caption"
      label="caption_setting"
      onTap={() => {
        events.log('change_caption_settings')
        void player.toggleRestingSheet('captionSetting')
      }}
    />
  )
  const options = argument.enableOptions && (
    <SplashCircularIcon icon="ic_dots" label="player_menu" onTap={() => void actions.toggleMediaSheet('options')} />
  )
  const quality = hasQualities && (
    <SplashCircularIcon
      icon="ic_quality"
      label="quality"
      onTap={() => void player.toggleRestingSheet('playbackQuality')}
    />
  )
  const download = argument.enableDownload && <DownloadIcon />
  const report = argument.enableList && <ReportIcon />
  const playlist = argument.enablePlaylist && (
    <SplashCircularIcon
      icon="ic_playlist"
      label="add_to_playlist"
      onTap={() => void actions.toggleMediaSheet('playlist')}
    />
  )
  // Unlike its neighbours this one depends on no flag, so it is there in both arrangements.
  const speed = (
    <SplashCircularIcon icon="ic_speed" label="speed" onTap={() => void player.toggleRestingSheet('playbackSpeed')} />
  )
  // One group for both arrangements, so a change to the three buttons reaches each layout.
  const steps = (
    <div className={styles.steps}>
      <ReplayButton controller={controller} />
      <PlayAndPause controller={controller} />
      <ForwardButton controller={controller} />
    </div>
  )
  // Before there is a medium, both parts fall back to empty text. The heading then stays in place
  // without words, and the part for the place is left out.
  const { name = '', place = '' } = currentMedia ? playerTitleParts(currentMedia, text, language) : {}
  return (
    <div dir="ltr" className={styles.panel}>
      <div className={styles.heading}>
        <h1 dir={textDirectionOfText(`${name} ${place}`)} className={styles.title}>
          <span {...cutText(name)} className={styles.name}>
            {name}
          </span>
          {place && <span> {place}</span>}
        </h1>
        <SplashCircularIcon
          icon="ic_pin"
          label="keep_panel"
          size={18}
          isSelected={isPinned}
          onTap={() => actions.togglePin()}
        />
      </div>
      {layout === 'page' || layout === 'upright' ? (
        <>
          <div className={styles.row}>
            {captions}
            {quality}
            {download}
            {speed}
            {playlist}
            {report}
          </div>
          <VideoProgressBar controller={controller} label={text('place_in_film')} />
          <div className={styles.controls}>
            <span />
            {steps}
            <div className={styles.side} tabIndex={-1}>
              {options}
            </div>
          </div>
        </>
      ) : (
        <>
          <VideoProgressBar controller={controller} label={text('place_in_film')} />
          <div className={styles.controls}>
            <div className={styles.side}>
              {captions}
              {quality}
              {download}
              {speed}
              {playlist}
            </div>
            {steps}
            <div className={styles.side}>
              {report}
              {options}
              {layout === 'desktop' && !isUpright && <ToggleFullScreenIcon />}
            </div>
          </div>
        </>
      )}
    </div>
  )
}
