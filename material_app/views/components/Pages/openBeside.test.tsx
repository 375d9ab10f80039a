/*
 * Tests openBeside with three small pages that lead from one to the next. Name leaves 'Mina',
 * Account takes it over as its own result, and Film hands that to a spy, so one value shows
 * whether each answer reached the page that asked. At 1200 pixels the pages open as dialogs and
 * the stack stays on the film; at 400 they are routes of the stack.
 */
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { Button } from 'react-aria-components'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { openBeside } from './openBeside.ts'

class AccountBloc extends Bloc {}
/**
 * On the prototype, since the page makes its blocs itself and the tests never hold one.
 */
const disposed = vi.spyOn(AccountBloc.prototype, 'dispose')
const result = vi.fn()

const Film = () => (
  <main>
    <h1>The night train</h1>
    <Button onPress={() => openBeside('/film/account').then(result)}>Account</Button>
  </main>
)
function Account() {
  const { address, setResult } = usePage()
  usePageBloc(() => new AccountBloc())
  return (
    <main>
      <h1>Account at {address}</h1>
      {/* Away from the button before it, however wide the font is: a second tap there would be dropped. */}
      <Button onPress={() => openBeside(`${address}/name`).then(setResult)} style={{ marginInlineStart: 150 }}>
        Name
      </Button>
    </main>
  )
}
function Name() {
  const { setResult, close } = usePage()
  // The result goes first: in a dialog, openBeside returns what was set by the time it has closed.
  const save = () => {
    setResult('Mina')
    close()
  }
  return (
    <main>
      <h1>Name</h1>
      <Button onPress={save} style={{ marginTop: 200 }}>
        Save
      </Button>
    </main>
  )
}
const pages = { '/film': Film, '/film/account': Account, '/film/account/name': Name }
const heading = (name: string) => page.getByRole('heading', { name, exact: true })
const press = (name: string) => page.getByRole('button', { name }).click()

// Forgets the calls but keeps the spies in place, so each test counts from zero.
beforeEach(() => vi.clearAllMocks())

it('shows pages with blocs of their own in front of a wide one, and closes one at a time', async () => {
  await page.viewport(1200, 800)
  const { stack } = await renderPages(pages)
  await press('Account')
  await expect.element(heading('Account at /film/account')).toBeVisible()
  expect(stack.top.address).toBe('/film')
  await press('Name')
  await press('Save')
  await expect.element(heading('Name')).not.toBeInTheDocument()
  expect(disposed).not.toHaveBeenCalled()

  // Left without an answer this time: openBeside then resolves with undefined, which replaces the
  // 'Mina' that Account held. So Name has to be saved once more before Account closes.
  await press('Name')
  await expect.element(heading('Name')).toBeVisible()
  await stack.back()
  await expect.element(heading('Name')).not.toBeInTheDocument()
  await expect.element(heading('Account at /film/account')).toBeVisible()
  await press('Name')
  await press('Save')
  await expect.element(heading('Name')).not.toBeInTheDocument()
  // The page below has the focus again.
  await expect.element(page.getByRole('button', { name: 'Name' })).toHaveFocus()
  await userEvent.keyboard('{Escape}')
  await vi.waitFor(() => expect(result).toHaveBeenCalledExactlyOnceWith('Mina'))
  // Needs no waiting: openBeside runs the disposals before it resolves, so they are over when the
  // result arrives.
  expect(disposed).toHaveBeenCalledOnce()
  await expect.element(heading('The night train')).toBeVisible()
})

it('gives the focus back to a button beside the page, such as one of the navigation', async () => {
  await page.viewport(1200, 800)
  await renderPages(pages)
  const button = document.body.appendChild(document.createElement('button'))
  button.focus()
  void openBeside('/film/account')
  await expect.element(heading('Account at /film/account')).toBeVisible()
  // On a busy computer the next frame comes late.
  vi.spyOn(window, 'requestAnimationFrame').mockImplementation(draw => Number(setTimeout(draw, 100)))
  await userEvent.keyboard('{Escape}')
  await expect.element(heading('Account at /film/account')).not.toBeInTheDocument()
  await expect.element(button).toHaveFocus()
  // Clearing the mocks before the next test would leave the slow frames in place.
  vi.mocked(requestAnimationFrame).mockRestore()
  button.remove()
})

it('opens a page of its own on phones. One that the user has left closes no other', async () => {
  await page.viewport(400, 800)
  const { stack } = await renderPages(pages)
  await press('Account')
  await expect.poll(() => stack.top.address).toBe('/film/account')
  // Taken now, as the next press puts another page on top.
  const { id } = stack.top
  await press('Name')
  await expect.poll(() => stack.top.address).toBe('/film/account/name')
  // Its answer comes while another page lies over it.
  await stack.closePage(id)
  expect(stack.top.address).toBe('/film/account/name')
  await press('Save')
  await expect.poll(() => stack.top.address).toBe('/film')
  expect(disposed).toHaveBeenCalledOnce()
  // This page has left the stack already: closing it again must not take the film away.
  await stack.closePage(id)
  expect(stack.top.address).toBe('/film')
})
