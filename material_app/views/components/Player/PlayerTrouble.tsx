import { tellOfMaintenanceAgain } from 'material_app/start/askAboutWaitingCalls.tsx'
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
  const isLoading = useBloc(player.media, ({ isSourceLoading }) => isSourceLoading)
  if (!failure && !hasNoSource) return null
  return (
    <div role="alert" className={styles.trouble}>
      <p className={styles.message}>{text(isCutOff ? 'offline_mode_error_text' : 'player_err_txt')}</p>
      <OutlineButtonTavikComponent
        label={text('try_again')}
        isLoading={isLoading}
        onPressed={() => {
          tellOfMaintenanceAgain()
          void player.tryAgain()
        }}
      />
    </div>
  )
}
