/*
 * Drives `SubtitleText` in a real browser, by keyboard and by pointer events built by hand, and
 * checks which words are selected, when the line is held and let go, and which line a late tap
 * means. The pointer tests set places and time stamps themselves, so the outcome does not hang on
 * how fast the machine is. The last test measures how the line wraps.
 */
import { useLayoutEffect } from 'react'
import { expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { SubtitleColoring } from '../domain/captions/SubtitleColoring.ts'
import type { SubtitleData } from '../domain/captions/SubtitleData.ts'
import type { WordSelection } from '../domain/captions/wordSelection.ts'
import { SubtitleText } from './SubtitleText.tsx'
import { useLateTaps } from './useLateTaps.ts'

const idle = {
  selection: undefined,
  onHold: () => undefined,
  onLetGo: () => undefined,
  onSelected: () => undefined,
  cssColor: String,
}

// The button before the line and the dialog after it are the two places from which the focus can
// come: the first leads to a hold, the second must not.
it('is held while the keyboard is on one of its words, but not by a focus that comes back from a sheet', async () => {
  const [onHold, onLetGo, onSelected] = [vi.fn(), vi.fn(), vi.fn()]
  const line = { index: 0, start: 0, end: 5, text: 'The night train' }
  const calls = () => [onHold, onLetGo, onSelected].map(call => call.mock.calls.length)
  const screen = await render(
    <>
      <button type="button">Back</button>
      <SubtitleText
        line={line}
        coloring={new SubtitleColoring()}
        selection={undefined}
        onHold={onHold}
        onLetGo={onLetGo}
        onSelected={onSelected}
        cssColor={String}
      />
      <div role="dialog" tabIndex={-1}>
        What it means
      </div>
    </>,
  )
  const sheet = screen.getByRole('dialog').element() as HTMLElement
  screen.getByRole('button', { name: 'Back' }).element().focus()
  await userEvent.keyboard('{Tab}')
  expect(calls()).toEqual([1, 0, 0])
  // Moving on to the next word lets nothing go, because the focus stays within the line. Only
  // Shift and Tab, which lead back to the button, do.
  await userEvent.keyboard('{ArrowRight}')
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}')
  expect(onLetGo).toHaveBeenCalledOnce()

  // The word focused last keeps the tab stop, so Tab returns to "night", which is word 1. Enter
  // also ends the hold by keyboard, so the focus may move on to the sheet without a call of
  // `onLetGo`.
  await userEvent.keyboard('{Tab}{Enter}')
  expect(onSelected).toHaveBeenCalledExactlyOnceWith({ line, from: 1, to: 1 })
  const before = calls()
  sheet.focus()
  screen.getByRole('button', { name: 'night' }).element().focus()
  expect(calls()).toEqual(before)
})

it('selects several words by keyboard, too', async () => {
  const onSelected = vi.fn()
  const line = { index: 0, start: 0, end: 5, text: 'I took the night train' }
  const screen = await render(
    <SubtitleText {...idle} line={line} coloring={new SubtitleColoring()} onSelected={onSelected} />,
  )
  // End goes to word 4, where the first arrow with Shift fixes the start of the run. Two steps
  // back bring the focus to word 2, so the run spans 2 to 4.
  await userEvent.keyboard('{Tab}{End}{Shift>}{ArrowLeft}{ArrowLeft}{/Shift}')
  const selected = screen.getByRole('button', { pressed: true }).elements()
  expect(selected.map(({ textContent }) => textContent)).toEqual(['the', 'night', 'train'])
  // The first Enter clears the run but leaves the focus on word 2; the plain arrow then goes to
  // word 1, which the second Enter selects alone.
  await userEvent.keyboard('{Enter}{ArrowLeft}{Enter}')
  expect(onSelected.mock.calls).toEqual([[{ line, from: 2, to: 4 }], [{ line, from: 1, to: 1 }]])
})

