/*
 * Plays the explaining film on a dark page, with a way back and the programme's offer laid over
 * it. Whether it is paused is kept in an AffiliateFilm, which both the surface and the video's own
 * events write to and the video reads from. Failure and retry are kept in the component, since
 * they concern this one attempt at loading.
 */
import { AffiliateFilm } from 'material_app/blocs/affiliate/AffiliateFilm.ts'
import { backArrow } from 'material_app/router/dropSecondTaps.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useIsOffline } from 'material_app/utils/useIsOffline.ts'
import { useState } from 'react'
import { refusal } from 'shared/blocs/bloc/Outcome.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { AffiliateLearnWhileEarnDialogContent } from '../../components/Affiliate/AffiliateLearnWhileEarnDialogContent.tsx'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { TextButtonTavikComponent } from '../../components/Buttons/TextButtonTavikComponent.tsx'
import { ListTrouble } from '../../components/Lists/ListTrouble.tsx'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { SmallVideo } from '../../components/Media/SmallVideo.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './AffiliatePlayer.module.css'

/** The film that explains the affiliate programme, with the ways into it. */
export default function AffiliatePlayer({ args: { url } }: { args: { readonly url: string } }) {
  const text = useText()
  const isOffline = useIsOffline()
  // Made through usePageBloc, so the paused state is not tied to the SmallVideo, which a retry
  // replaces.
  const film = usePageBloc(() => new AffiliateFilm())
  const isPaused = useBloc(film, ({ isPaused }) => isPaused)
  const [isBroken, setBroken] = useState(false)
  // Serves as the key of SmallVideo. A new number makes React throw the failed player away and
  // mount another, which starts loading the same address again.
  const [attempt, setAttempt] = useState(0)
  // Both steps are needed: clearing the failure brings back the waiting sign and the tap surface,
  // and the new key brings a new player. With the first alone the broken player would stay.
  const retry = () => {
    setBroken(false)
    setAttempt(attempt + 1)
  }
  // A tap sets the paused state, which reaches the video as isPaused. The video's own pause and
  // play events write the same state back, so a pause that did not come from the surface still
  // shows the play picture and the right label. After a failure the trouble takes the place of the
  // surface, and the waiting sign goes. The offline message is given when the device is offline;
  // otherwise refusal gets undefined.
  return (
    <main data-theme="dark" className={styles.page} aria-label={text('how_earn_money')}>
      <div className={styles.film}>
        <SmallVideo
          key={attempt}
          address={url}
          quality="highest"
          isMuted={false}
          isPaused={isPaused}
          isRepeated
          onReady={video => film.follow(video)}
          onProgress={video => film.follow(video)}
          onPause={() => film.setPaused(true)}
          onPlay={() => film.setPaused(false)}
          onFailure={() => setBroken(true)}
        >
          <div className={styles.waiting}>{!isBroken && <LoadingWidget />}</div>
        </SmallVideo>
        {isBroken ? (
          <ListTrouble
            trouble={refusal(isOffline ? text('offline_mode_error_text') : undefined)}
            onRetry={retry}
            isWholeList
          />
        ) : (
          <Pressable
            semanticLabel={text(isPaused ? 'play' : 'pause')}
            onPress={() => film.setPaused(!isPaused)}
            className={styles.surface}
          >
            {isPaused && <CustomAssetPicture asset="ic_play_circle" size={64} />}
          </Pressable>
        )}
        <div className={styles.back} dir="ltr">
          <TextButtonTavikComponent
            semanticLabel={text('back')}
            name={backArrow}
            onPressed={() => void pageStack().back()}
            icon={<CustomAssetPicture asset="ic_back" size={16} />}
            labelWidget={<strong>{text('how_earn_money')}</strong>}
            minimumSize={{ width: 48, height: 48 }}
          />
        </div>
        <div className={styles.offer}>
          <AffiliateLearnWhileEarnDialogContent />
        </div>
      </div>
    </main>
  )
}
