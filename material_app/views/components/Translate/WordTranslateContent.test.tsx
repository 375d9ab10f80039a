import { nothingKnown } from 'material_app/blocs/learning/TranslateBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import type { CSSProperties } from 'react'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
import { WordTranslateContent } from './WordTranslateContent.tsx'

const meaning = 'معنی همین واژه'

/** The drawer beside a film, on phones of this height. */
async function openDrawer(height: number) {
  // Set by each lookup just before it asks, and read by the fake data manager when it answers.
  let translations: readonly string[] = []
  const translateWord = (_: string, word: string) =>
    Object.assign(Promise.resolve({ status: true, data: { ...nothingKnown(word), translations } }), { cancel() {} })
  Bloc.mainDataManager = { translateWord } as never
  installTestBlocs()
  const screen = await render(
    <div role="dialog" style={{ width: 250, height, overflow: 'auto', '--text-scale': 1 } as CSSProperties}>
      <WordTranslateContent
        isExpanded
        onExpandedChanged={() => undefined}
        addButton={<div style={{ height: 60 }}>Add</div>}
      />
    </div>,
  )
  const sheet = screen.getByRole('dialog').element()
  // The exact match matters: the text for screen readers repeats word and meaning, but with a
  // colon or a full stop behind them.
  const placeOf = (text: string) => {
    const { top, bottom } = screen.getByText(text, { exact: true }).element().getBoundingClientRect()
    return { top: top - sheet.getBoundingClientRect().top, bottom: bottom - sheet.getBoundingClientRect().top }
  }
  const lookUp = (word: string, count: number) => {
    translations = Array.from({ length: count }, () => meaning)
    return locator().lookedUp.translate({ word, contextText: '', isFromDialog: false, inLanguage: 'farsi' })
  }
  return { sheet, placeOf, lookUp }
}

it('scrolls to the end of the meanings, but never past the word', async () => {
  const { sheet, placeOf, lookUp } = await openDrawer(200)
  await lookUp('train', 2)
  await expect.poll(() => sheet.scrollTop).toBeGreaterThan(0)
  expect(placeOf(Array(2).fill(meaning).join('، ')).bottom).toBeLessThanOrEqual(placeOf('Add').top)
  const before = sheet.scrollTop
  // Fifty meanings hide more than the scroll may cover, so it stops with the headword at the upper
  // edge. The limit of -1 below leaves room for rounding.
  await lookUp('take', 50)
  await expect.poll(() => sheet.scrollTop).toBeGreaterThan(before)
  expect(placeOf('take').top).toBeGreaterThan(-1)
})

it('leaves the meaning of a whole sentence in sight', async () => {
  const { placeOf, lookUp } = await openDrawer(260)
  // Far longer than the 40 letters up to which a headword counts as a phrase, so it is marked as
  // long. As scrolling stops at its top, sentence, meaning and button must share 260 pixels.
  const sentence = 'Last summer I took a night train to the sea and we stayed in our small house between the mountains'
  await lookUp(`${sentence} and the lake until winter came`, 1)
  await expect.poll(() => placeOf('Add').top - placeOf(meaning).bottom, { timeout: 2000 }).toBeGreaterThanOrEqual(0)
})
