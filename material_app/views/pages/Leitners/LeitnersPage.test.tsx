/*
 * Draws the page of boxes on a page stack with a freshly made box handed over, and checks that the
 * box is visible while the extra kept for the page loses it.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { AppSettingBloc } from 'material_app/blocs/app/AppSettingBloc.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import LeitnersPage from './LeitnersPage.tsx'

it('shows a box that was just made, but does not keep it for a reload: it may be gone by then', async () => {
  installTestBlocs({ settings: new AppSettingBloc(new UserBloc()) })
  // The server answers with no boxes, so the title looked for below can only come from the box in
  // the args.
  const none = Promise.resolve({ status: true, data: { result: [], meta: { current_page: 1, last_page: 1 } } })
  const getLeitners = () => asCall(none)
  Bloc.mainDataManager = { getLeitners } as unknown as typeof Bloc.mainDataManager
  const made = Leitner.create({ id: 7, type: 'user', name: 'Trip words' })
  const args = { leitnerType: 'user', ordering: undefined, made, word: undefined } as const
  const { stack } = await renderPages({ '/home': () => 'Home', '/home/bank': () => <LeitnersPage args={args} /> })
  // The extra holds the box as JSON at first, so there is something for the page to drop.
  void stack.open('/home/bank', { leitnerType: 'user', made: Leitner.toJson(made) })
  await expect.element(page.getByText('Trip words').first()).toBeVisible()
  // Polled, because the effect that rewrites the extra runs after the drawing.
  await expect.poll(() => stack.top.extra).toEqual({ leitnerType: 'user', ordering: undefined })
})
