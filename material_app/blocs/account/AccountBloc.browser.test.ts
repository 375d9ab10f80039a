/*
 * Checks that changes to an account survive sparse answers from the backend. The table runs each
 * kind of change against a signed-in user and compares the whole account afterwards, so a field
 * lost on the way shows up. The last test covers a verified number whose account cannot be read
 * again.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User } from 'shared/models/User.ts'
import { expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { AccountBloc } from './AccountBloc.ts'
import { UserBloc } from './UserBloc.ts'

const avatar = { url: 'mina.webp' }
const mina = User.fromJson({ id: 7, username: 'mina', goal: ['travel'], avatar: [avatar] })

const photo = { ...avatar, ratio: undefined, index: undefined, sizes: undefined }

// Each row gives the change, what the answer tells, and what must differ afterwards. The answer's
// "Mina R." wins over the "Mina" that was sent, and an empty goal list must not wipe out `travel`.
it.each<[string, (account: AccountBloc) => Promise<unknown>, object | undefined, object]>([
  [
    'a name',
    account => account.updateAdditional({ fullname: 'Mina' }),
    { fullname: 'Mina R.' },
    { fullname: 'Mina R.' },
  ],
  ['a name that it does not repeat', account => account.updateUsername('mina2'), {}, { username: 'mina2' }],
  ['success, and then fails', account => account.updateUsername('mina2'), undefined, { username: 'mina2' }],
  [
    'a picture',
    account => account.updateAvatar(new Blob()),
    { avatar: [{ url: 'new.webp' }], username: '', goal: [] },
    { avatar: { ...photo, url: 'new.webp' } },
  ],
  ['a removed picture', account => account.deleteAvatar(), { username: '', goal: [] }, { avatar: undefined }],
])('keeps the rest of the account when an answer tells only of %s', async (_, change, told, changed) => {
  const user = new UserBloc()
  await user.signIn('token', mina)
  installTestBlocs({ user, notifications: { fetchNotificationTypes: () => undefined } })
  // With nothing told, the answer is a success without data.
  const answer = async () => ({ status: true, data: told && User.fromJson({ id: 7, ...told }) })
  Bloc.mainDataManager = {
    // Reading the account anew fails, so the result can only come from the answer, what was sent
    // and what was held.
    getProfile: () => Promise.reject(new Error('no connection')),
    updateProfile: answer,
    updateUsername: answer,
    uploadAvatar: answer,
    deleteAvatar: answer,
  } as never
  await change(new AccountBloc())
  expect(user.user).toEqual({ ...mina, ...changed })
  user.dispose()
})

it('shows an accepted number although the account cannot be read afterwards', async () => {
  const setUser = vi.fn()
  installTestBlocs({ user: { user: { ...mina, mobile: '9121110001' }, setUser, getUser: async () => undefined } })
  Bloc.mainDataManager = { verifyMobile: async () => ({ status: true }) } as never
  // The number is typed in Persian digits with spaces and a leading zero; it is stored as ten
  // Latin digits without them.
  expect(await new AccountBloc().verifySettingPhone('۰۹۱۲ ۱۱۱ ۰۰۰۲', '12345')).toBe(true)
  expect(setUser).toHaveBeenCalledExactlyOnceWith({ ...mina, mobile: '9121110002' })
})