it('lets a phrase begin on the word that was just tapped, but not on one that has slid below the finger', async () => {
  const onSelected = vi.fn()
  const line = { index: 0, start: 0, end: 5, text: 'One summer I took the night train to the sea' }
  const shown = (selection: WordSelection | undefined, shift = 0) => (
    <div style={{ transform: `translateX(${shift}px)` }}>
      <SubtitleText
        {...idle}
        line={line}
        coloring={new SubtitleColoring()}
        selection={selection}
        onSelected={onSelected}
      />
    </div>
  )
  const screen = await render(shown(undefined))
  const placeOf = (name: string) => screen.getByRole('button', { name, exact: true }).element().getBoundingClientRect()
  // Measured once, before anything moves: later presses land on the same spot of the window,
  // whatever word lies there by then.
  const word = placeOf('summer')
  /** From the place where "summer" stood at first. */
  const press = (at: number, across = 0) => {
    for (const [type, x] of [
      ['pointerdown', 0],
      ['pointermove', across],
      ['pointerup', across],
    ] as const) {
      const place = { clientX: word.x + 5 + x, clientY: word.y + 5 }
      const event = new PointerEvent(type, { ...place, pointerId: 1, isPrimary: true, bubbles: true })
      // The time stamp of an event is read-only; a property of its own hides it and lets the test
      // choose the time.
      Object.defineProperty(event, 'timeStamp', { value: at })
      // Sent to the paragraph itself, so only the coordinates tell which word is meant.
      screen.container.querySelector('p')?.dispatchEvent(event)
    }
  }
  press(1000)
  const tapped = { line, from: 1, to: 1 }
  expect(onSelected).toHaveBeenLastCalledWith(tapped)
  // Shifts the line by the distance between the two words, so that "took" now lies where "summer"
  // was tapped.
  await screen.rerender(shown(tapped, placeOf('summer').x - placeOf('took').x))
  // 400 ms after the tap, a finger drawn from here selects nothing: the count of calls stays at
  // one.
  press(1400, 100)
  expect(onSelected).toHaveBeenCalledOnce()
  // 900 ms after the tap the same movement counts, and begins at "took", word 3.
  press(1900, 100)
  expect(onSelected).toHaveBeenLastCalledWith(expect.objectContaining({ from: 3 }))

  await screen.rerender(shown(undefined))
  press(5000)
  await screen.rerender(shown(tapped))
  // Again 400 ms after a tap, but the line has not moved, so the phrase may begin at "summer". The
  // last check makes sure that it holds more than that word.
  press(5400, 100)
  expect(onSelected).toHaveBeenLastCalledWith(expect.objectContaining({ from: 1 }))
  expect(onSelected).not.toHaveBeenLastCalledWith(tapped)
})

interface Change {
  pointerType?: string
  after?: number
  across?: number
  /** The line that comes, if any. */
  index?: number
}

