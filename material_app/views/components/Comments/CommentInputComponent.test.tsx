/*
 * Draws the comment field, partly beside a comment, and checks focus, answering, sending and
 * drafts. Each test puts its own fake in `Bloc.mainDataManager` before it makes the `CommentBloc`.
 * Calls that are to stay open get a promise that never settles, which holds a loading state for
 * the whole test. Field and comment share one bloc, and through it "Reply" on the comment reaches
 * the field.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { CommentBloc } from 'material_app/blocs/social/CommentBloc.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { compose } from 'material_app/testing/compose.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Comment } from 'shared/models/Comment.ts'
import { Movie } from 'shared/models/Movie.ts'
import { expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { CommentInputComponent } from './CommentInputComponent.tsx'
import { CommentItem } from './CommentItem.tsx'

it('takes an answer as often as “reply” is pressed, also while further comments load', async () => {
  const comment = Comment.create({ id: 7, comment: 'I like trains' })
  const firstPage = Promise.resolve({
    status: true,
    data: { result: [comment], meta: { current_page: 1, last_page: 2 } },
  })
  const getComments = vi.fn(() => asCall(new Promise(() => undefined)))
  // Only the first call gets an answer, page 1 of 2. The next one stays open, so further comments
  // go on loading to the end of the test.
  getComments.mockReturnValueOnce(asCall(firstPage))
  Bloc.mainDataManager = { getComments } as never
  installTestBlocs({ user: new UserBloc() })
  // The buttons are looked up by their English names, so the texts must be there before anything
  // is drawn.
  await loadTexts('en')
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  await renderPages({
    '/comments': () => (
      <>
        <CommentInputComponent bloc={bloc} />
        <CommentItem bloc={bloc} comment={comment} />
      </>
    ),
  })
  const field = page.getByRole('textbox')
  // The second press names the same comment as the first. Nothing changes in who is answered, and
  // yet the field must get the focus again.
  for (const _ of ['first', 'second']) {
    await page.getByRole('button', { name: 'Reply', exact: true }).click()
    await expect.element(field).toHaveFocus()
    // A click outside takes the focus away, so that the next round can't pass on the focus of the
    // last.
    await page.getByText('I like trains').click()
    await expect.element(field).not.toHaveFocus()
  }

  // Not awaited, as it never settles.
  void bloc.list.loadNext()
  // A blank alone isn't a comment, so there is nothing to send yet.
  await field.fill(' ')
  await expect.element(page.getByRole('button', { name: 'Send' })).toBeDisabled()
  await field.fill('So do I')
  // Makes sure that the page is still loading, or the enabled button below would prove nothing.
  expect(bloc.list.isLoadingMore).toBe(true)
  await expect.element(page.getByRole('button', { name: 'Send' })).toBeEnabled()
})

it('shows who is answered, also where the field stands at the upper edge', async () => {
  const never = asCall(new Promise(() => undefined))
  Bloc.mainDataManager = { getComments: () => never } as never
  installTestBlocs({ user: new UserBloc() })
  await loadTexts('en')
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  const film = <div style={{ height: 500 }}>The film</div>
  // The film is 500 high and the area is scrolled to 530, so the first 30 pixels behind the film
  // are out of sight. The second film leaves enough below to scroll that far.
  await renderPages({
    '/comments': () => (
      <div style={{ height: 400, overflow: 'auto' }} ref={area => area?.scrollTo(0, 530)}>
        {film}
        <CommentInputComponent bloc={bloc} />
        <CommentItem bloc={bloc} comment={Comment.create({ id: 7, comment: 'I like trains' })} />
        {film}
      </div>
    ),
  })
  await page.getByRole('button', { name: 'Reply', exact: true }).click()
  // A ratio of 1 asks for the whole button to be in sight, not just an edge of it.
  await expect.element(page.getByRole('button', { name: 'Don’t reply' })).toBeInViewport({ ratio: 1 })
})

it('leads back into the field as soon as a comment was taken, although nobody knows where it stands', async () => {
  const never = asCall(new Promise(() => undefined))
  const answer = (data?: object) => asCall(Promise.resolve({ status: true, data }))
  const getComments = vi.fn(() => never)
  // The list is empty at first, and a later read would never end. `addComment` answers without
  // data, so nothing tells the place of the new comment.
  getComments.mockReturnValueOnce(answer({ result: [] }))
  Bloc.mainDataManager = { getComments, addComment: () => answer() } as never
  installTestBlocs({ user: new UserBloc() })
  await loadTexts('en')
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  await renderPages({ '/comments': () => <CommentInputComponent bloc={bloc} /> })
  const field = page.getByRole('textbox')
  await field.fill('I like trains')
  await page.getByRole('button', { name: 'Send' }).click()
  await expect.element(field).toHaveValue('')
  // The click on "Send" had moved the focus to the button, so it must have been brought back.
  await expect.element(field).toHaveFocus()
})

it('goes on at the end of a draft, holds what a phone composes, and leaves the cursor where it is', async () => {
  const answer = asCall(new Promise(() => undefined))
  Bloc.mainDataManager = { getComments: () => answer } as never
  installTestBlocs({ user: new UserBloc() })
  const bloc = new CommentBloc(Movie.create({ id: 1 }))
  bloc.setDraft('I like ')
  await renderPages({ '/comments': () => <CommentInputComponent bloc={bloc} autofocus /> })
  const field = page.getByRole('textbox')
  await expect.element(field).toHaveFocus()
  await compose('film')
  await userEvent.keyboard('{ArrowLeft>4/}')
  await compose('this ')
  await userEvent.keyboard('x')
  await expect.element(field).toHaveValue('I like this xfilm')
  expect(bloc.draft).toBe('I like this xfilm')
})
