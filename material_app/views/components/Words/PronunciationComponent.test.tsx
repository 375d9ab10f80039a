import { TTSUtils } from 'shared/platform/speech.ts'
import { expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { PronunciationComponent } from './PronunciationComponent.tsx'

it('becomes a button as soon as the device has an English voice, which falls silent with it', async () => {
  const getVoices = vi.spyOn(speechSynthesis, 'getVoices').mockReturnValue([])
  const speak = vi.spyOn(speechSynthesis, 'speak').mockImplementation(() => undefined)
  const screen = await render(<PronunciationComponent word="weather" pronunciation="/ˈweðə/" />)
  await expect.element(screen.getByText('/ˈweðə/')).toBeVisible()
  expect(screen.getByRole('button').query()).toBeNull()

  getVoices.mockReturnValue([{ lang: 'en-GB' } as SpeechSynthesisVoice])
  // Changing the list of voices tells nobody; this event is what makes the component look again.
  speechSynthesis.dispatchEvent(new Event('voiceschanged'))
  await screen.getByRole('button').click()
  await vi.waitFor(() => expect(speak.mock.lastCall?.[0]).toMatchObject({ text: 'weather', lang: 'en-GB' }))
  // Watched from here on, so that a stop during the earlier press can't pass for the one at
  // unmounting.
  const stop = vi.spyOn(TTSUtils, 'stop')
  await screen.unmount()
  expect(stop).toHaveBeenCalled()
})
