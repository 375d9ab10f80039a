/*
 * Keeps the comments on films, series, episodes and channels as one user sees them. The written
 * ones become records once, when the module loads, and are shared by all users, while each
 * Comments object holds its user's additions and reactions. Reads go through both lists joined,
 * and json adds the user's reaction to the stored counts. Threads are one level deep: add sees to
 * that, and delete and json rely on it.
 */
import { byId, notFound } from '../Refusal.ts'
import {
  type Channel,
  channels,
  episodesOf,
  films,
  type Series,
  series,
  type Title,
  videosOf,
} from '../world/catalogue.ts'
import { writtenComments } from '../world/comments.ts'
import { photosJson, photosNamed } from '../world/pictures.ts'
import { day } from '../world/time.ts'
import type { Profile } from './Profile.ts'

/** What can be talked about. */
type Subject = Title | Series | Channel

export type Reaction = 'liked' | 'disliked'

interface Comment {
  readonly id: number
  readonly subject: Subject
  /** The comment that it answers. */
  readonly parentId?: number
  /** Absent: the user who sees it. */
  readonly author?: object
  readonly text: string
  readonly at: string
  readonly likes: number
  readonly dislikes: number
  /** Nobody has read it yet who lets it be shown to others. */
  readonly isPending: boolean
}

/**
 * One counter serves the written comments and those of all users, so no id stands for two
 * comments.
 */
let lastId = 0

/**
 * Parts count from 1, so part 3 is parts[2]. A film has no parts, and an unknown slug or part
 * throws while the module loads.
 */
function subjectCalled(slug: string, part: number | undefined): Subject {
  const whole = [...films, ...series, ...channels].find(({ facts }) => facts.slug === slug)
  const parts = whole?.kind === 'series' ? episodesOf(whole) : whole?.kind === 'channel' ? videosOf(whole) : []
  const subject = part === undefined ? whole : parts[part - 1]
  if (!subject) throw new Error(`There is no "${slug}" to comment on`)
  return subject
}

const authorJson = (name = '', avatar?: number) => ({
  id: name || 'nameless',
  fullname: name || undefined,
  avatar: avatar && photosJson(photosNamed(`avatar-${avatar}`)),
})

/**
 * Index 0 is the comment itself, the rest are its replies: with lastId at 0 and two replies, the
 * ids are 1, 2 and 3, the last two with parentId 1. The index also adds an hour of age: a first
 * reply with daysAgo 2 is 2 * 24 + 1 + 1 = 50 hours old at load.
 */
const ofOthers: readonly Comment[] = writtenComments.flatMap(({ on, part, replies = [], ...comment }) => {
  const subject = subjectCalled(on, part)
  const parentId = ++lastId
  return [comment, ...replies].map(
    ({ by, avatar, text, daysAgo, likes = 0, dislikes = 0 }, index): Comment => ({
      id: index ? ++lastId : parentId,
      subject,
      parentId: index ? parentId : undefined,
      author: authorJson(by, avatar),
      text,
      at: new Date(Date.now() - (daysAgo * 24 + index + 1) * 60 * 60 * 1000).toISOString(),
      likes,
      dislikes,
      isPending: false,
    }),
  )
})

/** The comments that one user sees: those of the others, and their own, which nobody else sees yet. */
export class Comments {
  private readonly profile: Profile
  private readonly reactions = new Map<number, Reaction>()
  private own: readonly Comment[] = []

  constructor(profile: Profile) {
    this.profile = profile
  }

  private get all(): readonly Comment[] {
    return [...this.own, ...ofOthers]
  }

  /**
   * Subjects are compared by identity, so a copy of a catalogue entry would match nothing.
   */
  on = (subject: Subject) => this.all.filter(each => each.subject === subject && each.parentId === undefined)
  repliesTo = (id: number) => this.all.filter(({ parentId }) => parentId === id)

  find = (id: number): Comment => byId(this.all, id)

  /** Answers to an answer stand below the comment that began the talk. */
  add(subject: Subject, text: string, parentId?: number, more: Partial<Comment> = {}): Comment {
    const parent = parentId === undefined ? undefined : this.find(parentId)
    if (parent && parent.subject !== subject) throw notFound()
    // If 2 is a reply to 1, an answer to 2 gets parentId 1. The fields of more come last, so that
    // recall can replace the time, the author and the pending mark.
    const comment: Comment = {
      id: ++lastId,
      subject,
      parentId: parent?.parentId ?? parent?.id,
      text,
      at: new Date().toISOString(),
      likes: 0,
      dislikes: 0,
      isPending: true,
      ...more,
    }
    this.own = [comment, ...this.own]
    return comment
  }

  /** A comment of this user that was answered at this time. */
  recall(subject: Subject, text: string, answer: string, [by, avatar]: readonly [string, number], time: number): void {
    const at = (time: number) => ({ at: new Date(time).toISOString(), isPending: false })
    const { id } = this.add(subject, text, undefined, at(time - day))
    this.add(subject, answer, id, { ...at(time), author: authorJson(by, avatar) })
  }

  delete(id: number): void {
    // Only the user's own list is searched, so comments of others can't be deleted. One pass also
    // removes all replies, as these have none themselves.
    const deleted = byId(this.own, id)
    this.own = this.own.filter(comment => comment !== deleted && comment.parentId !== id)
  }

  react(id: number, reaction: Reaction | undefined): void {
    this.find(id)
    if (reaction) this.reactions.set(id, reaction)
    else this.reactions.delete(id)
  }

  /**
   * An arrow function, because it is handed to map without its object. With 4 stored likes and the
   * reaction "liked" it gives 5, and the stored record stays as it is.
   */
  json = (comment: Comment): object => {
    const { id, subject, parentId, author = this.profile.publicJson, text, at, likes, dislikes, isPending } = comment
    const reaction = this.reactions.get(id)
    const replies = this.repliesTo(id)
    return {
      id,
      comment: text,
      user: author,
      parent_id: parentId,
      type: subject.kind,
      is_published: !isPending,
      created_at: at,
      like_count: likes + Number(reaction === 'liked'),
      dislike_count: dislikes + Number(reaction === 'disliked'),
      like_status: reaction,
      replies_count: replies.length,
      // The rest is read page by page.
      children: replies.slice(0, 2).map(this.json),
    }
  }
}
