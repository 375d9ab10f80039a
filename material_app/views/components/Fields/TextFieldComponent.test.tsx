/*
 * Tries the text field in a real browser, with real focus, keys and presses. It covers when a
 * validator's message appears and goes, when a typed text is reported, how an IBAN is grouped, how
 * the field acts in a form, which way its text runs and how large it gets. Most tests let the
 * field keep its own text; `IbanOwner` stands for a parent that keeps it.
 */
import { compose } from 'material_app/testing/compose.ts'
import { type FormEvent, useState } from 'react'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { TextFieldComponent } from './TextFieldComponent.tsx'

/**
 * Blanks at the ends don't count: `ab ` is still too short. Undefined means that the text is fine.
 */
const atLeastThree = (text: string) => (text.trim().length < 3 ? 'Too short' : undefined)

it('complains on leaving the field and is quiet again with the next key', async () => {
  const screen = await render(<TextFieldComponent label="Name" validators={[atLeastThree]} />)
  const field = screen.getByRole('textbox', { name: 'Name' })
  await field.fill('ab')
  // The text is already wrong here, but the user is still in the field.
  expect(screen.getByText('Too short').query()).toBeNull()
  await expect.element(field).toHaveAttribute('aria-invalid', 'false')
  await userEvent.tab()
  await expect.element(field).toHaveAccessibleDescription('Too short')
  await expect.element(field).toHaveAttribute('aria-invalid', 'true')
  await userEvent.type(field, 'c')
  expect(screen.getByText('Too short').query()).toBeNull()
})

// The low button lies right under the field. If the message pushed it down as soon as the press
// took the focus away, the release would miss it and no click would come.
it('leaves what is pressed next to it in its place', async () => {
  const press = vi.fn()
  const screen = await render(
    <>
      <TextFieldComponent label="Name" validators={[atLeastThree]} />
      <button type="button" onClick={press} style={{ display: 'block', height: 12 }}>
        Close
      </button>
    </>,
  )
  await screen.getByRole('textbox').click()
  await screen.getByRole('button').click()
  expect(press).toHaveBeenCalledOnce()
  await expect.element(screen.getByText('Too short')).toBeVisible()
})

it('complains at Enter, and takes what is typed next', async () => {
  const screen = await render(<TextFieldComponent label="Name" validators={[atLeastThree]} />)
  await screen.getByRole('textbox').click()
  await userEvent.keyboard('ab{Enter}')
  await expect.element(screen.getByRole('alert')).toHaveTextContent('Too short')
  // Who is in the field has heard it by now.
  const field = screen.getByRole('textbox')
  // The alert has just been read out, so the message isn't attached as a description too. It is
  // once the user leaves and comes back.
  await expect.element(field).not.toHaveAccessibleDescription()
  await userEvent.tab()
  await userEvent.tab({ shift: true })
  await expect.element(field).toHaveAccessibleDescription('Too short')
  // Coming in with Tab selects the whole text, so without End the `c` would replace `ab`.
  await userEvent.keyboard('{End}c')
  await expect.element(field).toHaveValue('abc')
})

describe('what is reported a moment after the last key', () => {
  // Other timers stay real, as the browser commands need time to pass while the debounce stands
  // still.
  beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }))
  afterEach(() => void vi.useRealTimers())

  it('waits for a pause, but not on leaving', async () => {
    const report = vi.fn()
    const screen = await render(<TextFieldComponent label="Search" onDebouncedChanged={report} />)
    const field = screen.getByRole('textbox')
    await userEvent.type(field, 'ca')
    vi.advanceTimersByTime(300)
    // This key comes 300 ms after the last and starts the wait again: 499 ms later there is still
    // no report, one more brings `cat`, and `ca` is never reported.
    await userEvent.type(field, 't')
    vi.advanceTimersByTime(499)
    expect(report).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1)
    expect(report.mock.calls).toEqual([['cat']])
    await userEvent.type(field, 's')
    await userEvent.tab()
    // The clock hasn't moved since the `s`, so this report comes from leaving the field.
    expect(report).toHaveBeenLastCalledWith('cats')
  })
})

/**
 * Keeps the IBAN as bare digits, without `IR` or spaces: `120560` is shown as `IR12 0560`.
 */
function IbanOwner() {
  const [iban, setIban] = useState('120560')
  return <TextFieldComponent label="IBAN" isIban value={iban} onChanged={setIban} />
}

describe('an IBAN', () => {
  it('is grouped while it is typed, and can be deleted again', async () => {
    const report = vi.fn()
    const screen = await render(
      <div dir="rtl">
        <TextFieldComponent label="IBAN" isIban onDebouncedChanged={report} />
      </div>,
    )
    const field = screen.getByRole('textbox')
    await field.click()
    await expect.element(field).toHaveValue('IR ')
    // The typed `ir` doesn't double the prefix that focus has put there, the dash is dropped and
    // Persian digits turn into Latin ones. What is reported is the digits alone.
    await userEvent.keyboard('ir12-۳۴۵۶ 78')
    await expect.element(field).toHaveValue('IR12 3456 78')
    await vi.waitFor(() => expect(report).toHaveBeenCalledWith('12345678'))
    // `IR12 3456 78` has twelve characters, so ten presses leave `IR`. A space that was put back
    // after its deletion would stop them halfway.
    await userEvent.keyboard('{Backspace>10/}')
    await expect.element(field).toHaveValue('IR')
  })

  it('is left alone while a keyboard composes it', async () => {
    const screen = await render(<IbanOwner />)
    const field = screen.getByRole('textbox')
    await field.click()
    await userEvent.keyboard('{End}')
    // Regrouping in the middle of a composition would disturb the keyboard, so the word stands as
    // composed until it ends. Then its digits are turned and grouped.
    await compose('۱۲۳', word => expect.element(field).toHaveValue(`IR12 0560${word}`))
    await expect.element(field).toHaveValue('IR12 0560 123')
    // The caret goes between 1 and 2, the 1 is deleted and the 4 takes its place. If regrouping
    // sent the caret to the end, the result would be 234.
    await userEvent.keyboard('{ArrowLeft>2/}{Backspace}4')
    await expect.element(field).toHaveValue('IR12 0560 423')
  })

  it('can be kept by its owner', async () => {
    const screen = await render(<IbanOwner />)
    const field = screen.getByRole('textbox')
    await expect.element(field).toHaveValue('IR12 0560')
    await userEvent.type(field, '1')
    await expect.element(field).toHaveValue('IR12 0560 1')
  })
})

