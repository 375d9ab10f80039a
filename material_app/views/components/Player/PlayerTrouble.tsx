/*
 * Lies over the picture when playback has failed or no source could be had, and offers another try
 * unless the title is gone for good reason given by goneFor. It joins state from three blocs: the
 * player, its controller and its media. PlayerPicture puts the VPN banner in its place while
 * needChangeIp holds.
 */
import { tellOfMaintenanceAgain } from 'material_app/start/askAboutWaitingCalls.tsx'
import { messageOf } from 'material_app/utils/apiErrors.ts'
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './PlayerTrouble.module.css'
import { useIsCutOff } from './useIsCutOff.ts'

/** The film can't be played, or no longer. */
export function PlayerTrouble() {
  const text = useText()
  const player = usePlayer()
  const { controller } = player
  const hasNoSource = useBloc(player, ({ hasNoSource }) => hasNoSource)
  const failure = useBloc(controller, ({ recovery }) => recovery.failure)
  const isCutOff = useIsCutOff()
  const { isLoading, goneFor } = useBloc(player.media, ({ isSourceLoading, goneFor }) => ({
    isLoading: isSourceLoading,
    goneFor,
  }))
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // each render.
  if (!failure && !hasNoSource) return null
  // The reason in goneFor wins over being offline, and that over the general text.
  const message = goneFor ? messageOf(goneFor) : text(isCutOff ? 'offline_mode_error_text' : 'player_err_txt')
  return (
    <div role="alert" className={styles.trouble}>
      <p dir={textDirectionOfText(message)} className={styles.message}>
        {message}
      </p>
      {!goneFor && (
        <OutlineButtonTavikComponent
          label={text('try_again')}
          isLoading={isLoading}
          onPressed={() => {
            tellOfMaintenanceAgain()
            void player.tryAgain()
          }}
        />
      )}
    </div>
  )
}
