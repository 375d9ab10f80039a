import { expect, it } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { UserBloc } from '../../../blocs/UserBloc.ts'
import { renderPages } from '../../../testing/renderPages.tsx'
import { type AppBlocs, installAppBlocs } from '../../../utils/locator.ts'
import { confirmAvatarRemoval } from './DeleteAvatarWarningDialog.tsx'

it.each([
  ['yes_i_am_sure', true],
  ['forget_it', false],
  ['close', false],
])('%s means %s', async (name, isSure) => {
  installAppBlocs({ user: new UserBloc() } as unknown as AppBlocs)
  await renderPages({ '/home': () => <p>Account</p> })
  const answer = confirmAvatarRemoval()
  await browserPage.getByRole('button', { name }).click()
  expect(await answer).toBe(isSure)
})
