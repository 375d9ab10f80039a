import { expect, it } from 'vitest'
import { FileStream } from './FileStream.ts'

it.each([
  ['fa en', 'en'],
  ['fa de', 'fa'],
])('of the sounds %s, the first of which is on, plays %s', (languages, heard) => {
  const video = document.createElement('video')
  const audioTracks = languages.split(' ').map((language, i) => ({ language, label: '', enabled: !i }))
  Object.assign(video, { audioTracks })
  const ignore = () => undefined
  new FileStream(video, {
    address: '',
    position: 0,
    quality: '',
    onQualities: ignore,
    onTrouble: ignore,
    onEnd: ignore,
  })
  video.dispatchEvent(new Event('loadedmetadata'))
  expect(audioTracks.filter(({ enabled }) => enabled).map(({ language }) => language)).toEqual([heard])
})
