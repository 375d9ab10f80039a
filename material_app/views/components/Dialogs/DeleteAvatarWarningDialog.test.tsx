/*
 * Opens the avatar warning and checks what its promise yields for each way out: true for the
 * confirming button, false for declining and for closing.
 */
import { UserBloc } from 'material_app/blocs/UserBloc.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { type AppBlocs, installAppBlocs } from 'material_app/utils/locator.ts'
import { expect, it } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { confirmAvatarRemoval } from './DeleteAvatarWarningDialog.tsx'

it.each([
  ['yes_i_am_sure', true],
  ['forget_it', false],
  ['close', false],
])('%s means %s', async (name, isSure) => {
  installAppBlocs({ user: new UserBloc() } as unknown as AppBlocs)
  await renderPages({ '/home': () => <p>Account</p> })
  // Not awaited yet, since the promise settles only after the click below.
  const answer = confirmAvatarRemoval()
  await browserPage.getByRole('button', { name }).click()
  expect(await answer).toBe(isSure)
})
