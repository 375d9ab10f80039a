/*
 * Renders small pages and taps their controls twice with a simulated finger, to see when
 * `dropSecondTaps` lets the second tap through. `tapTwice` finds a control by its text and taps
 * its centre. What came of it is then read from the stack's address, from the `play` mock or from
 * the buttons themselves. Each page stands for one way in which the first tap changes what lies
 * under the finger.
 */
import { useState } from 'react'
import { Button, Checkbox, ToggleButton } from 'react-aria-components'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { centreOf, finger } from '../testing/finger.ts'
import { renderPages } from '../testing/renderPages.tsx'
import { backArrow } from './dropSecondTaps.ts'
import { pageStack, pushRoute } from './navigation.ts'
import { usePage } from './PageHost.tsx'

/**
 * One mock for all tests here. Only the notices test presses it on purpose, after the tests that
 * expect no call, so its "once" also counts anything pressed earlier unless mocks are reset
 * between tests.
 */
const play = vi.fn()
const back = () => void pageStack().back()

/** Its result stands on the same page. */
function Exam() {
  const { id } = usePage()
  // The button reads "Close" before and after, so its text can't tell that the first tap has
  // worked. The page's new address does, through `shownBy`.
  const close = () => {
    const isOver = pageStack().top.address.includes('result')
    void (isOver ? pageStack().back() : pageStack().keepExtra(id, undefined, '/home/exam?result=true'))
  }
  return <Button onPress={close}>Close</Button>
}

/** What is taken away leaves its place to the next. */
function Words() {
  const [words, setWords] = useState(['umbrella', 'train', 'summer'])
  // The word is the key, so a removed button leaves the page and the next one moves up to its
  // place: after "umbrella" goes, the same point hits "Remove train".
  return words.map(word => (
    <Button key={word} style={{ display: 'block' }} onPress={() => setWords(words.filter(each => each !== word))}>
      {`Remove ${word}`}
    </Button>
  ))
}

/** What is taken away is still there while the next slides over it. */
function Notices() {
  // Folding keeps the pressed button mounted with the same text. Only looking up what lies at the
  // tapped point shows that "Watch" has moved there.
  const [isFolding, setFolding] = useState(false)
  return (
    <>
      <div style={{ height: isFolding ? 0 : undefined, overflow: 'clip' }}>
        <Button onPress={() => setFolding(true)}>No, thanks</Button>
      </div>
      <Button onPress={play}>Watch</Button>
    </>
  )
}

function Player() {
  // The same button stays at the same place and only its text changes, which `faceOf` compares. A
  // second press would set `isAdded` back to true.
  const [isAdded, setAdded] = useState(true)
  return <Button onPress={() => setAdded(!isAdded)}>{isAdded ? 'Take out of the player' : 'Add to the player'}</Button>
}

function Goals() {
  // `isChosen` shows up as `aria-pressed`, and the checkbox keeps its own state in an input inside
  // its label. `faceOf` reads both.
  const [isChosen, setChosen] = useState(false)
  return (
    <>
      <ToggleButton isSelected={isChosen} onChange={setChosen} style={{ display: 'block' }}>
        For travelling
      </ToggleButton>
      <Checkbox>Remind me</Checkbox>
    </>
  )
}

/** Each page has its button at the same place. */
const pages = {
  '/home': () => <Button onPress={() => void pushRoute('/home/film')}>The night train</Button>,
  '/home/film': () => <Button onPress={play}>Play</Button>,
  '/home/film/comments': () => (
    <Button name={backArrow} onPress={back}>
      Back from the comments
    </Button>
  ),
  '/home/film/comments/7': () => (
    <Button name={backArrow} onPress={back}>
      Back from the answers
    </Button>
  ),
  '/home/exam': Exam,
  '/home/words': Words,
  '/home/notices': Notices,
  '/home/player': Player,
  '/home/goals': Goals,
}

/**
 * The 400 ms at the end are longer than the 350 ms of a double tap, so the next `tapTwice` begins
 * with a first tap again, even on the same button.
 */
const tapTwice = async (name: string) => {
  const control = page.getByText(name)
  await expect.element(control).toBeVisible()
  await finger.doubleTap(centreOf(control.element()))
  await new Promise(resolve => setTimeout(resolve, 400))
}

it('presses nothing on a page that the first tap has opened, and goes two steps back with two taps', async () => {
  const { stack } = await renderPages(pages)
  await tapTwice('The night train')
  await expect.poll(() => stack.top.address).toBe('/home/film')
  expect(play).not.toHaveBeenCalled()

  // Opened through the stack and not by a tap, so that the only presses are the two that follow.
  // The first leads to the comments, the second from there to the film, since both hit a back
  // arrow.
  stack.open('/home/film/comments')
  await expect.element(page.getByRole('button', { name: 'Back from the comments' })).toBeVisible()
  stack.open('/home/film/comments/7')
  await tapTwice('Back from the answers')
  await expect.poll(() => stack.top.address).toBe('/home/film')
})

it('closes one thing with two taps, also where another one then stands on the same page', async () => {
  const { stack } = await renderPages(pages)
  stack.open('/home/film')
  stack.open('/home/exam')
  await tapTwice('Close')
  // Had both taps counted, the second would have closed the result too, and the stack would
  // already be at the film.
  await expect.poll(() => stack.top.address).toBe('/home/exam?result=true')
  await tapTwice('Close')
  await expect.poll(() => stack.top.address).toBe('/home/film')
  expect(play).not.toHaveBeenCalled()
})

it('takes away one thing with two taps, not the one that then lies there', async () => {
  const { stack } = await renderPages(pages)
  stack.open('/home/words')
  await tapTwice('Remove umbrella')
  const left = () =>
    page
      .getByRole('button')
      .elements()
      .map(button => button.textContent)
  await expect.poll(left).toEqual(['Remove train', 'Remove summer'])
})

it('presses nothing that slides under the finger', async () => {
  const { stack } = await renderPages(pages)
  stack.open('/home/notices')
  await tapTwice('No, thanks')
  expect(play).not.toHaveBeenCalled()
  // A single click later on still works: the button was only guarded against the second tap.
  await page.getByRole('button', { name: 'Watch' }).click()
  expect(play).toHaveBeenCalledOnce()
})

it('does one thing with two taps, not what the button offers after it', async () => {
  const { stack } = await renderPages(pages)
  stack.open('/home/player')
  await tapTwice('Take out of the player')
  await expect.element(page.getByRole('button', { name: 'Add to the player' })).toBeVisible()
})

it('chooses with two taps as with one', async () => {
  const { stack } = await renderPages(pages)
  stack.open('/home/goals')
  await tapTwice('For travelling')
  // Two presses that both counted would leave it unchosen, as it was at the start.
  await expect.element(page.getByRole('button', { name: 'For travelling' })).toHaveAttribute('aria-pressed', 'true')
  await tapTwice('Remind me')
  await expect.element(page.getByRole('checkbox', { name: 'Remind me' })).toBeChecked()
})
