/*
 * Checks where the keyboard focus goes when the focused button disappears, is disabled or moves to
 * another place in the page. Small stateful components make their own buttons do this on a press,
 * so each test needs only Enter and a look at the focus.
 */
import { useState } from 'react'
import { expect, it } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { Pressable } from './Pressable.tsx'

/** Each press takes the button away, or switches it off. */
function Tiles({ how }: { how: 'vanish' | 'off' }) {
  // The labels pressed so far; they are never removed, so a tile that went stays gone.
  const [pressed, setPressed] = useState<readonly string[]>([])
  return (
    <main>
      {['one', 'two', 'three'].map(tile =>
        how === 'vanish' && pressed.includes(tile) ? null : (
          <Pressable key={tile} enabled={!pressed.includes(tile)} onPress={() => setPressed([...pressed, tile])}>
            {tile}
          </Pressable>
        ),
      )}
    </main>
  )
}

it.each(['vanish', 'off'] as const)('hands the focus on when what was pressed goes: %s', async how => {
  const screen = await render(<Tiles how={how} />)
  const tile = (name: string) => screen.getByRole('button', { name })
  tile('two').element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(tile('three')).toHaveFocus()
  // Now 'three' goes as well. Nothing follows it and 'two' went before, so the focus turns back to
  // 'one'.
  await userEvent.keyboard('{Enter}')
  await expect.element(tile('one')).toHaveFocus()
})

/**
 * The toggle changes its parent, so React removes one button and creates another. The shared
 * `name` ties the two together, as their labels differ; 'Play' stands between them as the wrong
 * neighbour to land on.
 */
function Layouts() {
  const [isWide, setWide] = useState(false)
  const toggle = (
    <Pressable name="toggle" onPress={() => setWide(!isWide)}>
      {isWide ? 'Leave' : 'Enter'}
    </Pressable>
  )
  return (
    <main>
      <div>{!isWide && toggle}</div>
      <Pressable onPress={() => undefined}>Play</Pressable>
      <div>{isWide && toggle}</div>
    </main>
  )
}

it('stays on a button that has another place in each layout', async () => {
  const screen = await render(<Layouts />)
  screen.getByRole('button', { name: 'Enter' }).element().focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByRole('button', { name: 'Leave' })).toHaveFocus()
})
