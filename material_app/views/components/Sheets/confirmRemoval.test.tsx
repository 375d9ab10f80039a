/*
 * Presses each way out of the removal sheet and checks the answer. "close" hands over no result,
 * which has to count as a no. The buttons are found by their text keys.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { expect, it } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { confirmRemoval } from './confirmRemoval.tsx'

it.each([
  ['yes_i_am_sure', true],
  ['forget_it', false],
  ['close', false],
])('%s means %s', async (name, isSure) => {
  installTestBlocs({ user: new UserBloc() })
  await renderPages({ '/home': () => <p>Account</p> })
  // Awaited after the click, since it resolves when the sheet closes.
  const answer = confirmRemoval({ title: 'Remove your picture?', shown: <img alt="" /> })
  await browserPage.getByRole('button', { name }).click()
  expect(await answer).toBe(isSure)
})
