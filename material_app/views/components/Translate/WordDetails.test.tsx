import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Translate } from 'shared/models/Translate.ts'
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
import { WordFrontCardDetails } from '../Words/WordFrontCardDetails.tsx'
import { WordDetails } from './WordDetails.tsx'

const word = (form: string) =>
  Translate.create({
    word: form,
    translations: [],
    pronunciation: '',
    type: 'verb',
    synonyms: [form, form],
    antonyms: [form, form],
    types: [1, 2, 3].map(() => ({ word: form, type: 'verb', pronunciation: '' })),
    examples: [1, 2].map(() => ({ example: `We ${form} it.`, translate: '' })),
  })

it('leaves nothing of a word whose forms, synonyms and examples are equal', async () => {
  const screen = await render(<WordDetails translate={word('cut')} language="english" />)
  await expect.element(screen.getByRole('heading', { name: 'Types' })).toBeVisible()
  await screen.rerender(<WordDetails translate={word('put')} language="english" />)
  const { textContent } = screen.container
  expect(textContent).not.toContain('cut')
  expect(textContent?.match(/put/g)).toHaveLength(9)
})

it('tells each English meaning on the card of a word', async () => {
  await loadTexts('en')
  const translate = { ...word('cut'), types: [], examples: [] }
  const metadata = { en: { ...translate, translations: ['to divide', 'a wound'] }, fa: translate }
  const { screen } = await renderPages({ '/home': () => <WordFrontCardDetails metadata={metadata} /> })
  await expect.element(screen.getByText('to divide')).toBeVisible()
  expect(
    screen
      .getByRole('listitem')
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(['to divide', 'a wound'])
})
