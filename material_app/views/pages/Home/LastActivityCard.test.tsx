/*
 * Checks the card in a real browser layout, asking which element lies on top at a given point, and
 * checks the playable filter on plain items without drawing anything.
 */
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { LastActivityItem } from 'shared/models/LastActivityItem.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { LastActivityCard } from './LastActivityCard.tsx'
import { playable } from './playable.ts'
import { sectionEvents } from './sectionEvents.ts'

it('goes on with the film wherever its picture is pressed, but for the link to its page', async () => {
  // The texts must be there before the card is drawn, since its links are found by their English
  // names.
  await loadTexts('en')
  installTestBlocs({ user: {} })
  const film = LastActivityItem.fromJson({ id: 4, type: 'movie', title: 'The Night Train' })
  await renderPages({
    '/home': () => <LastActivityCard item={film} events={sectionEvents({ type: 'last_activity', title: '' }, 1)} />,
  })
  const button = page.getByRole('link', { name: 'Continue' })
  await expect.element(button).toBeVisible()
  const link = page.getByRole('link', { name: 'Film' }).element().getBoundingClientRect()
  // The topmost element may be a picture or a span, so closest climbs to the link or button that
  // would take the press.
  const at = (x: number, y: number) => document.elementFromPoint(x, y)?.closest('a, button')
  // The button over the picture is hidden from the accessibility tree, so it is looked up by place
  // and not by role.
  expect(at(innerWidth / 2, 20)?.tagName).toBe('BUTTON')
  expect(at(link.x + 5, link.y + 5)?.tagName).toBe('A')
})

it('offers only what it can go on with', () => {
  // All share one id, so the type alone decides.
  const items = ['movie', 'leitner', 'admin', 'user_leitner', 'song'].map(type =>
    LastActivityItem.fromJson({ id: 4, type }),
  )
  expect(playable(items).map(({ type }) => type)).toEqual(['movie', 'leitner'])
})
