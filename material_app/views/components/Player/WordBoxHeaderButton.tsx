import { isBuilt } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { SkeletonContent } from '../Loading/SkeletonContent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { WordBoxAnimationTarget } from '../WordFlight/WordBoxAnimationTarget.ts'
import { EmptyWordboxDialog } from './EmptyWordboxDialog.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './WordBoxHeaderButton.module.css'

/** The box that the words of this film go to, with how many it holds. New words fly into it. */
export function WordBoxHeaderButton() {
  const text = useText()
  const language = useLanguage()
  const { address } = usePage()
  const { actions, controller, events } = usePlayer()
  const box = useBloc(actions, ({ linkedLeitner }) => linkedLeitner)
  const href = `/${address.split('/')[1]}/userLeitners/${box?.id ?? 0}`
  const content = (
    <span className={styles.box}>
      <CustomAssetPicture asset="ic_word_box" size={22} />
      <span>{text('leitner_box')}</span>
      {box?.count !== 0 && (
        <SkeletonContent isLoading={!box} width={28} height={16}>
          <span key={box?.count} className={styles.count}>
            ({digits(box?.count ?? 0, language)})
          </span>
        </SkeletonContent>
      )}
    </span>
  )
  const open = () => {
    controller.pause()
    if (box?.count) actions.exitFullScreen()
    else void showAdaptiveDialog(close => <EmptyWordboxDialog onClose={close} />)
  }
  // Nobody can say yet whether it is empty.
  const isOpenable = box && (!box.count || isBuilt(href))
  return (
    <span ref={WordBoxAnimationTarget.targetKey} className={styles.place}>
      {isOpenable ? (
        <TapTavikComponent
          onTap={open}
          href={box.count ? href : undefined}
          analyticsEvent="VideoPlayerWordBoxHeaderButton"
          analyticsParameters={{ player_session_id: events.playerSessionId }}
          borderRadius={24}
        >
          {content}
        </TapTavikComponent>
      ) : (
        content
      )}
    </span>
  )
}
