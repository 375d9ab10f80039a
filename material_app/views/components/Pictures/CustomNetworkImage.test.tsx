/*
 * Checks in a real browser how pictures keep their place, fall back to a placeholder and are tried
 * again. Most cases count the calls of onSettled or look for img elements, since a failed picture
 * has none and each new attempt makes a fresh one. Blob addresses serve as pictures that load, and
 * an unknown blob or a local address as ones that fail. Where waiting times matter, only the
 * timeouts are faked.
 */
import { UserBloc } from 'material_app/blocs/account/UserBloc.ts'
import { installTestBlocs } from 'material_app/testing/installTestBlocs.ts'
import { Activity } from 'react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { CustomNetworkImage } from './CustomNetworkImage.tsx'
import { isValidHttpUrl } from './isValidHttpUrl.ts'
import { NetworkPicture } from './NetworkPicture.tsx'
import { UserAvatar } from './UserAvatar.tsx'

const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><rect width="8" height="8"/></svg>'
const picture = URL.createObjectURL(new Blob([drawing], { type: 'image/svg+xml' }))
// Only addresses of the web are loaded: the browser's own stand in for them here.
vi.mock('./isValidHttpUrl.ts', async original => {
  const { isValidHttpUrl } = await original<{ isValidHttpUrl: (url?: string) => boolean }>()
  // Anything but a blob address still goes to the real check, which the table of addresses below
  // relies on.
  return { isValidHttpUrl: (url?: string) => url?.startsWith('blob:') || isValidHttpUrl(url) }
})

/**
 * The given props come last and so replace the defaults. The fixed width of 160 makes the expected
 * heights computable.
 */
const show = (props: Partial<Parameters<typeof CustomNetworkImage>[0]>) =>
  render(
    <div data-testid="place" style={{ width: 160 }}>
      <CustomNetworkImage url={picture} ratioType="horizontal" placeholderText="Film" {...props} />
    </div>,
  )

it('has its place before the picture is there, and gives the placeholder’s up to it', async () => {
  const screen = await show({})
  const place = screen.getByTestId('place').element()
  // 160 wide at 16:9 is 90 high, both before and after the picture has come.
  expect(place.clientHeight).toBe(90)
  await vi.waitFor(() => expect(screen.getByText('Film').query()).toBeNull())
  expect(place.clientHeight).toBe(90)
})

it('keeps the placeholder for a picture that can’t be loaded, and tries a new address', async () => {
  const screen = await show({ url: 'blob:nothing', isStacked: true })
  await vi.waitFor(() => expect(screen.container.querySelector('img')).toBeNull())
  await expect.element(screen.getByText('Film')).toBeVisible()
  await screen.rerender(<CustomNetworkImage url={picture} ratioType="horizontal" placeholderText="Film" />)
  await vi.waitFor(() => expect(screen.getByText('Film').query()).toBeNull())
})

it('always has the placeholder when there is no picture at all', async () => {
  // Turning the placeholder off counts only beside a valid address: CustomNetworkImage draws it
  // whenever the address fails the check.
  const screen = await show({ url: '', showPlaceholder: false })
  await expect.element(screen.getByText('Film')).toBeVisible()
})

it('has an icon for a user whose picture can’t be loaded', async () => {
  // Replaced on the prototype, so the bloc made in the next line has this address as well. As a
  // blob address it passes the check, which leads PersonAvatar to NetworkPicture and its icon
  // instead of a preset face.
  vi.spyOn(UserBloc.prototype, 'avatarUrl', 'get').mockReturnValue('blob:nothing')
  installTestBlocs({ user: new UserBloc() })
  const { container } = await render(<UserAvatar radius={20} />)
  await vi.waitFor(() => expect(container.querySelector('img')).toBeNull())
  expect(container.querySelector('svg')).toBeVisible()
})

it.each([
  ['http://pictures.example.org/1.webp', true],
  ['https://pictures.example.org/1.webp', true],
  ['ftp://pictures.example.org/1.webp', false],
  ['/media/1.webp', false],
  ['javascript:alert(1)', false],
  ['', false],
  [undefined, false],
])('loads %s: %s', (url, isValid) => {
  expect(isValidHttpUrl(url)).toBe(isValid)
})

it('is as high as it was asked to be with cards behind it', async () => {
  // The stacked cards take 8 of the 98 pixels, so the width is (98 - 8) * 16 / 9 = 160.
  const screen = await show({ height: 98, isStacked: true })
  expect(screen.getByTestId('place').element().clientHeight).toBe(98)
  expect(screen.container.querySelectorAll('img')).toHaveLength(1)
})

