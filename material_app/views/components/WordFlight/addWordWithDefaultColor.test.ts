/*
 * Checks what happens at once when a tapped word goes into the default box: new colour, new counts
 * in a copy, selection cleared.
 */
import { SubtitleColoring } from 'playdeck/domain/captions/SubtitleColoring.ts'
import { SelectedLeitnerColors } from 'shared/models/LeitnerColor.ts'
import { Word } from 'shared/models/Word.ts'
import { expect, it, vi } from 'vitest'
import { addWordWithDefaultColor } from './addWordWithDefaultColor.ts'

it('colours the word like the default box, which counts one more, and lets go of the tapped word', () => {
  const coloring = new SubtitleColoring()
  coloring.setTokenColors(new Map([['lantern', '0xffff0000']]))
  const selectedLeitnerColors = SelectedLeitnerColors.fromJson({
    colors: [
      { color: '0xffff0000', word_count: 5 },
      { color: '0xffffffff', word_count: 3 },
    ],
  })
  const select = vi.fn()
  const colors = addWordWithDefaultColor(
    { selectedLeitnerColors, coloring },
    { select },
    Word.create({ word: 'lantern' }),
  )
  // The white box is the default one and goes from 3 to 4. The red box keeps its 5, although the
  // word was red before.
  expect(colors.colors.map(({ count }) => count)).toEqual([5, 4])
  // The given colours must stay as they were, since the page shows the new count when the word
  // lands.
  expect(selectedLeitnerColors.colors.map(({ count }) => count)).toEqual([5, 3])
  expect(coloring.findSubtitleMatches('Lantern')).toMatchObject([{ color: 0xffffffff }])
  expect(select).toHaveBeenCalledWith(undefined)
})
