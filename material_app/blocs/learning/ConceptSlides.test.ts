/*
 * Pins down the two kinds of nothing: undefined while the call is pending, an empty list once an
 * answer without any sections has come.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it } from 'vitest'
import { asCall } from '../../testing/asCall.ts'
import { ConceptSlides } from './ConceptSlides.ts'

it('waits for slides only until the backend has said that there are none', async () => {
  const answer = asCall(Promise.resolve({ status: true, data: {} }))
  Bloc.mainDataManager = { getLeitnerRoot: () => answer } as never
  const slides = new ConceptSlides(undefined)
  expect(slides.slides).toBeUndefined()
  await expect.poll(() => slides.slides).toEqual([])
})
