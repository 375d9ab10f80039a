/*
 * Opens the sheet for a shared link with a stubbed data manager and checks which button it offers
 * for each type of box, depending on whether the user has taken it over before. It also checks
 * what is read from the link and that facts the backend left out stay out of the sheet.
 */
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { IncomeShareData } from 'shared/models/IncomeShareData.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { openSharedBox } from './openSharedBox.tsx'

installTestBlocs()
await loadTexts('en')

it.each([
  ['admin', false, 'View the box'],
  ['user', false, 'Add to my boxes'],
  ['user', true, 'View the box'],
  ['shared', false, 'Add to my boxes'],
  ['shared', true, 'View in shared boxes'],
] as const)('a box of type "%s", taken over before: %s, offers "%s"', async (type, added_before, offer) => {
  await loadTexts('en')
  // The rest may be left out.
  const data = IncomeShareData.fromJson({ id: 12, name: 'Picnic', type, added_before })
  const answer = asCall(Promise.resolve({ status: true, data }))
  const getSharedLeitner = vi.fn(() => answer)
  Bloc.mainDataManager = { getSharedLeitner } as unknown as typeof Bloc.mainDataManager
  await renderPages({ '/home': () => 'Home' })
  void openSharedBox('/leitners/12/shared-by/MTIz%D8%B3NDU=?x=1')
  const dialog = page.getByRole('dialog')
  await expect.element(dialog.getByText(offer)).toBeVisible()
  // The escaped bytes are decoded, the equals sign stays, and the query is not part of the code.
  expect(getSharedLeitner).toHaveBeenCalledWith(12, 'MTIzسNDU=')
  // With no counts and no date given, any digit would be a made-up zero or the id.
  expect(dialog.element().textContent).not.toMatch(/\d/)
})
