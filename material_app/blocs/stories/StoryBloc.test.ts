/*
 * Checks that StoryBloc shows a mark before the answer, asks once per story, and undoes a refused
 * mark.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it, vi } from 'vitest'
import { StoryBloc } from './StoryBloc.ts'

it('marks a story once, and takes that back when the backend refuses', async () => {
  const markStoryWatched = vi.fn(async (id: string) => ({ status: id !== 'refused' }))
  Bloc.mainDataManager = { markStoryWatched } as never
  const stories = new StoryBloc()
  // All four calls start before any answer is in, so the second "seen" is stopped by the set
  // alone.
  const marked = ['seen', 'seen', 'refused', ''].map(id => stories.markStoryWatched(id))
  expect([...stories.watched]).toEqual(['seen', 'refused'])
  await Promise.all(marked)
  expect([...stories.watched]).toEqual(['seen'])
  await stories.markStoryWatched('refused')
  expect(markStoryWatched.mock.calls.flat()).toEqual(['seen', 'refused', 'refused'])
})
