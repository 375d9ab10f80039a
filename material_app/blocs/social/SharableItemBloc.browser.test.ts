import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { ShareItem } from 'shared/models/Share.ts'
import { currentEnvironment } from 'shared/utils/Environment.ts'
import { expect, it, vi } from 'vitest'
import { SharableItemBloc } from './SharableItemBloc.ts'

it('knows the link to the app itself without asking', () => {
  const generateShareLink = vi.fn()
  Bloc.mainDataManager = { generateShareLink } as never
  const { loading, link, shareText } = new SharableItemBloc({ item: ShareItem.create({ type: 'movie' }) })
  expect(generateShareLink).not.toHaveBeenCalled()
  expect(new URL(link).host).toBe(currentEnvironment().webAppHost)
  expect([loading, shareText]).toEqual([false, link])
})
