/*
 * Makes a box through the real form in a browser and checks that LeitnerCardComponent puts it at
 * the front of its row.
 */
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { LeitnerCardComponent } from './LeitnerCardComponent.tsx'

installTestBlocs()

it('shows a new box first, though it is the sixth', async () => {
  await loadTexts('en')
  const answer = (data: unknown) => asCall(Promise.resolve({ status: true, data }))
  const box = (id: number) => Leitner.create({ id, type: 'user', name: `Box ${id}` })
  const createLeitner = () => answer(box(6))
  const getLeitnerDefaultCovers = () => answer([])
  // Stands in for the backend and has to be set before the page is drawn and the form used.
  Bloc.mainDataManager = { createLeitner, getLeitnerDefaultCovers } as unknown as typeof Bloc.mainDataManager
  // This title marks the boxes as the user's own, without which there is no button to make one.
  // Five items already fill the row, so a new box put at the end would be cut off.
  const section = { type: 'leitners', title: 'My Leitners', items: [1, 2, 3, 4, 5].map(box) } as never
  await renderPages({ '/leitnerRoot': () => <LeitnerCardComponent section={section} /> })

  await page.getByRole('button', { name: 'New box' }).click()
  await page.getByLabelText('Name of the box').fill('Box 6')
  await page.getByRole('button', { name: 'Save without a picture' }).click()
  await expect.element(page.getByRole('listitem').first()).toHaveTextContent('Box 6')
})
