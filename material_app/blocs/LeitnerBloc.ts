/*
 * Reads one word box and holds it for its listeners; a failed or empty answer gives undefined and
 * leaves the box held before in place.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'

/** The word box that a page or sheet is about. */
export class LeitnerBloc extends Bloc {
  currentLeitner: Leitner | undefined

  async fetchLeitner(leitnerId: number): Promise<Leitner | undefined> {
    const reading = this.read('leitner', Bloc.mainDataManager.getLeitner(leitnerId))
    const outcome = await this.during('loading', reading)
    if (outcome.kind !== 'done' || !outcome.data) return undefined
    this.currentLeitner = outcome.data
    this.notifyChanged()
    return outcome.data
  }
}
