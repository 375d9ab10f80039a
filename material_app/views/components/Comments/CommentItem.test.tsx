/*
 * Renders CommentItem in a real browser page against a faked data manager and checks what a reader
 * sees. Each test sets up its blocs, builds a CommentBloc for a movie and mounts the item under a
 * single route. The cases cover loading answers, unknown counts, nameless people, text direction
 * and the ageing of the date. Bloc.mainDataManager is shared static state, so a test that depends
 * on particular answers installs its own before the bloc is created.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { today } from 'material_app/blocs/app/Today.ts'
import { CommentBloc } from 'material_app/blocs/social/CommentBloc.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Comment } from 'shared/models/Comment.ts'
import { Movie } from 'shared/models/Movie.ts'
import { User } from 'shared/models/User.ts'
import { expect, it, onTestFinished, vi } from 'vitest'
import { page } from 'vitest/browser'
import { UserAvatar } from '../Pictures/UserAvatar.tsx'
import { CommentItem } from './CommentItem.tsx'

it('says why further answers did not come, and asks for them again', async () => {
  // Builds a reply of the backend; with status false it carries the message that the alert has to
  // show.
  const answer = (data: unknown, status = true) =>
    asCall(Promise.resolve({ status, data, message: status ? '' : 'The answers are asleep' }))
  const reply = Comment.create({ id: 8, comment: 'So do I', parent_id: 7 })
  const getCommentReplies = vi.fn(() => answer({ result: [reply], meta: { current_page: 1, last_page: 1 } }))
  // Takes precedence for the first call alone. The second call, made by "Try again", falls through
  // to the implementation above and brings the reply.
  getCommentReplies.mockReturnValueOnce(answer(undefined, false))
  Bloc.mainDataManager = { getComments: () => answer({ result: [] }), getCommentReplies } as never
  installTestBlocs({ user: new UserBloc() })
  await loadTexts('en')
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  const comment = Comment.create({
    id: 7,
    comment: 'I like trains',
    replies_count: 1,
    user: User.create({ fullname: 'Sara' }),
  })
  await renderPages({ '/comments': () => <CommentItem bloc={bloc} comment={comment} /> })

  await page.getByRole('button', { name: 'More replies' }).click()
  await expect.element(page.getByRole('alert')).toHaveTextContent('The answers are asleep')
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect.element(page.getByText('So do I')).toBeVisible()
  // The trouble has to leave once the retry has succeeded, not merely stand beside the answer.
  expect(page.getByRole('alert').elements()).toEqual([])
})

it('says of a comment neither how many answers it has nor that it waits for approval, if nobody has said so', async () => {
  // Three answers exist and the comment below brings the first of them along as a child. With no
  // replies_count and no is_published set, the item must not invent a number or a pending mark.
  const answers = [8, 9, 10].map(id => Comment.create({ id, comment: `Answer ${id}`, parent_id: 7 }))
  const getCommentReplies = () =>
    asCall(Promise.resolve({ status: true, data: { result: answers, meta: { current_page: 1, last_page: 1 } } }))
  Bloc.mainDataManager = { getComments: getCommentReplies, getCommentReplies } as never
  installTestBlocs({ user: new UserBloc() })
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  const comment = Comment.create({ id: 7, comment: 'I like trains', children: answers.slice(0, 1) })
  await renderPages({ '/comments': () => <CommentItem bloc={bloc} comment={comment} /> })
  const more = page.getByRole('button', { name: 'More replies' })
  await expect.element(more).toBeVisible()
  // Before loading, one answer is known and the total is not, so neither "1 reply ·" nor "in
  // review" may appear. The button is still offered, because an unknown count leaves room for
  // more.
  expect(page.getByText(/in review|repl(y|ies) ·/).elements()).toEqual([])
  await more.click()
  // Page 1 of 1 completes the thread, so now the number can be told: three, with the child that
  // was already there not counted twice.
  await expect.element(page.getByText('3 replies')).toBeVisible()
  expect(more.elements()).toEqual([])
})

it('shows people without a name with the face that they have everywhere', async () => {
  const none = asCall(Promise.resolve({ status: true, data: { result: [] } }))
  Bloc.mainDataManager = { getComments: () => none } as never
  installTestBlocs({ user: new UserBloc() })
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  // The author has an id but no username, no fullname and no avatar, which forces the picture to
  // its fallback.
  const comment = Comment.create({ id: 7, comment: 'I like trains', user: User.create({ id: '3' }) })
  const { screen } = await renderPages({
    '/comments': () => [<UserAvatar key="own" radius={20} />, <CommentItem key="said" bloc={bloc} comment={comment} />],
  })
  // One picture comes from the UserAvatar and one from the comment. Two images with a set of size
  // 1 means that both have the same source.
  const faces = [...screen.container.querySelectorAll<HTMLImageElement>('img[src*=avatars]')].map(({ src }) => src)
  expect(faces).toHaveLength(2)
  expect(new Set(faces).size).toBe(1)
})

it('gives each line its own direction, and all of them one side', async () => {
  const none = asCall(Promise.resolve({ status: true, data: { result: [] } }))
  Bloc.mainDataManager = { getComments: () => none } as never
  installTestBlocs({ user: new UserBloc() })
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  // The first line begins with a Latin word but is Persian for the rest, so its expected direction
  // shows that the first letter alone does not decide.
  const comment = Comment.create({ id: 7, comment: 'Netflix این فیلم را ندارد!\nWho is it?' })
  await renderPages({ '/comments': () => <CommentItem bloc={bloc} comment={comment} /> })
  const line = (words: string) => getComputedStyle(page.getByText(words).element())
  await expect.element(page.getByText('Netflix')).toBeVisible()
  expect([line('Netflix').direction, line('Who').direction]).toEqual(['rtl', 'ltr'])
  // The English line reads left to right and yet stays on the right, since the side is chosen once
  // for the whole comment.
  expect([line('Netflix').textAlign, line('Who').textAlign]).toEqual(['right', 'right'])
})

it('shows a comment without words on the side of the page’s texts', async () => {
  installTestBlocs({ user: new UserBloc() })
  await loadTexts('fa')
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  const sideOf = (comment: string) => {
    const { left, right } = page.getByText(comment).element().getBoundingClientRect()
    // Compares the middle of the element with the middle of a page 400 pixels wide: (left + right)
    // / 2 > 200 is the same as left + right > 400. Edges at 300 and 380 give 680, thus right;
    // edges at 20 and 100 give 120, thus left.
    return left + right > 400 ? 'right' : 'left'
  }
  // Must agree with the 400 in sideOf, or the sides would be measured against the wrong middle.
  await page.viewport(400, 600)
  await renderPages({
    '/comments': () => (
      <div dir="rtl">
        {['👍', 'Great film', 'عالی'].map((comment, id) => (
          <CommentItem key={comment} bloc={bloc} comment={Comment.create({ id, comment })} />
        ))}
      </div>
    ),
  })
  await expect.element(page.getByText('عالی')).toBeVisible()
  // The emoji has no direction of its own and falls to the side of the Persian page, while the
  // English words keep the left.
  expect(['👍', 'Great film', 'عالی'].map(sideOf)).toEqual(['right', 'left', 'right'])
})

it('no longer says "just now" to whoever comes back to it hours later', async () => {
  const none = asCall(Promise.resolve({ status: true, data: { result: [] } }))
  Bloc.mainDataManager = { getComments: () => none } as never
  installTestBlocs({ user: new UserBloc() })
  await loadTexts('en')
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  const comment = Comment.create({ id: 7, comment: 'I like trains', created_at: new Date().toISOString() })
  await renderPages({ '/comments': () => <CommentItem bloc={bloc} comment={comment} /> })
  await expect.element(page.getByText('Just now')).toBeVisible()
  // Moves the clock by 3 × 3,600,000 ms, which is three hours, without waiting for them.
  vi.setSystemTime(Date.now() + 3 * 3_600_000)
  // Registered before the remaining expectations, so the real clock comes back even if one of them
  // fails.
  onTestFinished(() => void vi.useRealTimers())
  // Moving the clock rerenders nothing by itself; this reports the return that makes the date be
  // worked out again.
  today.addReturn()
  await expect.element(page.getByText('3 hours ago')).toBeVisible()
})
