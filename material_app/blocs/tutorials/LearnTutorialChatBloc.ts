import { isEnglishLanguageCode } from 'playdeck/domain/captions/captionLanguages.ts'
import { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import type { Movie } from 'shared/models/Movie.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { buildPlayerSources } from '../player/buildPlayerSources.ts'
import { isStartMeant } from '../player/isStartMeant.ts'
import { MediaBloc } from '../player/MediaBloc.ts'
import { PlayedWords } from '../player/PlayedWords.ts'
import {
  type ChatStep,
  choiceScript,
  endScript,
  goScript,
  latePlayerScript,
  openingScript,
  otherVideoScript,
  playerScript,
  videoScript,
  wordAddedScript,
  wordBoxScript,
} from './chatScript.ts'
import { LearnTutorialBloc, type Script } from './LearnTutorialBloc.ts'

/** The tutorial for films: one chooses a film, watches it, taps a word and keeps it. */
export class LearnTutorialChatBloc extends LearnTutorialBloc<ChatStep> {
  choiceText = ''
  chosenTitle = ''
  isWaitingForVideo = false
  readonly videoController = this.part(new PlaydeckController())
  /** The chosen film. */
  readonly media = this.part(new MediaBloc(undefined))
  readonly words = this.part(new PlayedWords(this.media))
  /** Nothing that one could watch, or no English lines: another film has to do. */
  isUseless = false
  /** A word was kept: the film has served. */
  hasWord = false
  /** The film that the player has now, or is about to have. */
  private preloaded: Movie | undefined
  private readonly tappedPictures = new Set<string>()

  constructor() {
    super('chat')
    this.log('LearnTutorialOpened')
    this.play(openingScript)
    this.videoController.subscribe(() => {
      if (this.isWaitingForVideo && this.isVideoReady) this.showPlayer()
    })
    this.videoController.callbacks.onResume = () => {
      const isResting = this.isResting && !isStartMeant(this.ownPage)
      if (isResting || !this.isPlayerWanted) this.videoController.pause()
      else this.videoController.change({ wasPlayingBeforeBackground: false })
    }
  }

  /** The film plays only while its bubble is in the chat: otherwise it would be heard and not seen. */
  private get isPlayerWanted(): boolean {
    return !this.isUseless && !this.hasWord && (this.isWaitingForVideo || this.shown.has('playerBubble'))
  }

  /** Until the chosen film has come, the player holds the one before. */
  get holdsChosen(): boolean {
    return this.preloaded === this.media.currentMedia
  }

  get isVideoReady(): boolean {
    const { isInitialized, isChangingSource } = this.videoController
    return this.holdsChosen && isInitialized && !isChangingSource
  }

  handleChoice(text: string): void {
    this.choiceText = text
    this.play(choiceScript)
  }

  handleVideoChosen(movie: Movie): void {
    this.media.setCurrentMedia(movie)
    this.chosenTitle = movie.title ?? ''
    this.isUseless = false
    this.play(videoScript)
    void this.preloadVideo(movie)
  }

  handleGoPressed(): void {
    this.play(goScript)
  }

  /** It shows when it can begin, or after a while what is wrong with it. */
  handleShowPlayerPressed(): void {
    if (!this.isUseless && (this.holdsChosen || !this.preloaded)) void this.videoController.play()
    this.isWaitingForVideo = !this.isVideoReady && !this.isUseless
    this.play(this.isWaitingForVideo ? latePlayerScript : playerScript)
  }

  handleOtherVideoPressed(): void {
    this.videoController.pause()
    this.isWaitingForVideo = false
    this.play(otherVideoScript)
  }

  handleWordAdded(): void {
    if (this.hasWord || !this.shown.has('playerBubble')) return
    this.hasWord = true
    this.videoController.pause()
    this.play(wordAddedScript)
  }

  handleWordBoxTap(): void {
    this.tapPicture('word_concept', wordBoxScript)
  }

  handleExamConceptImageTap(): void {
    this.tapPicture('exam_concept', endScript)
  }

  override rest(): void {
    if (this.isResting) return
    super.rest()
    const { wantsToPlay } = this.videoController
    this.videoController.pause()
    this.videoController.change({ wasPlayingBeforeBackground: wantsToPlay })
  }

  override resume(): void {
    if (!this.isResting) return
    super.resume()
    this.videoController.recovery.lookAgain()
    const wasPlaying = this.videoController.wasPlayingBeforeBackground
    if (wasPlaying && !this.isUseless) void this.videoController.play({ triesAgain: false })
    this.videoController.change({ wasPlayingBeforeBackground: false })
  }

  private showPlayer(): void {
    this.isWaitingForVideo = false
    this.play(playerScript)
  }

  /** Lists leave out some of what a film has. Without the rest the talk goes on with what they say. */
  private async preloadVideo(listed: Movie): Promise<void> {
    const argument = VideoPlayerArgument.create({ type: 'movie', id: listed.id, media: listed })
    const movie = (await this.media.loadSource(argument, { waits: false })) ?? listed
    if (this.disposed || this.media.currentMedia !== listed) return
    const source = buildPlayerSources(movie, movie.title ?? '')
    const [english] = [...(source?.subtitle ?? [])].filter(([language]) => isEnglishLanguageCode(language))
    if (!source || !english) return this.giveUp()
    this.preloaded = listed
    const { captions } = this.videoController
    this.videoController.changeSource(source, { autoPlay: this.isWaitingForVideo && !this.isResting })
    await captions.changeSubtitle([{ language: english[0], label: english[1].label }])
    if (this.media.currentMedia === listed && !captions.hasLines) this.giveUp()
  }

  /** The film has nothing to watch or to read: the tutorial goes on to another one. */
  private giveUp(): void {
    this.videoController.pause()
    this.isUseless = true
    this.notifyChanged()
    if (this.isWaitingForVideo) this.showPlayer()
  }

  private tapPicture(image_name: string, script: Script<ChatStep>): void {
    if (this.tappedPictures.has(image_name)) return
    this.tappedPictures.add(image_name)
    this.log('LearnTutorialImageTapped', { image_name })
    this.play(script)
  }
}