it('tries again by itself, when there is a connection again, and when its page or tab shows again', async () => {
  // performance.now stays real, because the attempts are compared by the time at which they began
  // or failed.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const settled = vi.fn()
  const shown = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <NetworkPicture url="http://localhost:1/film.webp" onSettled={settled} />
    </Activity>
  )
  const { rerender } = await render(shown('visible'))
  await vi.waitFor(() => expect(settled).toHaveBeenCalledTimes(1))
  dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(settled).toHaveBeenCalledTimes(2))
  // Hiding an Activity cleans up the effects but keeps the state. Showing it runs them again, and
  // the first of them tries a failed picture at once.
  await rerender(shown('hidden'))
  await rerender(shown('visible'))
  await vi.waitFor(() => expect(settled).toHaveBeenCalledTimes(3))
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect(settled).toHaveBeenCalledTimes(4))
  // Three attempts have followed the first, so the rest is now 10,000 * 2 ** 3 = 80,000
  // milliseconds. The one after it would be 160,000, so this step brings exactly one more attempt.
  vi.advanceTimersByTime(100_000)
  await vi.waitFor(() => expect(settled).toHaveBeenCalledTimes(5))
})

it('tries again as soon as another picture has come after all', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const settled = vi.fn()
  const lost = <NetworkPicture key="lost" url="http://localhost:1/film.webp" onSettled={settled} />
  const { container, rerender } = await render([lost])
  await vi.waitFor(() => expect(settled).toHaveBeenCalledTimes(1))
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect(settled).toHaveBeenCalledTimes(2))

  // It would now wait for 20 seconds, the next one for 10.
  await rerender([lost, <NetworkPicture key="next" url={picture} />])
  // The lost picture has no img now, so this finds the next one. It has to fail first: only a
  // picture that comes at a repeated attempt tells the others.
  container.querySelector('img')?.dispatchEvent(new Event('error'))
  await vi.waitFor(() => expect(container.querySelector('img')).toBeNull())
  vi.advanceTimersByTime(10_000)
  // About 10 of the lost picture's 20 seconds are still left, so its third result comes from the
  // other's success and not from its own timer.
  await vi.waitFor(() => expect(settled).toHaveBeenCalledTimes(3), 2000)
})

it('does not try a missing picture again for each of those that were tried with it and have come', async () => {
  // The browser loads nothing that is hidden: how each attempt ends is up to this test.
  const { container } = await render(
    <div hidden>
      {['missing', 'film', 'series'].map(name => (
        <NetworkPicture key={name} url={`http://localhost:1/${name}.webp`} placeholder={<hr />} />
      ))}
    </div>,
  )
  // Asked anew each time, as every attempt replaces the img element.
  const images = () => [...container.querySelectorAll('img')]
  for (const image of images()) image.dispatchEvent(new Event('error'))
  await vi.waitFor(() => expect(images()).toHaveLength(0))
  dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(images()).toHaveLength(3))
  const [missing, ...others] = images()
  // It fails after the attempts of the other two began. When they load, they pass on that earlier
  // beginning, and tryAgain leaves alone whatever failed later than that.
  missing?.dispatchEvent(new Event('error'))
  await vi.waitFor(() => expect(images()).toHaveLength(2))
  for (const image of others) image.dispatchEvent(new Event('load'))
  // The one hr left is the placeholder of the missing picture.
  await vi.waitFor(() => expect(container.querySelectorAll('hr')).toHaveLength(1))
  // The same two elements as before: no new img has been made for the missing one.
  expect(images()).toEqual(others)
})

it('leaves the line to other pages while its own is hidden, and begins anew only if it had not come', async () => {
  const settled = vi.fn()
  const shown = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <NetworkPicture url={picture} onSettled={settled} />
    </Activity>
  )
  const { container, rerender } = await render(shown('visible'))
  const image = container.querySelector('img')
  await vi.waitFor(() => expect(settled).toHaveBeenCalled())
  await rerender(shown('hidden'))
  // A complete picture keeps its address when its page is hidden.
  expect(image?.src).toBe(picture)
  await rerender(shown('visible'))

  // Makes the loaded picture look unfinished, so that hiding the page takes its src away and
  // showing it sets it again.
  const completeness = vi.spyOn(HTMLImageElement.prototype, 'complete', 'get').mockReturnValue(false)
  await rerender(shown('hidden'))
  expect(image?.hasAttribute('src')).toBe(false)
  // From here on only a call after the page shows again counts.
  settled.mockClear()
  await rerender(shown('visible'))
  completeness.mockRestore()
  await vi.waitFor(() => expect(settled).toHaveBeenCalled())
  // The element is still the first one, as Activity keeps the DOM, and it has loaded anew.
  expect(image?.naturalWidth).toBeGreaterThan(0)
})
