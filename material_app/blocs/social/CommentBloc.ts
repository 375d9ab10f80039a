import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { isGone, isLost, type Outcome, outcomeOf, refusal } from 'shared/blocs/bloc/Outcome.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { Comment, type CommentMarks } from 'shared/models/Comment.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { PageQuery } from 'shared/models/PageAbleContent.ts'
import { trimmed } from 'shared/utils/texts.ts'
import { locator } from '../../start/locator.ts'
import { translate } from '../../utils/texts.ts'
import { CommentItemBloc, marksOf, noteComments } from './CommentItemBloc.ts'
import type { Sent, UnsentComment } from './UnsentComments.ts'

const perPage = 20

const calls = { liked: 'likeComment', disliked: 'dislikeComment', '': 'unlikeComment' } as const

export type Reaction = 'liked' | 'disliked'

interface Posted {
  /** Not every yes brings it along. */
  readonly made: Comment | undefined
  readonly sent: Sent
}

/** Those of all open pages: several of them can be about the same media. */
const open = new Set<CommentBloc>()

/** What people say of one media, and what the user adds to it. */
export class CommentBloc extends Bloc {
  readonly list: PagedList<Comment>
  /** How often the user has asked to answer one. */
  timesAimed = 0
  /** The comment that was sent last has arrived, and nothing was typed since. */
  isSent = false
  /** How many comments the user has added here, less those taken away. */
  added = 0
  private readonly type: string
  private readonly mediaId: number
  private readonly unsent: UnsentComment
  private readonly leaving = new Set<number>()
  /** Each comment with its answers, made when it first shows. */
  private readonly threads = new Map<number, CommentItemBloc>()

  constructor(media: Media) {
    super()
    const { type = 'movie', mediaId } = mediaInfo(media)
    this.type = type
    this.mediaId = mediaId
    this.unsent = locator().unsentComments.of(`${type} ${mediaId}`)
    this.list = this.part(new PagedList(page => this.ask(page), { keyOf: ({ id = 0 }) => id, onAnswer: noteComments }))
    void this.list.begin()
    open.add(this)
  }

  get draft(): string {
    return this.unsent.draft ?? ''
  }

  get replyTarget(): Comment | undefined {
    return this.unsent.replyTarget
  }

  get isSending(): boolean {
    return this.unsent.isSending ?? false
  }

  /** The comment with its answers. When the comment is read anew, so are they. */
  threadOf(comment: Comment): CommentItemBloc {
    const { id = 0 } = comment
    const known = this.threads.get(id)
    if (known?.comment === comment) return known
    known?.dispose()
    const thread = new CommentItemBloc(comment)
    this.threads.set(id, thread)
    return thread
  }

  setDraft(draft: string): void {
    this.isSent = false
    this.keep({ draft })
  }

  /** All of them were counted just now. */
  beginCount(): void {
    this.added = 0
    this.notifyChanged()
  }

  /** Answers always stand below the comment that began the talk. */
  aimAt(replyTarget: Comment | undefined): void {
    if (replyTarget) this.timesAimed++
    this.keep({ replyTarget })
  }

  /** Text and target stay until the comment has arrived. */
  async send(): Promise<void> {
    const { draft, replyTarget } = this
    if (!trimmed(draft) || this.isSending) return
    this.keep({ isSending: true })
    const posted = await this.post(draft, replyTarget).finally(() => this.keep({ isSending: false }))
    if (!posted) return
    this.isSent = this.draft === draft
    this.keep({
      draft: this.isSent ? '' : this.draft,
      replyTarget: this.replyTarget === replyTarget ? undefined : this.replyTarget,
    })
    // Who goes on writing does not wait for it to show.
    void this.show(posted, replyTarget)
  }

