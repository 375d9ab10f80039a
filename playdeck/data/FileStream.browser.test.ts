/*
 * Runs FileStream on real video elements in a browser. One test lends the element a list of sounds
 * and fires loadedmetadata by hand, the other lets a missing file fail by itself.
 */
import { expect, it } from 'vitest'
import type { PlaybackTrouble } from '../domain/nextStep.ts'
import { FileStream } from './FileStream.ts'

const ignore = () => undefined
const options = { address: '', position: 0, quality: '', onQualities: ignore, onTrouble: ignore, onEnd: ignore }

it.each([
  ['fa en', 'en'],
  ['fa de', 'fa'],
])('of the sounds %s, the first of which is on, plays %s', (languages, heard) => {
  const video = document.createElement('video')
  // Only the first sound is on (!i is true for 0 alone): in 'fa en' the choice has to move to en,
  // in 'fa de' it stays on fa.
  const audioTracks = languages.split(' ').map((language, i) => ({ language, label: '', enabled: !i }))
  Object.assign(video, { audioTracks })
  new FileStream(video, options)
  video.dispatchEvent(new Event('loadedmetadata'))
  expect(audioTracks.filter(({ enabled }) => enabled).map(({ language }) => language)).toEqual([heard])
})

it('takes a file that does not come for trouble of the line, which may pass', async () => {
  const trouble = await new Promise<PlaybackTrouble>(onTrouble => {
    new FileStream(document.createElement('video'), { ...options, address: '/nowhere.mp4', onTrouble })
  })
  expect(trouble.kind).toBe('network')
})
