import { nothingKnown } from 'material_app/blocs/learning/TranslateBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
import { WordTranslateContent } from './WordTranslateContent.tsx'

it('scrolls to the end of the meanings, but never past the word', async () => {
  let translations: readonly string[] = []
  const translateWord = (_: string, word: string) =>
    Object.assign(Promise.resolve({ status: true, data: { ...nothingKnown(word), translations } }), { cancel() {} })
  Bloc.mainDataManager = { translateWord } as never
  installTestBlocs()
  const screen = await render(
    <div role="dialog" style={{ width: 300, height: 200, overflow: 'auto' }}>
      <WordTranslateContent
        isExpanded
        onExpandedChanged={() => undefined}
        addButton={<div style={{ height: 60 }}>Add</div>}
      />
    </div>,
  )
  const sheet = screen.getByRole('dialog').element()
  const placeOf = (text: string) => {
    const { top, bottom } = screen.getByText(text, { exact: true }).element().getBoundingClientRect()
    return { top: top - sheet.getBoundingClientRect().top, bottom: bottom - sheet.getBoundingClientRect().top }
  }
  const lookUp = (word: string, count: number) => {
    translations = Array.from({ length: count }, () => 'معنی همین واژه')
    return locator().lookedUp.translate({ word, contextText: '', isFromDialog: false, inLanguage: 'farsi' })
  }
  await lookUp('train', 4)
  await expect.poll(() => sheet.scrollTop).toBeGreaterThan(0)
  expect(placeOf(translations.join('، ')).bottom).toBeLessThanOrEqual(placeOf('Add').top)
  const before = sheet.scrollTop
  await lookUp('take', 50)
  await expect.poll(() => sheet.scrollTop).toBeGreaterThan(before)
  expect(placeOf('take').top).toBeGreaterThan(-1)
})
