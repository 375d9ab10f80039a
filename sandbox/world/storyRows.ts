import { byId } from '../Refusal.ts'
import { type Film, films } from './catalogue.ts'
import { lookUp } from './dictionary.ts'
import { pictureUrl } from './pictures.ts'
import type { Texts } from './texts.ts'

interface Story {
  readonly id: string
  readonly title: Texts
  readonly image: string
  readonly video?: string
  readonly seconds: number
  readonly action: { readonly text: Texts; readonly button: Texts; readonly path: string }
}

interface StoryGroup {
  readonly id: string
  readonly title: Texts
  readonly image: string
  readonly stories: readonly Story[]
}

const squareOf = (film: Film | undefined) => pictureUrl(film?.picture ?? '')

const watchIt = { en: 'Watch it', fa: 'تماشا کنید' }
const learnIt = { en: 'Open your boxes', fa: 'جعبه‌هایتان را باز کنید' }

const newFilms = films.slice(0, 3).map(
  ({ id, title, description, picture }): Story => ({
    id: `film-${id}`,
    title,
    image: pictureUrl(picture, 'vertical'),
    seconds: 6,
    action: { text: description, button: watchIt, path: `/home/movies/${id}` },
  }),
)

const words = ['umbrella', 'lighthouse', 'carrot'].map((word): Story => {
  const meaning = lookUp(word)
  return {
    id: `word-${word}`,
    title: { en: word, fa: `${word} — ${meaning?.translations[0] ?? ''}` },
    image: pictureUrl(`word-${word}`),
    seconds: 5,
    action: {
      text: { en: meaning?.meaning ?? '', fa: meaning?.examples[0]?.join('\n') ?? '' },
      button: learnIt,
      path: '/leitnerRoot',
    },
  }
})

const scenes = films.slice(3, 5).map(
  ({ id, title, description, picture, recording }): Story => ({
    id: `scene-${id}`,
    title,
    image: pictureUrl(picture, 'vertical'),
    video: `/media/${recording.slug}/master.m3u8`,
    seconds: recording.duration,
    action: { text: description, button: watchIt, path: `/home/movies/${id}` },
  }),
)

/** The round pictures above the home page. */
export const storyGroups: readonly StoryGroup[] = [
  { id: 'films', title: { en: 'New films', fa: 'فیلم‌های تازه' }, image: squareOf(films[0]), stories: newFilms },
  { id: 'words', title: { en: 'Three words', fa: 'سه واژه' }, image: pictureUrl('word-umbrella'), stories: words },
  { id: 'scenes', title: { en: 'Just listen', fa: 'فقط گوش کنید' }, image: squareOf(films[3]), stories: scenes },
]

export const storyOf = (id: string): Story =>
  byId(
    storyGroups.flatMap(({ stories }) => stories),
    id,
  )
