/*
 * Types, composes and fills codes into a field of five digits, and checks both what it then holds
 * and which codes were reported as whole. `Code` keeps the value as a page would, so each change
 * goes out through `onChanged` and comes back as `value`.
 */
import { compose } from 'material_app/testing/compose.ts'
import { useState } from 'react'
import { beforeEach, expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { CodeTextField } from './CodeTextField.tsx'

const complete = vi.fn()
// `void` matters: `mockClear` returns the mock, and Vitest would call a function returned from
// `beforeEach` as a clean-up.
beforeEach(() => void complete.mockClear())

function Code() {
  const [code, setCode] = useState('')
  return <CodeTextField length={5} value={code} onChanged={setCode} onCompleted={complete} autoFocus />
}

it('takes digits that a Persian keyboard composes', async () => {
  const screen = await render(<Code />)
  const field = screen.getByRole('textbox')
  await expect.element(field).toHaveFocus()
  await compose('۱۲۳', typed => expect.element(field).toHaveValue(typed))
  await expect.element(field).toHaveValue('123')
  await compose('۴۵')
  await expect.element(field).toHaveValue('12345')
  expect(complete.mock.calls).toEqual([['12345']])
})

it('takes digits however they are written, and a new code after an old one', async () => {
  const screen = await render(<Code />)
  const field = screen.getByRole('textbox')
  await userEvent.keyboard('۱۲a3')
  await expect.element(field).toHaveValue('123')
  // 4 and 5 complete 12345, the 6 begins a new code, and Backspace empties it.
  await userEvent.keyboard('456{Backspace}')
  await expect.element(field).toHaveValue('')
  await userEvent.keyboard('67890')
  // Behind the old 67890 no run has five digits, so 123 and 456 are joined and cut to 12345.
  await field.fill('67890 123-456')
  await expect.element(field).toHaveValue('12345')
  expect(complete.mock.calls).toEqual([['12345'], ['67890'], ['12345']])
})

it('finds the code in the whole message, also behind digits that were typed before', async () => {
  const screen = await render(<Code />)
  await userEvent.keyboard('12')
  const field = screen.getByRole('textbox')
  await field.fill('12کد ورود شما تا ۲ دقیقه: ۳۴۵۶۷\n@tavik.example #34567')
  await expect.element(field).toHaveValue('34567')
  await field.fill('')
  await userEvent.keyboard('34')
  // The typed 34 is taken off first, which leaves 34568. Cut from the front, the digits would give
  // 34345.
  await field.fill('3434568')
  await expect.element(field).toHaveValue('34568')
  expect(complete.mock.calls).toEqual([['34567'], ['34568']])
})
