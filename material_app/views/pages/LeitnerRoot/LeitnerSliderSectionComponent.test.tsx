/*
 * Checks which sections are drawn, what becomes of sections inside another one, and where the
 * boxes link to. Two of the tests draw a page in the browser through show, while the one on inner
 * sections calls sectionsIn directly and needs no page.
 */
import { asCall } from 'material_app/testing/asCall.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { loadTexts } from 'material_app/utils/texts.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { LeitnerRootSection, LeitnerRootType } from 'shared/models/LeitnerRootSection.ts'
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { LeitnerSliderSectionComponent, sectionsIn } from './LeitnerSliderSectionComponent.tsx'

installTestBlocs()

const answer = asCall(Promise.resolve({ status: true, data: [] }))

/** The box page with these sections. */
async function show(sections: readonly object[]): Promise<void> {
  await loadTexts('en')
  Bloc.mainDataManager = { getDailyCheckIns: () => answer } as never
  // The second argument serves fromJson as its "this", which it would lose when passed without its
  // class.
  const drawn = sections.map(LeitnerRootSection.fromJson, LeitnerRootSection)
  // The type is the key, so a test should give each type only once.
  await renderPages({
    '/leitnerRoot': () => drawn.map(section => <LeitnerSliderSectionComponent key={section.type} section={section} />),
  })
}

it('shows without items what needs none, and keeps no place for those that will not come', async () => {
  // One section of each type, all without items and with the type as title, so a heading tells
  // which section it belongs to.
  await show(LeitnerRootType.members.map(type => ({ type, title: type })))
  // Waits for the page, since the headings below are read once and not tried again.
  await expect.element(page.getByRole('heading', { name: 'my_leitners' })).toBeVisible()
  const titles = page
    .getByRole('heading', { level: 2 })
    .elements()
    .map(({ textContent }) => textContent)
  // The check-in view writes its own heading instead of the title sent. The bank button and the
  // review time need no items either, but the frame gives them no heading, so they are not in this
  // list.
  expect(titles).toEqual(['learning_stats', 'my_leitners', 'Your reviews', 'exam'])
})

it('draws a rule only below inner sections that show, and no kind of section twice', () => {
  const read = (json: object) => LeitnerRootSection.fromJson(json)
  // Empty, yet its type is taken, which is enough to keep the inner one out.
  const page = [read({ type: 'leitner_concept', items: [] })]
  const shownOf = (inner: readonly object[]) => sectionsIn(read({ type: 'all_words', items: inner }), page)
  const bank = { type: 'leitner_bank', items: [{ id: 5, name: 'Box 5' }] }
  const taken = { type: 'leitner_concept', items: [{ title: 'A box' }] }
  // The outer section comes last, as it is what draws the rule.
  expect(shownOf([bank, taken]).map(({ type }) => type)).toEqual(['leitner_bank', 'all_words'])
  // With nothing left inside, the outer one goes too, so no rule stands alone.
  expect(shownOf([{ ...bank, items: [] }, taken])).toEqual([])
})

it('opens the boxes of a section as what they are, though they don’t say it', async () => {
  // Two boxes, because a 'my_leitner' section with only one counts as empty. None has a type.
  const leitners = [3, 4].map(id => ({ id, name: `Box ${id}` }))
  await show([
    { type: 'my_leitner', items: { leitners } },
    { type: 'leitner_bank', items: [{ id: 5, name: 'Box 5' }] },
  ])
  await expect.element(page.getByRole('link', { name: 'Box 3' })).toBeVisible()
  const links = page
    .getByRole('link', { name: /^Box/ })
    .elements()
    .map(link => link.getAttribute('href'))
  // The part after /leitnerRoot comes from the type that the section gives its boxes: 'user' for
  // the first two, 'admin' for the last.
  expect(links).toEqual(['/leitnerRoot/userLeitners/3', '/leitnerRoot/userLeitners/4', '/leitnerRoot/tavikLeitners/5'])
})