  /** Pressed again, a reaction is taken back. */
  async react(comment: Comment, pressed: Reaction): Promise<void> {
    const { comments } = locator()
    const { id = 0 } = comment
    const now = comments.latest(id, comment)
    if (!now || comments.isChanging(id)) return
    const like_status = now.like_status === pressed ? '' : pressed
    const countOf = (reaction: Reaction, count = 0) =>
      count - Number(now.like_status === reaction) + Number(like_status === reaction)
    await comments.changeByCall(id, {
      to: {
        like_status,
        like_count: countOf('liked', now.like_count),
        dislike_count: countOf('disliked', now.dislike_count),
      },
      waits: true,
      call: () => Bloc.mainDataManager[calls[like_status]](id),
      readAgain: async trouble => {
        // Others may have written so much that it is further down by now.
        const found = isGone(trouble) ? 'deleted' : await this.readAgain(comment)
        return found === 'missing' ? undefined : found
      },
    })
    if (!comments.latest(id, comment)) this.removeEverywhere(comment)
  }

  async delete(comment: Comment): Promise<void> {
    const { comments } = locator()
    const { id = 0 } = comment
    if (this.leaving.has(id)) return
    this.leaving.add(id)
    const isDeleted = await comments.changeByCall(id, {
      to: 'deleted',
      waits: true,
      call: () => Bloc.mainDataManager.deleteComment(id),
      readAgain: async () => {
        const found = await this.readAgain(comment)
        return found === 'missing' ? 'deleted' : found
      },
    })
    this.leaving.delete(id)
    if (isDeleted) this.removeEverywhere(comment)
  }

  override dispose(): void {
    super.dispose()
    open.delete(this)
    // Whoever comes back later would answer somebody without meaning to.
    if (!this.draft) this.keep({ replyTarget: undefined })
    for (const thread of this.threads.values()) thread.dispose()
  }

  private ask(page: PageQuery) {
    const kinds = this.type === 'series' ? this.type : `${this.type}s`
    return Bloc.mainDataManager.getComments(kinds, this.mediaId, page)
  }

  private get onSameMedia(): readonly CommentBloc[] {
    return [...open].filter(({ type, mediaId }) => type === this.type && mediaId === this.mediaId)
  }

  private keep(change: Partial<UnsentComment>): void {
    locator().unsentComments.keep(this.unsent, change)
    for (const bloc of this.onSameMedia) bloc.notifyChanged()
  }

  private async show({ made, sent }: Posted, target: Comment | undefined): Promise<void> {
    const shown = made ?? (await this.findTaken(sent))
    // Lists may hold it only once somebody has looked through it.
    if (!shown) return locator().banners.showMiniBanner({ content: translate('comment_sent') })
    noteComments([shown])
    for (const bloc of this.onSameMedia) bloc.add(shown, target)
  }

  private add(made: Comment, target: Comment | undefined): void {
    const { items } = this.list
    if (target) {
      const comment = items.find(({ id }) => id === target.id)
      if (comment) this.threadOf(comment).add(made)
      return
    }
    this.added++
    this.list.replace([made, ...items.filter(({ id }) => id !== made.id)])
    this.notifyChanged()
  }

  private removeEverywhere(comment: Comment): void {
    for (const bloc of this.onSameMedia) bloc.remove(comment)
  }

  private remove(comment: Comment): void {
    const { id, parent_id } = comment
    if (this.replyTarget?.id === id) this.keep({ replyTarget: undefined })
    if (parent_id) this.threads.get(parent_id)?.remove(comment)
    else {
      this.added--
      this.list.replace(this.list.items.filter(each => each.id !== id))
    }
    this.notifyChanged()
  }