it('holds a form back until its text is right, and sends it with Enter', async () => {
  // Preventing the default keeps the browser from leaving the test page when the form is sent.
  const send = vi.fn((event: FormEvent) => event.preventDefault())
  const screen = await render(
    <form onSubmit={send}>
      <TextFieldComponent label="Name" validators={[atLeastThree]} />
      <button type="submit">Send</button>
    </form>,
  )
  const field = screen.getByRole('textbox')
  // The empty text fails the validator, so the form isn't sent and the focus goes to the field,
  // where the typing below lands.
  await screen.getByRole('button').click()
  await expect.element(screen.getByText('Too short')).toBeVisible()
  await expect.element(field).toHaveFocus()
  expect(send).not.toHaveBeenCalled()
  await userEvent.keyboard('Sara{Enter}')
  expect(send).toHaveBeenCalledOnce()
  await expect.element(field).toHaveFocus()
})

it('keeps the signs around a text at their ends in a Persian page', async () => {
  const screen = await render(
    <div dir="rtl">
      <TextFieldComponent label="Number" keyboardType="phone" defaultValue="+98912" />
      <TextFieldComponent label="Name" />
      <TextFieldComponent label="English" defaultValue="Who is it?" />
      <TextFieldComponent label="Persian" defaultValue="IELTS واژه‌های من!" />
    </div>,
  )
  const directions = screen
    .getByRole('textbox')
    .elements()
    .map(field => getComputedStyle(field).direction)
  // The number runs left to right although it has no letters, and the empty field follows the
  // page. The last text is Persian despite its Latin first word, so the first letter alone can't
  // decide.
  expect(directions).toEqual(['ltr', 'rtl', 'ltr', 'rtl'])
})

it('goes on behind a number of a Persian page after a press beside it, and before it after one on its first digit', async () => {
  const screen = await render(
    <div dir="rtl" style={{ width: 300 }}>
      <TextFieldComponent label="Number" keyboardType="phone" defaultValue="912" />
    </div>,
  )
  const field = screen.getByRole('textbox')
  const { width, height } = field.element().getBoundingClientRect()
  // The short number stands at the right end, so the middle of the field is left of it. There a
  // browser would put the caret before the 9 and give `3912`.
  await field.click({ position: { x: width / 2, y: height / 2 } })
  await userEvent.keyboard('3')
  await expect.element(field).toHaveValue('9123')
  const number = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D
  number.font = getComputedStyle(field.element()).font
  // Measures the number in the field's own font to find its left edge. Stopping 5 px short of the
  // right border puts the press on the 9, so the `0` goes before it.
  await field.click({ position: { x: width - number.measureText('9123').width - 5, y: height / 2 } })
  await userEvent.keyboard('0')
  await expect.element(field).toHaveValue('09123')
})

it('leads to the next field when its action says so', async () => {
  const screen = await render(
    <form>
      <TextFieldComponent label="First" textInputAction="next" />
      <TextFieldComponent label="Second" />
    </form>,
  )
  await screen.getByLabelText('First').fill('Sara')
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByLabelText('Second')).toHaveFocus()
})

it('is one button while a picker stands for the keyboard', async () => {
  const open = vi.fn()
  // With `onOverlayTap` there is no text box to type in. Enter and a click each open the picker
  // once, and the button is named after the label and the value.
  const screen = await render(<TextFieldComponent label="Birth date" defaultValue="1375" onOverlayTap={open} />)
  await userEvent.tab()
  await userEvent.keyboard('{Enter}')
  await screen.getByRole('button', { name: 'Birth date 1375' }).click()
  expect(open).toHaveBeenCalledTimes(2)
  expect(screen.getByRole('textbox').query()).toBeNull()
})

it('is as high as its text where the browser does not see to that', async () => {
  // Answers no to every question about CSS support before the field is rendered, so that it has to
  // set its height itself.
  const supports = vi.spyOn(CSS, 'supports').mockReturnValue(false)
  const screen = await render(<TextFieldComponent hint="Comment" maxLines={4} />)
  const field = screen.getByRole('textbox')
  const height = () => field.element().clientHeight
  const empty = height()
  await field.fill('one\ntwo\nthree')
  expect(height()).toBeGreaterThan(empty)
  await field.fill('')
  // Back to exactly the first height: one that could only grow would fail here.
  expect(height()).toBe(empty)
  // Nothing else in these tests restores spies, so the next one would still get the false answer.
  supports.mockRestore()
})

it('keeps its width under a long text', async () => {
  const screen = await render(<TextFieldComponent label="Search" />)
  const field = screen.getByRole('textbox')
  const width = field.element().clientWidth
  // 640 characters on one line, far more than fit.
  await field.fill('A young man travels to the sea. '.repeat(20))
  expect(field.element().clientWidth).toBe(width)
})
