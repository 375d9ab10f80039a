import { renderPages } from 'material_app/testing/renderPages.tsx'
import { expect, it } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { TabbedPage, useShowTab } from './TabbedPage.tsx'

function Stages() {
  const showTab = useShowTab()
  return (
    <button type="button" onClick={() => showTab('friends')}>
      22 friends
    </button>
  )
}

const Rewards = () => (
  <TabbedPage
    title="Rewards"
    tabs={{ stages: { label: 'Stages', content: <Stages /> }, friends: { label: 'Friends', content: 'Babak' } }}
    first="stages"
  />
)

it('takes the keyboard along when the content of a tab leads to another one', async () => {
  await renderPages({ '/rewards': Rewards })
  page.getByRole('button', { name: '22 friends' }).element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByText('Babak')).toBeVisible()
  await expect.element(page.getByRole('tab', { name: 'Friends' })).toHaveFocus()
  await userEvent.keyboard('{ArrowLeft}')
  await expect.element(page.getByRole('button', { name: '22 friends' })).toBeVisible()
})