  /** An answer that was lost may have been a yes. Resolves with nothing unless the comment has arrived. */
  private async post(text: string, target: Comment | undefined): Promise<Posted | undefined> {
    const { type, mediaId } = this
    const { lost } = this.unsent
    const comment = Comment.create({ id: mediaId, comment: text, parent_id: target?.id, type })
    if (lost?.comment.comment === text && lost.comment.parent_id === target?.id) {
      const found = await this.find(lost)
      if (found.kind !== 'done') return tell(found)
      this.keep({ lost: undefined })
      if (found.data) return { made: asSent(found.data, comment), sent: lost }
    }
    const sent = { comment, newest: Math.max(0, ...this.knownIds) }
    this.keep({ onItsWay: sent })
    const outcome = await this.write(Bloc.mainDataManager.addComment(comment), { quiet: true })
    this.keep({ onItsWay: undefined })
    if (outcome.kind === 'cancelled') return undefined
    if (outcome.kind === 'done') return { made: outcome.data?.id ? asSent(outcome.data, comment) : undefined, sent }
    if (!isLost(outcome)) return tell(outcome)
    this.keep({ lost: sent })
    const found = await this.find(sent)
    if (found.kind !== 'done') return tell(outcome)
    if (found.data) {
      this.keep({ lost: undefined })
      return { made: asSent(found.data, comment), sent }
    }
    // The list may only not know of it yet: who sends it again has it looked for first.
    Bloc.tellUser(refusal(translate('comment_not_sent')))
    return undefined
  }

  /** The backend may take a comment without sending it back. */
  private async findTaken(sent: Sent): Promise<Comment | undefined> {
    const found = await this.find(sent)
    return found.kind === 'done' && found.data ? asSent(found.data, sent.comment) : undefined
  }

  /** Looks for a comment of the user's own among the first ones. */
  private async find({ comment, newest }: Sent): Promise<Outcome<Comment>> {
    const first = { page: 1, per_page: perPage }
    const { parent_id } = comment
    const answer = await outcomeOf(
      parent_id ? Bloc.mainDataManager.getCommentReplies(parent_id, first) : this.ask(first),
    )
    if (answer.kind !== 'done') return answer as Outcome<never>
    const userId = locator().user.user?.id
    const isSent = ({ id = 0, comment: text, user }: Comment) =>
      id > newest && text?.trim() === comment.comment?.trim() && (user?.id ?? userId) === userId
    return { ...answer, data: answer.data?.result?.find(isSent) }
  }

  private get knownIds(): readonly number[] {
    const answers = [...this.threads.values()].flatMap(({ replies }) => replies.items)
    return [...this.list.items, ...answers].map(({ id = 0 }) => id)
  }

  /** Nobody can ask for one comment. It is on the page that held it, or has moved on to the next one. */
  private async readAgain({ id, parent_id }: Comment): Promise<CommentMarks | 'missing' | undefined> {
    const { items } = (parent_id && this.threads.get(parent_id)?.replies) || this.list
    const place = Math.max(
      items.findIndex(each => each.id === id),
      0,
    )
    for (const step of [1, 2]) {
      const page = { page: Math.floor(place / perPage) + step, per_page: perPage }
      const answer = await outcomeOf(
        parent_id ? Bloc.mainDataManager.getCommentReplies(parent_id, page) : this.ask(page),
      )
      // The comment that it answered is gone, and all answers with it.
      if (isGone(answer)) return 'missing'
      if (answer.kind === 'failed') throw answer.failure
      if (answer.kind !== 'done') return undefined
      const found = answer.data?.result?.find(each => each.id === id)
      if (found) return marksOf(found)
    }
    return 'missing'
  }
}

/**
 * The user's own comment, of which the answer need not say what they know. Nobody else has read it yet, and it is new by
 * the device's clock too, which may run ahead of the backend's.
 */
const asSent = (made: Comment, { comment, parent_id }: Comment): Comment => ({
  ...made,
  comment: made.comment ?? comment,
  parent_id: made.parent_id ?? parent_id,
  user: made.user ?? locator().user.user,
  is_published: made.is_published ?? false,
  created_at: new Date().toISOString(),
})

function tell(outcome: Outcome<unknown>): undefined {
  if (outcome.kind === 'refused' || outcome.kind === 'failed') Bloc.tellUser(outcome)
}
