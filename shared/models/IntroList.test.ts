/*
 * Uses a translator that returns its key, so the third slide shows which text and picture it asks
 * for.
 */
import { expect, it } from 'vitest'
import { introItems } from './IntroList.ts'

it('introduces the app on three slides', () => {
  expect(introItems(key => key, 'https://static.example')[2]).toMatchObject({
    title: 'third_intro_title',
    image_tablet: 'https://static.example/assets/intro/slides-2025/slide_3_tablet.png',
  })
})
