/*
 * Runs CommentBloc against stubbed backend calls, chiefly to check that a written comment is
 * neither lost nor sent twice, whatever becomes of its answer. Each test signs a user in and puts
 * its stubs into Bloc.mainDataManager before it builds a bloc, since the constructor already asks
 * for the first page. What is unsent outlives a bloc and is found again by type and id of the
 * media, so the tests use different ids.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Comment } from 'shared/models/Comment.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Series } from 'shared/models/Series.ts'
import { User } from 'shared/models/User.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { expect, it, vi } from 'vitest'
import { heldStates } from '../../router/heldStates.ts'
import { forgetUserRecords } from '../../start/locator.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { CommentBloc } from './CommentBloc.ts'

const mina = User.create({ id: '7', username: 'mina' })
/**
 * Without data this is a bare yes: the comment was taken but is not sent back, so the bloc has to
 * look for it.
 */
const answer = <T>(data?: T) => asCall(Promise.resolve({ status: true, data }))
/**
 * A timeout leaves open whether the backend has taken the comment.
 */
const lost = () => asCall(Promise.reject(new CallFailure('timeout', '')))

it('shows a new comment as the user’s own and as new, whatever its answer says, and keeps what is typed by then', async () => {
  installTestBlocs({ user: { user: mina } })
  const begun = Date.now()
  Bloc.mainDataManager = {
    getComments: () => answer({ result: [] }),
    // The phone's clock runs ahead.
    addComment: () => answer(Comment.fromJson({ id: 41, created_at: new Date(begun - 3_600_000).toISOString() })),
  } as never
  const bloc = new CommentBloc(Movie.create({ id: 12 }))
  bloc.setDraft('What a cat!')
  const sending = bloc.send()
  // By now send has run up to its first wait and holds the old text, so this counts as typed
  // meanwhile and must survive the emptying of the draft.
  bloc.setDraft('And what')
  await sending
  // The answer has neither text nor user; asSent fills in both.
  expect(bloc.list.items).toMatchObject([{ id: 41, comment: 'What a cat!', user: mina }])
  expect(Date.parse(bloc.list.items[0]?.created_at ?? '')).toBeGreaterThanOrEqual(begun)
  expect(bloc.draft).toBe('And what')
})

it.each([
  ['was lost', lost],
  ['says nothing of it', () => answer()],
])('finds the comment that has arrived, though the answer %s', async (_, addComment) => {
  installTestBlocs({ user: { user: mina } })
  const tellUser = vi.spyOn(Bloc, 'tellUser')
  const getComments = vi.fn(() => answer({ result: [Comment.create({ id: 41, comment: 'What a cat!', user: mina })] }))
  // This one goes to the list that the constructor begins. If it held 41 already, the comment
  // would show without having been looked for.
  getComments.mockReturnValueOnce(answer({ result: [] }))
  Bloc.mainDataManager = { getComments, addComment } as never
  const bloc = new CommentBloc(Movie.create({ id: 13 }))
  // The blank at the end must not matter: find trims both texts before it compares them.
  bloc.setDraft('What a cat! ')
  await bloc.send()
  expect(bloc.draft).toBe('')
  // After a bare yes, send settles before the search does, so the list has to be waited for.
  await vi.waitFor(() => expect(bloc.list.items.map(({ id }) => id)).toEqual([41]))
  expect(tellUser).not.toHaveBeenCalled()
})

it.each([
  ['is not in the list yet', () => answer({ result: [] })],
  ['can’t be looked for', lost],
])('asks nobody to send a comment again that was taken, though it %s', async (_, getComments) => {
  const banners = { showMiniBanner: vi.fn() }
  installTestBlocs({ user: { user: mina }, banners })
  const tellUser = vi.spyOn(Bloc, 'tellUser')
  const addComment = vi.fn(() => answer())
  Bloc.mainDataManager = { getComments, addComment } as never
  const bloc = new CommentBloc(Movie.create({ id: 19 }))
  // A bare yes leaves nothing in lost, so the second round is sent at once instead of being taken
  // for the first.
  for (const count of [1, 2]) {
    bloc.setDraft('What a cat!')
    await bloc.send()
    expect([bloc.draft, bloc.isSent]).toEqual(['', true])
    await vi.waitFor(() => expect(banners.showMiniBanner).toHaveBeenCalledTimes(count))
    // The same words once more are another comment.
    expect(addComment).toHaveBeenCalledTimes(count)
  }
  expect(tellUser).not.toHaveBeenCalled()
})

it.each([
  ['can’t be looked for', lost],
  ['is not in the list yet', () => answer({ result: [] })],
])('looks for a lost comment once more before it is sent again, where it %s at first', async (_, firstLook) => {
  installTestBlocs({ user: { user: mina } })
  vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  const getComments = vi.fn(() => answer({ result: [Comment.create({ id: 41, comment: 'What a cat!', user: mina })] }))
  // The answers are used up in order: the empty one by the constructor's list, firstLook by the
  // search right after the loss, and the default one by the second send.
  getComments.mockReturnValueOnce(answer({ result: [] })).mockImplementationOnce(firstLook)
  const addComment = vi.fn(lost)
  Bloc.mainDataManager = { getComments, addComment } as never
  const bloc = new CommentBloc(Movie.create({ id: 15 }))
  bloc.setDraft('What a cat!')
  await bloc.send()
  expect(bloc.draft).toBe('What a cat!')
  // Same text and same target as the lost comment, so post searches before it sends. It finds 41,
  // and addComment is not called again.
  await bloc.send()
  expect(bloc.list.items.map(({ id }) => id)).toEqual([41])
  expect(addComment).toHaveBeenCalledOnce()
})

