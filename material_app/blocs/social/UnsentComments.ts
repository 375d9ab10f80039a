import type { Comment } from 'shared/models/Comment.ts'
import { heldStates } from '../../router/heldStates.ts'
import { locator } from '../../start/locator.ts'

export interface Sent {
  readonly comment: Comment
  /** The id of the newest comment that was known before: only a later one can be this. */
  readonly newest: number
}

export interface UnsentComment {
  /** What it is about. */
  readonly media: string
  readonly draft?: string
  /** The comment that the draft answers. */
  readonly replyTarget?: Comment | undefined
  readonly isSending?: boolean
  readonly onItsWay?: Sent | undefined
  /** Nobody knows yet whether it has arrived. */
  readonly lost?: Sent | undefined
}

const userId = () => locator().user.user?.id
const nameOf = (media: string) => `comment on ${media}`

/** What the user writes about each media: the same on all its pages, and there again whenever they come back. */
export class UnsentComments {
  private readonly all = new Map<string, UnsentComment>()

  /** Always the same object, which `keep` changes. */
  of(media: string): UnsentComment {
    const comment = this.all.get(media) ?? { media, ...(heldStates.before({ id: userId() }, nameOf(media)) as object) }
    this.all.set(media, comment)
    return comment
  }

  keep(comment: UnsentComment, change: Partial<UnsentComment>): void {
    Object.assign(comment, change)
    const { media, draft, replyTarget, lost, onItsWay } = comment
    // The answer may come after a sign-out, which has forgotten the comment.
    if (this.all.get(media) !== comment) return
    heldStates.keep(userId(), { [nameOf(media)]: { draft, replyTarget, lost: onItsWay ?? lost } })
  }

  clear(): void {
    this.all.clear()
  }
}
