import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Boot } from 'shared/models/Boot.ts'

/** What the app knows of its way to the backend. */
export class ConnectionBloc extends Bloc {
  boot: Boot | undefined

  async fetchBoot(): Promise<void> {
    const answer = await this.load('boot', Bloc.mainDataManager.getBoot())
    if (answer?.status !== true) return
    this.boot = answer.data
    this.notifyChanged()
  }
}