it('sends no second comment when the app was thrown out of the memory while the first was on its way', async () => {
  installTestBlocs({ user: { user: mina } })
  // Never settles, so the first send stays on its way for good.
  const never = asCall(new Promise(() => undefined))
  const addComment = vi.fn(() => never)
  const getComments = vi.fn(() => answer({ result: [Comment.create({ id: 41, comment: 'What a cat!', user: mina })] }))
  getComments.mockReturnValueOnce(answer({ result: [] }))
  Bloc.mainDataManager = { getComments, addComment } as never
  const before = new CommentBloc(Movie.create({ id: 16 }))
  before.setDraft('What a cat!')
  void before.send()
  installTestBlocs({ user: { user: mina } })
  const bloc = new CommentBloc(Movie.create({ id: 16 }))
  expect(bloc.draft).toBe('What a cat!')
  // What is unsent belongs to one user: another one finds an empty draft for the same film.
  installTestBlocs({ user: { user: User.create({ id: '8' }) } })
  expect(new CommentBloc(Movie.create({ id: 16 })).draft).toBe('')
  installTestBlocs({ user: { user: mina } })
  // This gets through only if the record came back without isSending, or send would return at
  // once. The search uses the newest id noted at the first send, 0, so 41 counts as new even if
  // this bloc's own list holds it by now.
  await bloc.send()
  expect(bloc.draft).toBe('')
  expect(addComment).toHaveBeenCalledOnce()
})

it('keeps a comment whose page is left before it has arrived, until the user signs out', async () => {
  installTestBlocs({ user: { user: mina, clear: () => undefined } })
  vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  let refuse = () => {}
  const refused = new Promise(resolve => {
    refuse = () => resolve({ status: false })
  })
  Bloc.mainDataManager = {
    getComments: () => answer({ result: [] }),
    addComment: () => asCall(refused),
  } as never
  const open = () => new CommentBloc(Movie.create({ id: 17 }))
  const replyTarget = Comment.create({ id: 1 })
  const left = open()
  left.aimAt(replyTarget)
  left.setDraft('What a cat!')
  void left.send()
  // The draft is not empty, so dispose leaves the reply target alone.
  left.dispose()

  const bloc = open()
  expect(bloc).toMatchObject({ draft: 'What a cat!', replyTarget, isSending: true })
  refuse()
  // It is the send of the page already left that ends here; both blocs share one record.
  await vi.waitFor(() => expect(bloc.isSending).toBe(false))
  expect(bloc).toMatchObject({ draft: 'What a cat!', replyTarget })
  // The session has ended, and its user signs in again.
  forgetUserRecords()
  expect(open()).toMatchObject({ draft: 'What a cat!', replyTarget })
  forgetUserRecords()
  // Forgetting the records alone left the draft in place; it goes once the held states are cleared
  // too.
  heldStates.clear()
  expect(open()).toMatchObject({ draft: '', replyTarget: undefined })
})

it('shows a comment no longer that turns out to be gone when it is liked', async () => {
  installTestBlocs({ user: { user: mina } })
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  // The spy may still hold calls from earlier tests, which would spoil the count at the end.
  tellUser.mockClear()
  const comments = [Comment.create({ id: 1 }), Comment.create({ id: 2 })]
  // With a 404, react takes the comment for deleted without reading the list again.
  const likeComment = () => asCall(Promise.reject(new CallFailure('status', '', { status: 404, text: '' })))
  Bloc.mainDataManager = { getComments: () => answer({ result: comments }), likeComment } as never
  const bloc = new CommentBloc(Movie.create({ id: 18 }))
  await vi.waitFor(() => expect(bloc.list.items).toHaveLength(2))
  await bloc.react(comments[0] as Comment, 'liked')
  expect(bloc.list.items.map(({ id }) => id)).toEqual([2])
  expect(tellUser).toHaveBeenCalledOnce()
})

it('shows what is written on one page on each that is about the same media, and nowhere else', async () => {
  installTestBlocs({ user: { user: mina } })
  const first = Comment.create({ id: 1, comment: 'First!', replies_count: 3 })
  let id = 50
  Bloc.mainDataManager = {
    getComments: () => answer({ result: [first] }),
    addComment: (comment: Comment) => answer({ ...comment, id: ++id }),
    deleteComment: () => answer(),
  } as never
  // The series has the same id as the film, so only the type keeps them apart.
  const [page, player, other] = [Movie.create({ id: 14 }), Movie.create({ id: 14 }), Series.create({ id: 14 })].map(
    media => new CommentBloc(media),
  ) as [CommentBloc, CommentBloc, CommentBloc]
  const shown = () => [page, player, other].map(({ list }) => list.items.map(({ id }) => id))
  // Each list must hold comment 1 first: add drops an answer whose target it can't find.
  await vi.waitFor(() => expect(shown()).toEqual([[1], [1], [1]]))

  player.setDraft('What a cat!')
  await player.send()
  expect(shown()).toEqual([[51, 1], [51, 1], [1]])
  player.aimAt(first)
  player.setDraft('Second!')
  await player.send()
  const thread = page.threadOf(first)
  // The answer 52 raises the count from 3 to 4 and stands in the thread, not in the list.
  expect([thread.replyCount, thread.replies.items.map(({ id }) => id)]).toEqual([4, [52]])

  // Without a parent_id, it is taken out of the lists themselves rather than out of a thread.
  await page.delete(Comment.create({ id: 51 }))
  expect(shown()).toEqual([[1], [1], [1]])
})
