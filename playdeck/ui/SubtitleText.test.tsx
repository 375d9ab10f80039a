import { expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { SubtitleColoring } from '../domain/captions/SubtitleColoring.ts'
import { SubtitleText } from './SubtitleText.tsx'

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
  await userEvent.keyboard('{ArrowRight}')
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}')
  expect(onLetGo).toHaveBeenCalledOnce()

  await userEvent.keyboard('{Tab}{Enter}')
  expect(onSelected).toHaveBeenCalledExactlyOnceWith({ line, from: 1, to: 1 })
  const before = calls()
  sheet.focus()
  screen.getByRole('button', { name: 'night' }).element().focus()
  expect(calls()).toEqual(before)
})
