/*
 * Drives the real username page in a browser against a faked data manager, to show that one press
 * on the save button is enough while the question whether the name is free is still open.
 */
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User } from 'shared/models/User.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import UpdateUsernamePage from './UpdateUsernamePage.tsx'

it('saves with the first press, though leaving the field asks whether the name is free', async () => {
  const updateUsername = vi.fn(async ({ username }) => ({ status: true, data: User.create({ id: '7', username }) }))
  // This promise never settles. If saving waited for the answer, the update below would never be
  // called.
  const checkUsername = vi.fn(() => asCall(new Promise(() => undefined)))
  Bloc.mainDataManager = { checkUsername, updateUsername } as unknown as typeof Bloc.mainDataManager
  installTestBlocs({
    user: { subscribe: () => () => undefined, user: User.create({ id: '7', username: 'mina' }), setUser: vi.fn() },
    notifications: { fetchNotificationTypes: vi.fn() },
  })
  await loadTexts('en')
  await renderPages({ '/updateUsername': UpdateUsernamePage })

  // With what keyboards and messengers add to a word.
  await page.getByRole('textbox', { name: 'Username' }).fill('\u200emina.reads ')
  // The delay keeps the button down for 150 ms, so the field loses the focus and the check can
  // begin before the click is complete.
  await page.getByRole('button', { name: 'Save' }).click({ delay: 150 })
  await vi.waitFor(() => expect(updateUsername).toHaveBeenCalledExactlyOnceWith({ username: 'mina.reads' }))
  // Check and update both get the name without the invisible mark and the space at the end.
  expect(checkUsername).toHaveBeenCalledExactlyOnceWith('mina.reads')
})
