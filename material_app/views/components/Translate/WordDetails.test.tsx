import { Translate } from 'shared/models/Translate.ts'
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-react'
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
