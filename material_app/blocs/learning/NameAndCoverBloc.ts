import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Outcome } from 'shared/blocs/bloc/Outcome.ts'
import type { LeitnerCover } from 'shared/models/Leitner.ts'
import type { Photo } from 'shared/models/Photo.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { Draft } from '../../router/Draft.ts'
import type { TextKey } from '../../utils/texts.ts'

/** A box, a category or a playlist that is made or changed. */
export interface NameAndCover<T> {
  readonly title: TextKey
  /** Of the field for the name. */
  readonly label: TextKey
  readonly leastLength: number
  /** Both as they are now. */
  readonly name?: string
  readonly pictures?: readonly Photo[]
  /** Reads what there is to choose from. Without it the thing has no cover of its own. */
  readonly getCovers?: () => Answer<readonly LeitnerCover[]>
  /** Without a picture the cover stays as it is. */
  readonly save: (name: string, imageUrl?: string) => Promise<Outcome<T>>
}

/** The name that is being typed, until it is saved. A phone that is turned may build the sheet around it anew. */
export class NameAndCoverBloc<T> extends Bloc {
  readonly thing: NameAndCover<T>
  name: string
  private readonly onSaved: (saved?: T) => void
  private readonly draft: Draft
  private saving: Promise<boolean> | undefined

  constructor(thing: NameAndCover<T>, onSaved: (saved?: T) => void) {
    super()
    this.thing = thing
    this.draft = new Draft(`new ${thing.label}`)
    this.name = thing.name ?? this.draft.text
    this.onSaved = onSaved
  }

  setName(name: string): void {
    this.name = name
    // Who turns away from changing a name wants the old one.
    if (this.thing.name === undefined) this.draft.keep(name)
    this.notifyChanged()
  }

  /** True when it is done. The sheet with the covers may lie over this one meanwhile: a second save is the first one. */
  save(imageUrl?: string): Promise<boolean> {
    this.saving ??= this.during('loading', this.send(imageUrl))
    return this.saving
  }

  private async send(imageUrl?: string): Promise<boolean> {
    const outcome = await this.thing.save(trimmed(this.name), imageUrl)
    const isDone = outcome.kind === 'done'
    if (isDone) {
      this.draft.drop()
      this.onSaved(outcome.data)
    } else this.saving = undefined
    return isDone
  }
}
