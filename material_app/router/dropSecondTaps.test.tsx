import { Button } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { centreOf, finger } from '../testing/finger.ts'
import { renderPages } from '../testing/renderPages.tsx'
import { pageStack, pushRoute } from './navigation.ts'

const play = vi.fn()
const back = () => void pageStack().back()

/** Each page has its button at the same place. */
const pages = {
  '/home': () => <Button onPress={() => void pushRoute('/home/film')}>The night train</Button>,
  '/home/film': () => <Button onPress={play}>Play</Button>,
  '/home/film/comments': () => <Button onPress={back}>Back from the comments</Button>,
  '/home/film/comments/7': () => <Button onPress={back}>Back from the answers</Button>,
}

const tapTwice = async (name: string) => {
  const button = page.getByRole('button', { name })
  await expect.element(button).toBeVisible()
  await finger.doubleTap(centreOf(button.element()))
  await new Promise(resolve => setTimeout(resolve, 300))
}

it('presses nothing on a page that the first tap has opened, and goes two steps back with two taps', async () => {
  const { stack } = await renderPages(pages)
  await tapTwice('The night train')
  expect(stack.top.address).toBe('/home/film')
  expect(play).not.toHaveBeenCalled()

  stack.open('/home/film/comments')
  stack.open('/home/film/comments/7')
  await tapTwice('Back from the answers')
  expect(stack.top.address).toBe('/home/film')
})
