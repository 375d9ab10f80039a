import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** What has been seen of the stories since the home page was read. */
export class StoryBloc extends Bloc {
  /** Another set with each change. */
  watched: ReadonlySet<string> = new Set()

  /** Shows at once. If the backend doesn't take it, the story is new again, and nobody is troubled with that. */
  async markStoryWatched(id: string): Promise<void> {
    if (!id || this.watched.has(id)) return
    this.show([...this.watched, id])
    const outcome = await this.write(Bloc.mainDataManager.markStoryWatched(id), { quiet: true })
    if (outcome.kind !== 'done') this.show([...this.watched].filter(each => each !== id))
  }

  private show(watched: readonly string[]): void {
    this.watched = new Set(watched)
    this.notifyChanged()
  }
}
