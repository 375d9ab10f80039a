/*
 * Checks what the sheet resolves with for the word 'sunflower', given a stubbed status and list of
 * suggestions.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { WordSuggestion } from 'shared/models/Translate.ts'
import { beforeEach, expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { showCheckWordSheet } from './showCheckWordSheet.tsx'

beforeEach(async () => {
  installTestBlocs()
  await loadTexts('en')
  await renderPages({ '/home': () => <h1>New word</h1> })
})

/**
 * Returns the sheet's promise, so a test can press a button before it awaits the result.
 */
const check = (status: string, suggestions: readonly WordSuggestion[] = []) => {
  // This status is about the word; the one in the stub below is about the call.
  const data = { word: 'sunflower', status, data: suggestions }
  Bloc.mainDataManager = { checkWord: async () => ({ status: true, data }) } as never
  return showCheckWordSheet('sunflower')
}

it('takes a word that is right as it was typed where the backend suggests nothing else', async () => {
  // No type, no meaning and no other spelling: such a suggestion is no choice, so both calls
  // settle without a press.
  const asTyped = { word: 'sunflower', type: '', translation: '' }
  expect([await check('valid'), await check('valid', [asTyped])]).toEqual([asTyped, asTyped])
})

it('leads back from a misspelt word where the backend suggests nothing', async () => {
  const chosen = check('invalid_spell')
  await page.getByRole('button', { name: 'Correct the word' }).click()
  expect(await chosen).toBeUndefined()
})
