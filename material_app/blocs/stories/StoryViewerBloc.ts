import { highestQuality } from 'playdeck/domain/qualities.ts'
import { VideoPlayback } from 'playdeck/domain/VideoPlayback.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { StoryGroup } from 'shared/models/Story.ts'
import { keepAwake } from 'shared/platform/keepAwake.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import { LateSave } from '../../utils/LateSave.ts'
import { launchExternalUrl, leadsOutside } from '../../utils/launchExternalUrl.ts'
import type { StoryBloc } from './StoryBloc.ts'
import { StoryEventLogger } from './StoryEventLogger.ts'
import { type StoryEffect, type StoryEvent, step } from './step.ts'
import { isMuted, isPlaying, isReady, isVideo, keepsAwake, openedAt, type StoryState, storyOf } from './storyState.ts'

/** How long a story may wait without any new data, and how soon a video is asked for again; in milliseconds. */
const [patience, pause] = [20_000, 1000]

interface Opened {
  readonly groups: readonly StoryGroup[]
  readonly group: number
  readonly story: number
  /** Hears what has been seen. */
  readonly stories: StoryBloc
  /** Takes the stories off the screen; a place in the app may follow. */
  readonly onEnd: (link?: string) => void
}

/** One visit to the stories: carries out what `step` decides. */
export class StoryViewerBloc extends Bloc {
  state: StoryState
  /** The video has come as far as its first picture. */
  hasVideoPicture = false
  private readonly opened: Opened
  private readonly events: StoryEventLogger
  private readonly playback = new VideoPlayback({
    onChange: () => this.followVideo(),
    onArrive: () => this.send({ is: 'videoReady', isTimed: this.playback.duration > 0 }),
    onTrouble: ({ kind, status }) => {
      // A network failure without a status is a lost connection, which may come back.
      if (kind !== 'network' || status) this.send({ is: 'videoFailure' })
      else this.resuming = setTimeout(() => this.resume(), pause)
    },
    onEnd: () => this.send({ is: 'videoEnd' }),
    onOnline: () => this.waited > 0 && this.resume(),
    onQualities: () => undefined,
    onSound: () => undefined,
  })
  /** The place of the story whose video is loaded. */
  private loaded: string | undefined
  private received = 0
  private waited = 0
  private resuming: ReturnType<typeof setTimeout> | undefined
  private letSleep: (() => void) | undefined
  /** A finger on the slider changes the sound many times a second. */
  private readonly saving = new LateSave()

  constructor(opened: Opened) {
    super()
    this.opened = opened
    this.state = openedAt(opened.groups, opened.group, opened.story)
    this.events = new StoryEventLogger(opened.groups, this.state.group, this.state.story)
    void opened.stories.markStoryWatched(storyOf(this.state).id)
    const read = PlayerCache.readStoryAudioSettings().catch(() => undefined)
    void read.then(sound => this.send({ is: 'sound', sound }))
    this.follow()
  }

  /** For the view that shows the picture. */
  get video(): HTMLVideoElement {
    return this.playback.video
  }

  send(event: StoryEvent): void {
    const before = this.state
    const [next, ...effects] = step(before, event)
    this.state = next
    for (const effect of effects) this.take(effect, before.progress)
    if (next === before) return
    this.follow()
    this.notifyChanged()
  }

  /** So many milliseconds have passed on the screen. */
  pass(ms: number): void {
    const { playback, video } = this
    if (!playback.isAway) playback.clock.tick(video, performance.now(), !video.paused)
    this.waitFor(ms)
    this.send({ is: 'tick', ms, played: playback.duration ? video.currentTime / playback.duration : undefined })
  }

  pressAction(): void {
    const link = storyOf(this.state).bottom_panel?.navigation_path ?? ''
    this.send({ is: 'act', leadsOutside: leadsOutside(link) })
  }

  override dispose(): void {
    super.dispose()
    this.saving.now()
    clearTimeout(this.resuming)
    this.playback.close()
    this.letSleep?.()
  }

  private take(effect: StoryEffect, progress: number): void {
    const { events, opened, state } = this
    if (effect.do === 'changeStory') {
      events.onStoryChanged(state.group, state.story, effect.reason, effect.progress)
      void opened.stories.markStoryWatched(storyOf(state).id)
    } else if (effect.do === 'end') {
      events.endSession(effect.reason, effect.progress)
      opened.onEnd(effect.link)
    } else if (effect.do === 'tell') events.logInteraction(effect.interaction, progress, effect.about)
    else if (effect.do === 'tellAction') events.logActionClicked(progress)
    else if (effect.do === 'rest') events.pauseTimers()
    else if (effect.do === 'pause') events.onAppBackgrounded(progress)
    else if (effect.do === 'resume') events.onAppResumed(progress)
    else if (effect.do === 'openOutside') void launchExternalUrl(effect.link)
    else if (effect.do === 'saveSound') this.saving.soon(() => PlayerCache.writeStoryAudioSettings(effect.sound))
  }

  /** A story for which nothing arrives any more counts as broken after a while. */
  private waitFor(ms: number): void {
    const { playback, state } = this
    const { received, isStarving } = playback
    const isWaiting = this.loaded === undefined ? !isReady(state) : isStarving && received === this.received
    this.received = received
    this.waited = isWaiting ? this.waited + ms : 0
    if (this.waited < patience) return
    this.send(isVideo(state) ? { is: 'videoFailure' } : { is: 'picture', address: storyOf(state).image_url })
  }

  private get shouldPlay(): boolean {
    return isVideo(this.state) && isPlaying(this.state) && this.state.progress < 1
  }

  /** Brings video and screen up to date with the story. */
  private follow(): void {
    const { state, playback, video } = this
    const hasVideo = isVideo(state) && state.video !== 'broken' && !state.isClosed
    this.load(hasVideo ? `${state.group}/${state.story}` : undefined)
    video.muted = isMuted(state)
    video.volume = state.sound?.volume ?? 1
    if (this.shouldPlay && !playback.wantsToPlay) void playback.play()
    else if (!this.shouldPlay && playback.wantsToPlay) playback.pause()
    if (!keepsAwake(state)) {
      this.letSleep?.()
      this.letSleep = undefined
    } else this.letSleep ??= keepAwake()
  }

  private load(place: string | undefined): void {
    if (place === this.loaded) return
    this.loaded = place
    this.waited = 0
    clearTimeout(this.resuming)
    this.playback.clock.restart(0)
    if (place) this.open()
    else this.playback.empty()
  }

  private open(): void {
    void this.playback.open(storyOf(this.state).video_transcode_url ?? '', highestQuality)
  }

  /** Opens the video anew where there is nothing to resume: the player's own code may not have come either. */
  private resume(): void {
    if (this.loaded !== undefined && !this.playback.resume()) this.open()
  }

  private followVideo(): void {
    const { playback, video } = this
    const hasVideoPicture = !playback.isAway && video.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA
    if (hasVideoPicture !== this.hasVideoPicture) {
      this.hasVideoPicture = hasVideoPicture
      this.notifyChanged()
    }
    if (playback.isAway) return
    if (video.ended) this.send({ is: 'videoEnd' })
    else if (this.shouldPlay && !playback.wantsToPlay) {
      // Refused for its sound, or stopped by a button of the device.
      this.send({ is: playback.isRefused && !isMuted(this.state) ? 'silence' : 'stop' })
    }
  }
}
