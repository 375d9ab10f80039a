/*
 * Lists the slides of the intro in order, each with its picture, the keys of its two texts and its
 * colours.
 */
import picture1 from 'material_app/assets/Images/slide_1.svg'
import picture2 from 'material_app/assets/Images/slide_2.svg'
import picture3 from 'material_app/assets/Images/slide_3.svg'
import type { TextKey } from 'material_app/utils/texts.ts'

/**
 * CSS colours, either a variable of the theme or a fixed value.
 */
interface Look {
  readonly background: string
  readonly title: string
  readonly text: string
}

interface Slide {
  readonly picture: string
  readonly title: TextKey
  readonly description: TextKey
  readonly look: Look
}

/**
 * Shared by the first and the third slide. Its text stays white whatever the variables hold, so
 * they have to stay dark enough for it.
 */
const onGreen: Look = { background: 'var(--primary)', title: 'var(--secondary)', text: '#fff' }
const onOrange: Look = { background: '#f97c1c', title: '#222429', text: '#222429' }

/** What the app is about, on one page for each thought. */
export const introItems: readonly Slide[] = [
  { picture: picture1, title: 'first_intro_title', description: 'first_intro_description', look: onGreen },
  { picture: picture2, title: 'second_intro_title', description: 'second_intro_description', look: onOrange },
  { picture: picture3, title: 'third_intro_title', description: 'third_intro_description', look: onGreen },
]
