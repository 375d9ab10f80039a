import type { Context } from 'hono'
import { LearningJson } from '../answers/LearningJson.ts'
import { type Input, idOf, languageOf, type SandboxEnv } from '../requests.ts'
import type { Box, BoxWord, Category } from '../state/Box.ts'
import type { Learning } from '../state/Learning.ts'
import { photosOf } from '../world/pictures.ts'

/** A call about word boxes: whose they are, and what its address names. Asking for what is not there refuses the call. */
export class BoxCall {
  readonly learning: Learning
  readonly write: LearningJson
  private readonly context: Context<SandboxEnv>

  constructor(context: Context<SandboxEnv>) {
    this.context = context
    this.learning = context.var.account.learning
    this.write = new LearningJson(this.learning, languageOf(context))
  }

  get box(): Box {
    return this.learning.box(idOf(this.context, 'boxId'))
  }

  /** A box that the user may change. */
  get ownBox(): Box {
    return this.learning.ownBox(idOf(this.context, 'boxId'))
  }

  get category(): Category {
    return this.learning.category(this.box, idOf(this.context, 'categoryId'))
  }

  get word(): BoxWord {
    return this.learning.word(this.box, idOf(this.context, 'wordId'))
  }
}

export const photosIn = (body: Input) => {
  const url = body.maybeText('image_url')
  return url === undefined ? undefined : photosOf(url)
}
