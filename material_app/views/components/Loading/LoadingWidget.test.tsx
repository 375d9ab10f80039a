/*
 * Checks in a real browser how the base styles treat people who want little motion: moves happen
 * at once, but the spinner keeps going. The preference is emulated through the browser's debugging
 * protocol and outlives a test, so each one registers its reset before setting it.
 */
import { expect, it, onTestFinished } from 'vitest'
import { cdp } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { LoadingWidget } from './LoadingWidget.tsx'
import 'material_app/styles/base.css'

interface Media {
  send(command: 'Emulation.setEmulatedMedia', media: { features: { name: string; value: string }[] }): Promise<void>
}

const preferMotion = (value: '' | 'reduce') =>
  (cdp() as unknown as Media).send('Emulation.setEmulatedMedia', {
    features: [{ name: 'prefers-reduced-motion', value }],
  })

it('puts things in their new place at once where people want little motion', async () => {
  onTestFinished(() => preferMotion(''))
  await preferMotion('reduce')
  const { container } = await render(<div style={{ position: 'absolute', top: 40 }} />)
  const box = container.firstElementChild as HTMLElement
  expect(getComputedStyle(box).top).toBe('40px')
  box.style.top = '400px'
  // Read directly after the change: a running transition would still give a value near 40px.
  expect(getComputedStyle(box).top).toBe('400px')
})

it('still shows that it goes on where people want little motion', async () => {
  onTestFinished(() => preferMotion(''))
  await preferMotion('reduce')
  const { container } = await render(<LoadingWidget />)
  // If there is no animation, `breath` is undefined and the expectation below fails instead of
  // this line throwing.
  const [breath] = container.querySelector('svg')?.getAnimations() ?? []
  expect(breath?.effect?.getComputedTiming()).toMatchObject({ iterations: Number.POSITIVE_INFINITY, duration: 2000 })
})
