import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Comment } from 'shared/models/Comment.ts'
import { Movie } from 'shared/models/Movie.ts'
import { User } from 'shared/models/User.ts'
import { expect, it } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { CommentBloc } from './CommentBloc.ts'

const mina = User.create({ id: '7', username: 'mina' })

it('shows a new comment as the user’s own, though its answer holds no more than an id', async () => {
  installTestBlocs({ user: { user: mina } })
  const answer = <T>(data: T) => Object.assign(Promise.resolve({ status: true, data }), { cancel: () => undefined })
  Bloc.mainDataManager = {
    getComments: () => answer({ result: [] }),
    addComment: () => answer(Comment.fromJson({ id: 41 })),
  } as never
  const bloc = new CommentBloc(Movie.create({ id: 12 }))
  bloc.setDraft('What a cat!')
  await bloc.send()
  expect(bloc.list.items).toMatchObject([{ id: 41, comment: 'What a cat!', user: mina }])
})
