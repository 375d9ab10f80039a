import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { applyEnvironment, environmentOf } from 'shared/utils/Environment.ts'
import { SentryUtils } from 'shared/utils/SentryUtils.ts'

applyEnvironment(environmentOf({ VITE_SENTRY_DSN: `http://key@${location.host}/1` }, location.origin))
const reporting = SentryUtils.start()

// A player without views, for the tests to drive. An address after "?" is played at once.
const player = new PlaydeckController()
document.body.append(player.video)
document.querySelector('button')?.addEventListener('click', () => player.togglePlayPause())

declare global {
  interface Window {
    player: PlaydeckController
    /** Resolves once failures can be reported. */
    reporting: Promise<unknown>
  }
}
window.player = player
window.reporting = reporting
player.callbacks.onSourceReady = () => console.log('ready')
player.callbacks.onResume = () => console.log(`${player.title} plays`)
if (location.search) player.changeSource({ title: 'A film', video: location.search.slice(1) })
