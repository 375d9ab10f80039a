import { playerResult } from 'material_app/blocs/player/playerResult.ts'
import { playerTitle } from 'material_app/blocs/player/playerTitle.ts'
import { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { playerLayoutOf } from 'material_app/models/PlayerLayout.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, type MouseEvent, useEffect, useLayoutEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { usePageName } from '../../components/Pages/PageName.ts'
import { ControlPanel } from '../../components/Player/ControlPanel.tsx'
import { MediaSheet } from '../../components/Player/MediaSheet.tsx'
import { playButton } from '../../components/Player/PlayAndPause.tsx'
import { PlayerContext } from '../../components/Player/PlayerContext.ts'
import { LineAloud, PlayerLines } from '../../components/Player/PlayerLines.tsx'
import { PlayerPicture } from '../../components/Player/PlayerPicture.tsx'
import { PlayerTopBar } from '../../components/Player/PlayerTopBar.tsx'
import { SkipTimer } from '../../components/Player/SkipTimer.tsx'
import { useDecoderNotice } from '../../components/Player/useDecoderNotice.tsx'
import { VideoIntroOverlay } from '../../components/Player/VideoIntroOverlay.tsx'
import { VpnStatusComponent } from '../../components/Player/VpnStatusComponent.tsx'
import { overlays } from '../../components/Sheets/overlays.ts'
import { usePlayerInput } from './usePlayerInput.ts'
import styles from './VideoPlayerPage.module.css'

/** Films play here. The same elements stand in every layout, so that turning the phone never interrupts the film. */
export default function VideoPlayerPage({ args }: { args: VideoPlayerArgument }) {
  const { setResult } = usePage()
  const player = usePageBloc(() => {
    const made = new VideoPlayerHelpers(args)
    setResult(playerResult(made))
    return made
  })
  const { actions } = player
  const ratio = useRatio(player)
  const layout = useLayout(player, ratio)
  const bars = useBloc(actions, ({ bars }) => bars)
  const phase = useBloc(player.intro, ({ phase }) => phase)
  const hasPreview = phase === 'preview'
  // Nothing can be done with the film meanwhile.
  const isOpening = hasPreview || phase === 'magnify'
  const page = useFocusOnPlay(hasPreview)
  usePlayerName(player)
  usePausedWhileHidden(player)
  useRestBehindSheets(player)
  useDecoderNotice(player)
  const input = usePlayerInput(player)

  // The bars stay while they are used. Heard on the way down: buttons and the progress bar let no key up again.
  const use = { onKeyDownCapture: () => actions.showBars() }
  // The room around the lines belongs to nothing else.
  const around = {
    onClick: ({ target, currentTarget }: MouseEvent) => {
      if (layout === 'page' && target === currentTarget) actions.toggleBars()
    },
  }
  return (
    <PlayerContext value={player}>
      <main
        ref={page}
        // A press on the picture gives it the focus, so that it hears the keys.
        tabIndex={-1}
        className={styles.player}
        data-theme="dark"
        data-layout={layout}
        data-top={bars.top || undefined}
        data-panel={bars.panel || undefined}
        style={{ '--ratio': ratio } as CSSProperties}
        {...input}
      >
        <div className={styles.top} {...use}>
          <PlayerTopBar />
        </div>
        <div className={styles.picture}>
          <div className={styles.film} inert={isOpening}>
            <PlayerPicture />
          </div>
          <VideoIntroOverlay />
        </div>
        <div className={styles.below} inert={isOpening} {...around}>
          <SkipTimer />
          <LineAloud />
          {layout === 'page' && <VpnStatusComponent />}
          <PlayerLines />
          <div className={styles.panel} {...use}>
            <ControlPanel />
          </div>
        </div>
        <MediaSheet />
      </main>
    </PlayerContext>
  )
}

/** The preview takes the focus away when it comes and when it goes: it moves on to what plays the film. */
function useFocusOnPlay(hasPreview: boolean) {
  const page = useRef<HTMLElement>(null)
  const hadPreview = useRef(false)
  useEffect(() => {
    if (hasPreview === hadPreview.current) return
    hadPreview.current = hasPreview
    const { activeElement: active } = document
    if (active && active !== document.body && !active.closest('[inert]')) return
    page.current?.querySelector<HTMLElement>(`[name=${playButton}]`)?.focus()
  }, [hasPreview])
  return page
}

function usePlayerName({ media }: VideoPlayerHelpers): void {
  const text = useText()
  const language = useLanguage()
  const current = useBloc(media, ({ currentMedia }) => currentMedia)
  usePageName(current && playerTitle(current, text, language))
}

/** Of the picture, as soon as it is known; until then as the backend says. */
function useRatio({ controller, media }: VideoPlayerHelpers): number {
  const said = useBloc(media, ({ currentMedia }) => currentMedia && mediaInfo(currentMedia).ratio)
  return useBloc(controller, ({ aspectRatio }) => aspectRatio) || said || 16 / 9
}

function useLayout({ actions }: VideoPlayerHelpers, ratio: number) {
  const { width, fullHeight: height, isPortrait } = useScreen()
  const isFullScreen = useBloc(actions, ({ isFullScreen }) => isFullScreen)
  const isTouch = matchMedia('(pointer: coarse)').matches
  const layout = playerLayoutOf({ width, height, isPortrait, isTouch, isUpright: ratio < 1, isFullScreen })
  useLayoutEffect(() => actions.setLayout(layout), [actions, layout])
  return layout
}

/** The effects of a page below another one are cleaned up, and run again when it comes back. */
function usePausedWhileHidden(player: VideoPlayerHelpers): void {
  useEffect(() => {
    player.resume()
    const follow = () => (document.hidden ? player.suspend() : player.resume())
    document.addEventListener('visibilitychange', follow)
    return () => {
      document.removeEventListener('visibilitychange', follow)
      player.suspend()
    }
  }, [player])
}

function useRestBehindSheets(player: VideoPlayerHelpers): void {
  const { id } = usePage()
  const isCovered = useBloc(overlays, ({ list }) =>
    list.some(({ pageId, kind, isClosing }) => pageId === id && kind !== 'menu' && !isClosing),
  )
  useEffect(() => player.setCovered(isCovered), [player, isCovered])
}
