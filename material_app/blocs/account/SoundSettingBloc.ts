import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { joinTabs } from 'shared/platform/tabs.ts'
import { SoundSettingCache } from 'shared/resources/cacheProvider/SoundSettingCache.ts'
import { LateSave } from '../../utils/LateSave.ts'

/** Which sounds the exams make. */
export class SoundSettingBloc extends Bloc {
  /** The master switch: on while both of its parts are. */
  soundEffectsEnabled = true
  /** A sound for right and for wrong answers. */
  answerFeedbackEnabled = true
  /** Sentences are read aloud without being asked for. */
  autoPlaySentenceEnabled = true
  /** Exams are silent until the app is closed. */
  isMuted = false
  /** How many exams there have been since the app was opened: the first ones show where they can be muted. */
  muteHintCount = 0
  /** Set by the question on the screen. */
  onReplaySentence: (() => void) | undefined
  /** Set by the button that mutes exams. */
  onMuteHint: (() => void) | undefined
  private readonly saving = new LateSave()
  /** Each tab saves all of them: without the choices of the others it would undo these. */
  private readonly tabs = joinTabs('sounds', chosen => {
    Object.assign(this, JSON.parse(chosen))
    this.notifyChanged()
  })

  async load(): Promise<void> {
    const [answerFeedback, autoPlaySentence] = await Promise.all([
      SoundSettingCache.readAnswerFeedback(),
      SoundSettingCache.readAutoPlaySentence(),
    ])
    this.answerFeedbackEnabled = answerFeedback
    this.autoPlaySentenceEnabled = autoPlaySentence
    this.soundEffectsEnabled = answerFeedback && autoPlaySentence
    this.notifyChanged()
  }

  setSoundEffects(isOn: boolean): void {
    this.soundEffectsEnabled = isOn
    this.answerFeedbackEnabled = isOn
    this.autoPlaySentenceEnabled = isOn
    this.save()
  }

  setAnswerFeedback(isOn: boolean): void {
    this.answerFeedbackEnabled = isOn
    this.followParts()
  }

  setAutoPlaySentence(isOn: boolean): void {
    this.autoPlaySentenceEnabled = isOn
    this.followParts()
  }

  toggleMute(): void {
    this.isMuted = !this.isMuted
    this.notifyChanged()
    if (!this.isMuted && this.autoPlaySentenceEnabled) this.onReplaySentence?.()
  }

  bumpMuteHintCount(): void {
    this.muteHintCount++
    this.notifyChanged()
  }

  /** Somebody else may use the app now. The device holds what is theirs. */
  clear(): void {
    this.saving.drop()
    this.isMuted = false
    void this.load()
  }

  override dispose(): void {
    this.saving.drop()
    this.tabs.leave()
    super.dispose()
  }

  /** The master goes on with the second part and off with the last one. */
  private followParts(): void {
    const { answerFeedbackEnabled, autoPlaySentenceEnabled } = this
    if (answerFeedbackEnabled === autoPlaySentenceEnabled) this.soundEffectsEnabled = answerFeedbackEnabled
    this.save()
  }

  private save(): void {
    this.notifyChanged()
    const { soundEffectsEnabled, answerFeedbackEnabled, autoPlaySentenceEnabled } = this
    this.tabs.tell(JSON.stringify({ soundEffectsEnabled, answerFeedbackEnabled, autoPlaySentenceEnabled }))
    void SoundSettingCache.markUpdatedFromSettings()
    this.saving.soon(() => {
      void SoundSettingCache.writeAnswerFeedback(this.answerFeedbackEnabled)
      void SoundSettingCache.writeAutoPlaySentence(this.autoPlaySentenceEnabled)
    })
  }
}
