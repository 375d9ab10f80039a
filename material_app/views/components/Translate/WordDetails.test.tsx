/*
 * Renders the dictionary sections of a word in a real browser, first alone, then inside the front
 * card, and reads back what the page shows. One builder makes words whose lists repeat the same
 * entry, and a trimmed variant of it feeds the card tests. Some checks read text and roles, one
 * measures where single letters land on screen, and the last walks between two pages to see which
 * language tab is selected.
 */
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
  // Two synonyms, two antonyms, three types and two example sentences make 2 + 2 + 3 + 2 = 9. A
  // row left over from "cut", or a repeated entry that got lost, would break the count.
  expect(textContent?.match(/put/g)).toHaveLength(9)
})

/**
 * Without examples, the meanings are the only list items on the card, so a query by that role
 * finds nothing else.
 */
const translate = { ...word('cut'), types: [], examples: [] }
const metadata = { en: { ...translate, translations: ['to divide', 'a wound'] }, fa: translate }
const Card = () => <WordFrontCardDetails metadata={metadata} />

it('tells each English meaning on the card of a word', async () => {
  await loadTexts('en')
  const { screen } = await renderPages({ '/home': Card })
  await expect.element(screen.getByText('to divide')).toBeVisible()
  expect(
    screen
      .getByRole('listitem')
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(['to divide', 'a wound'])
})

it('tells Persian meanings from right to left, also after one that ends in English', async () => {
  const translations = ['ویتامین C', '2 نفره']
  const screen = await render(<WordDetails translate={{ ...translate, translations }} language="farsi" isOnCard />)
  // The meanings are joined into one string, so the paragraph's first child is a text node in
  // which a range can measure one letter.
  const line = screen.getByRole('paragraph').element().firstChild as Text
  const placeOf = (letter: string) => {
    const range = document.createRange()
    const at = line.data.indexOf(letter)
    range.setStart(line, at)
    range.setEnd(line, at + 1)
    return range.getBoundingClientRect().left
  }
  // The second meaning must lie further left. If "C" and "2" ran together as one left-to-right
  // stretch, "2" would land to the right of "C".
  expect(placeOf('2')).toBeLessThan(placeOf('C'))
})

it('cards take over the language that was chosen on another page', async () => {
  await loadTexts('en')
  const { screen, stack } = await renderPages({ '/exam': Card, '/word': Card })
  const tab = (name: string) => screen.getByRole('tab', { name })
  await expect.element(tab('English')).toHaveAttribute('aria-selected', 'true')
  void stack.open('/word')
  await expect.poll(() => stack.top.address).toBe('/word')
  await tab('فارسی').click()
  await stack.back()
  await expect.element(tab('فارسی')).toHaveAttribute('aria-selected', 'true')
})
