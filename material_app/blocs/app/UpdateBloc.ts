import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { releases } from 'shared/platform/releases.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { logger } from 'shared/utils/logger.ts'
import { openStorePage } from '../../utils/openStorePage.ts'
import type { TextKey } from '../../utils/texts.ts'

/** Brings the newest release. On the web the app fetches it by itself, elsewhere its store does. */
export class UpdateBloc extends Bloc {
  /** How much of it has arrived, from 0 to 1. */
  progress = 0
  /** Why an update did not help. */
  trouble: TextKey | undefined = releases.isStartedByUpdate ? 'update_not_ready' : undefined

  async update(): Promise<void> {
    if (currentEnvironment().storeType !== 'web') return openStorePage()
    if (this.loading) return
    this.loading = true
    this.show(0)
    try {
      await releases.startNewest(
        progress => this.show(progress),
        () => !this.disposed,
      )
    } catch (error) {
      logger.warning('The newest release cannot be fetched:', error)
      this.loading = false
      this.show(0, 'update_failed')
    }
  }

  private show(progress: number, trouble?: TextKey): void {
    this.progress = progress
    this.trouble = trouble
    this.notifyChanged()
  }
}
