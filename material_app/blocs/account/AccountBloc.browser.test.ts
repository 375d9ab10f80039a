import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { User } from 'shared/models/User.ts'
import { expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { AccountBloc } from './AccountBloc.ts'

const avatar = { url: 'mina.webp' }
const mina = User.fromJson({ id: 7, username: 'mina', goal: ['travel'], avatar: [avatar] })

it('takes no more than the picture from the answer to a removed one', async () => {
  const setUser = vi.fn()
  installTestBlocs({ user: { user: mina, setUser } })
  Bloc.mainDataManager = { deleteAvatar: async () => ({ status: true, data: User.fromJson({ id: 7 }) }) } as never
  expect(await new AccountBloc().deleteAvatar()).toBe(true)
  expect(setUser).toHaveBeenCalledExactlyOnceWith({ ...mina, avatar: undefined })
})

it('shows an accepted number although the account cannot be read afterwards', async () => {
  const setUser = vi.fn()
  installTestBlocs({ user: { user: { ...mina, mobile: '9121110001' }, setUser, getUser: async () => undefined } })
  Bloc.mainDataManager = { verifyMobile: async () => ({ status: true }) } as never
  expect(await new AccountBloc().verifySettingPhone('۰۹۱۲ ۱۱۱ ۰۰۰۲', '12345')).toBe(true)
  expect(setUser).toHaveBeenCalledExactlyOnceWith({ ...mina, mobile: '9121110002' })
})
