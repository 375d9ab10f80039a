/*
 * Runs the page in a browser against faked data calls. The first tap on the box is refused and
 * opens a dialog, the second succeeds, and the word must then reach whoever opened the page.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { AppSettingBloc } from 'material_app/blocs/app/AppSettingBloc.ts'
import { pushRoute } from 'material_app/router/navigation.ts'
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { Word } from 'shared/models/Word.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { BoxForWord } from './BoxForWord.tsx'

it('puts the word into the box that is tapped, and leads back with it', async () => {
  installTestBlocs({ settings: new AppSettingBloc(new UserBloc()) })
  const answer = (data: unknown, status = true) => asCall(Promise.resolve({ status, data }))
  const word = Word.create({ word: 'sea', translation: 'دریا' })
  const trip = Leitner.create({ id: 7, type: 'user', name: 'Trip words', color: 0xff41d0b6 })
  const addLeitnerWord = vi.fn(() => answer({ ...word, id: 12 }))
  // Holds for the first call only; later ones get the accepted answer above. The refusal carries a
  // box as its data.
  addLeitnerWord.mockReturnValueOnce(answer(trip, false))
  const getLeitners = () => answer({ result: [trip], meta: { current_page: 1, last_page: 1 } })
  // Only these two calls are faked, hence the cast. They must be in place before the pages render.
  Bloc.mainDataManager = { getLeitners, addLeitnerWord } as unknown as typeof Bloc.mainDataManager
  const { stack } = await renderPages({
    '/home': () => 'Home',
    '/home/leitnerBank': () => <BoxForWord word={word} ordering={undefined} />,
  })

  // Not awaited yet: the promise gives its result once the page is left, which takes the taps
  // below.
  const left = pushRoute('/home/leitnerBank')
  const box = page.getByRole('button', { name: 'Trip words' })
  await box.click()
  await page.getByRole('dialog').getByRole('button', { name: 'close' }).click()
  // Works only if the refusal has released the choice, since taps are ignored while a box is
  // chosen.
  await box.click()
  // The faked answer has no colour, so this one comes from the box.
  expect(await left).toMatchObject({ id: 12, word: 'sea', color: 0xff41d0b6 })
  expect(stack.top.address).toBe('/home')
  expect(addLeitnerWord).toHaveBeenLastCalledWith(7, 'sea', 'دریا')
})
