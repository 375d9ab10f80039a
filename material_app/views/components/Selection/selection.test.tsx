/*
 * Checks the selection components in a real browser, with true clicks, keys and measured layout.
 * The components hold no value of their own, so each test plays the owner: `Qualities` keeps the
 * choice in state, while the others pass fixed values and watch what is reported.
 */
import { useState } from 'react'
import { expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { CategoryCheckbox } from './CategoryCheckbox.tsx'
import { CheckBoxComponent } from './CheckBoxComponent.tsx'
import { CustomRadioListTile } from './CustomRadioListTile.tsx'
import { CustomSwitch } from './CustomSwitch.tsx'
import { RadioTileGroup } from './RadioTileGroup.tsx'

function Qualities({ onChosen }: { onChosen(quality: string): void }) {
  const [quality, setQuality] = useState<string>()
  // Stores the choice as well as reporting it, since the arrow keys go on from the row that is
  // selected.
  const choose = (quality: string) => {
    setQuality(quality)
    onChosen(quality)
  }
  return (
    <RadioTileGroup label="Quality" groupValue={quality} onChanged={choose}>
      <CustomRadioListTile value="480" title="480p" />
      <CustomRadioListTile value="720" title="720p" enabled={false} />
      <CustomRadioListTile value="1080" title="1080p" />
    </RadioTileGroup>
  )
}

it('chooses one of several by pointer and by arrow keys, and never one that is off', async () => {
  const chosen = vi.fn()
  const screen = await render(<Qualities onChosen={chosen} />)
  await screen.getByText('480p').click()
  // Starts at 480 and has to skip the disabled 720, so 1080 comes next.
  await userEvent.keyboard('{ArrowDown}')
  // Forced, because the click would otherwise wait for the row to become enabled. It must add no
  // third call.
  await screen.getByText('720p').click({ force: true })
  expect(chosen.mock.calls).toEqual([['480'], ['1080']])
})

it('ticks a row that is pressed anywhere', async () => {
  const changed = vi.fn()
  const screen = await render(
    <CheckBoxComponent isChecked={false} onChanged={changed}>
      For travelling
    </CheckBoxComponent>,
  )
  await screen.getByText('For travelling').click()
  expect(changed).toHaveBeenCalledExactlyOnceWith(true)
})

it('cuts off the end of a long name, also where the page runs the other way', async () => {
  const name = 'Phrases that I always forget as soon as somebody asks me'
  const screen = await render(
    <div dir="rtl" style={{ width: 200 }}>
      <CategoryCheckbox isChecked={false} onChanged={() => undefined}>
        {name}
      </CategoryCheckbox>
    </div>,
  )
  // The 7 characters measured are the word "Phrases". The name is English inside a right-to-left
  // page, so if it were laid out in the page's direction, its beginning would be pushed out past
  // the left edge.
  const element = screen.getByText(name).element()
  const firstWord = document.createRange()
  firstWord.setStart(element.firstChild as Text, 0)
  firstWord.setEnd(element.firstChild as Text, 7)
  const [word, row] = [firstWord.getBoundingClientRect(), screen.container.getBoundingClientRect()]
  expect(word.left).toBeGreaterThanOrEqual(row.left)
})

it('leaves the switch where it is until its owner moves it', async () => {
  const toggled = vi.fn()
  const screen = await render(<CustomSwitch value={false} onToggle={toggled} semanticLabel="Captions" />)
  const captions = screen.getByRole('switch', { name: 'Captions' })
  await userEvent.tab()
  // Space asks for true, yet the value passed in is still false, so the switch must stay off until
  // the rerender.
  await userEvent.keyboard(' ')
  expect(toggled).toHaveBeenCalledExactlyOnceWith(true)
  await expect.element(captions).not.toBeChecked()
  await screen.rerender(<CustomSwitch value onToggle={toggled} semanticLabel="Captions" />)
  await expect.element(captions).toBeChecked()
})
