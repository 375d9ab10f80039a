import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { StoryAudioSettings } from 'shared/models/Story.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'

/** The stories of the home page: what has been seen of them since it was read, and how loud they play. */
export class StoryBloc extends Bloc {
  /** Another set with each change. */
  watched: ReadonlySet<string> = new Set()
  private unsaved: StoryAudioSettings | undefined
  private saving: ReturnType<typeof setTimeout> | undefined

  /** Shows at once. If the backend doesn't take it, the story is new again, and nobody is troubled with that. */
  async markStoryWatched(id: string): Promise<void> {
    if (!id || this.watched.has(id)) return
    this.show(new Set([...this.watched, id]))
    const outcome = await this.write(Bloc.mainDataManager.markStoryWatched(id), { quiet: true })
    if (outcome.kind !== 'done') this.show(new Set([...this.watched].filter(each => each !== id)))
  }

  loadStoryAudioSettings = async (): Promise<StoryAudioSettings | undefined> =>
    this.unsaved ?? PlayerCache.readStoryAudioSettings()

  /** A finger on the slider changes them many times a second. */
  saveStoryAudioSettings(settings: StoryAudioSettings): void {
    this.unsaved = settings
    clearTimeout(this.saving)
    this.saving = setTimeout(() => this.saveNow(), 500)
  }

  override dispose(): void {
    this.saveNow()
    super.dispose()
  }

  private saveNow(): void {
    clearTimeout(this.saving)
    if (this.unsaved) void PlayerCache.writeStoryAudioSettings(this.unsaved)
    this.unsaved = undefined
  }

  private show(watched: ReadonlySet<string>): void {
    this.watched = watched
    this.notifyChanged()
  }
}