it.each<[string, string, Change]>([
  ['a tap that comes just too late for a line', 'The harbour', {}],
  ['a later one', 'Somebody', { after: 400 }],
  ['a mouse', 'Somebody', { pointerType: 'mouse' }],
  ['a finger drawn over several words', 'Somebody', { across: 150 }],
  ['a tap on a line that the viewer went back to', 'Somebody', { index: 3 }],
  ['a tap that comes just too late where no line follows', 'The harbour', { index: undefined }],
  ['a later one there', 'beside', { index: undefined, after: 400 }],
])('knows which line is meant by %s', async (_, meant, change) => {
  // The spread keeps an explicit `index: undefined`, which means that no line follows. A default
  // in the pattern would turn it back into 5.
  const { pointerType = 'touch', after = 100, across = 0, index } = { index: 5, ...change }
  const lineAt = (index: number, text: string) => ({ index, start: index, end: index + 1, text })
  const harbour = lineAt(4, 'The harbour wakes before the sun')
  const next = index === undefined ? undefined : lineAt(index, 'Somebody carries bread across the square')
  const meanings: string[] = []
  // With index 3 the viewer has gone back, so the line just left, number 4, is not the previous
  // one and none is given.
  const captions = { previousCaptionData: index === 3 ? undefined : harbour, hold: vi.fn(), letGo: vi.fn() }
  let changedAt = 0
  function Lines({ line }: { line: SubtitleData | undefined }) {
    // Slow machines take a while to draw the line anew.
    useLayoutEffect(() => {
      // Taken when the new line is in the document, so `after` counts from then and not from the
      // call of `rerender`.
      changedAt = performance.now()
    }, [line])
    const onSelected = ({ line }: WordSelection) => void meanings.push(line.text)
    const memory = useLateTaps(captions, onSelected)
    const shown = { ...idle, coloring: new SubtitleColoring(), memory, onSelected }
    return (
      // biome-ignore lint/a11y: it only listens
      <div style={{ height: 200 }} onClick={() => meanings.push('beside')}>
        {line && <SubtitleText {...shown} key={line.index} line={line} />}
      </div>
    )
  }
  const screen = await render(<Lines line={harbour} />)
  const { x, y } = screen.getByRole('button', { name: 'harbour' }).element().getBoundingClientRect()
  await screen.rerender(<Lines line={next} />)
  // The place was measured on the old line but is looked up after the change: it hits the new
  // line, or the box around it where no line follows.
  const touched = document.elementFromPoint(x + 5, y + 5)
  for (const [type, moved] of [
    ['pointerdown', 0],
    ['pointermove', across],
    ['pointerup', across],
  ] as const) {
    const place = { clientX: x + 5 + moved, clientY: y + 5 }
    const event = new PointerEvent(type, { ...place, pointerType, pointerId: 1, isPrimary: true, bubbles: true })
    Object.defineProperty(event, 'timeStamp', { value: changedAt + after })
    touched?.dispatchEvent(event)
  }
  const lift = new TouchEvent('touchend', { bubbles: true, cancelable: true })
  // Events made by a script bring no click of their own, so the test sends the one that follows a
  // touch. `dispatchEvent` gives false when a listener has prevented the default, and then the
  // click stays out, as in a browser.
  if (pointerType === 'touch' && touched?.dispatchEvent(lift)) {
    touched.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
  }
  // Exactly one meaning: a tap that selects a word must not count as one beside the line, too.
  expect(meanings).toEqual([expect.stringContaining(meant)])
})

it.each(['What is that? -It is mine', 'Where to -[Mary] Home', 'But who? - Listen to me', 'But he— - Listen to me'])(
  'keeps the dash of a speaker on one row with the words: %s',
  async text => {
    const line = { index: 0, start: 0, end: 1, text }
    const screen = await render(<SubtitleText {...idle} line={line} coloring={new SubtitleColoring()} />)
    // The gap after a word is the span next to it; the one sought holds a space followed by the
    // dash.
    const gap = [...screen.container.querySelectorAll('[data-at] + span')].find(({ textContent }) =>
      textContent.includes(' -'),
    )
    const marks = gap?.firstChild as Text
    const dash = document.createRange()
    // A range around the single character measures the dash alone, not the whole gap, which may be
    // spread over two rows.
    dash.setStart(marks, marks.data.indexOf('-'))
    dash.setEnd(marks, marks.data.indexOf('-') + 1)
    const next = gap?.parentElement?.nextElementSibling?.querySelector('[data-at]') as Element
    // Goes through the widths pixel by pixel, so that the row breaks at many different places,
    // also right around the dash.
    for (let width = 80; width < 300; width++) {
      screen.container.style.width = `${width}px`
      const [first, second] = [dash, next].map(part => part.getBoundingClientRect().bottom)
      // Lower edges less than 10 px apart count as the same row; the message names the width that
      // failed.
      expect(Math.abs(Number(first) - Number(second)), `${width}px`).toBeLessThan(10)
    }
  },
)
