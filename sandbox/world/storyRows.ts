/*
 * Builds the groups of stories above the home page from the catalogue, the dictionary and the
 * footage, plus a few written by hand. The lists are made first, while the module loads, and then
 * gathered into groups with a cover each. A single story is later found by its id across the
 * groups, without naming the group.
 */
import { byId } from '../Refusal.ts'
import { type Film, films } from './catalogue.ts'
import { lookUp } from './dictionary.ts'
import { filmedStory } from './footage.ts'
import { pictureUrl } from './pictures.ts'
import type { Texts } from './texts.ts'

interface Story {
  /**
   * Must be unique over the groups together, since storyOf searches them as one list. Prefixes
   * such as film-, word- and line- keep the sources apart.
   */
  readonly id: string
  readonly title: Texts
  readonly image: string
  readonly video?: string
  /**
   * Fixed for still pictures; for the scenes group it is the length of the recording.
   */
  readonly seconds: number
  /** Over the text at the foot. */
  readonly heading?: Texts
  readonly text?: Texts
  /** Leads into the app, or to a web page. */
  readonly button?: { readonly title: Texts; readonly path: string }
}

interface StoryGroup {
  readonly id: string
  readonly title: Texts
  readonly image: string
  readonly stories: readonly Story[]
}

/**
 * Accepts undefined because filmOf may find nothing. The path names a film only if the slug is in
 * the catalogue, so renaming a film there calls for a look at the slugs used here.
 */
const watchIt = (film: Film | undefined) => ({
  title: { en: 'Watch it', fa: 'تماشا کنید' },
  path: `/home/movies/${film?.id}`,
})
const learnIt = { title: { en: 'Open your boxes', fa: 'جعبه‌هایتان را باز کنید' }, path: '/leitnerRoot' }

const filmOf = (slug: string) => films.find(({ facts }) => facts.slug === slug)

const newFilms = films.slice(0, 3).map(
  (film): Story => ({
    id: `film-${film.id}`,
    title: film.title,
    image: pictureUrl(film.picture, 'vertical'),
    seconds: 6,
    text: film.description,
    button: watchIt(film),
  }),
)

/**
 * A word that the dictionary lacks still gives a story, with empty texts in place of meaning,
 * translation and example. The Persian text is the first example with its parts on separate lines.
 */
const words = ['umbrella', 'lighthouse', 'carrot'].map((word): Story => {
  const meaning = lookUp(word)
  return {
    id: `word-${word}`,
    title: { en: word, fa: `${word} — ${meaning?.translations[0] ?? ''}` },
    image: pictureUrl(`word-${word}`),
    seconds: 5,
    text: { en: meaning?.meaning ?? '', fa: meaning?.examples[0]?.join('\n') ?? '' },
    button: learnIt,
  }
})

/**
 * Takes the films at index 3 and 4, right behind the three of the group before, so no film is in
 * both. The cover of this group is also taken from index 3.
 */
const scenes = films.slice(3, 5).map(
  (film): Story => ({
    id: `scene-${film.id}`,
    title: film.title,
    image: pictureUrl(film.picture, 'vertical'),
    video: `/media/${film.recording.slug}/master.m3u8`,
    seconds: film.recording.duration,
    text: film.description,
    button: watchIt(film),
  }),
)

/** The last line of every scene of a story, one after the other: a long group. */
function linesOf(slug: string): readonly Story[] {
  const { lines } = filmedStory(slug)
  // Not each line names its scene, so a line takes the latest name at or before it. Lines with the
  // scenes a, none, b get the names a, a, b.
  const names = lines.map((_, i) => lines.slice(0, i + 1).findLast(({ scene }) => scene)?.scene ?? '')
  return lines.flatMap(({ en, fa }, i) => {
    // Skips a line if the next one is in the same scene. For a, a, b the second and third line
    // stay; the final line is compared with undefined and so is kept too.
    if (names[i] === names[i + 1]) return []
    const image = pictureUrl(`scene-${slug}-${names[i]}`, 'vertical')
    // Slug and scene make the id, so a scene mustn't come back later in the same story after
    // another one. The slug keeps the two stories of the tales group apart.
    return {
      id: `line-${slug}-${names[i]}`,
      title: { en, fa: en },
      image,
      seconds: 5,
      text: { en: '', fa },
      button: watchIt(filmOf(slug)),
    }
  })
}

/** Pictures and nothing to press. */
const views = [
  ['the-lighthouse-letter', 'lighthouse', { en: 'Good morning!', fa: 'صبح به‌خیر!' }],
  ['why-is-the-sky-blue', 'sunset', { en: 'Good evening!', fa: 'عصر به‌خیر!' }],
  ['the-fox-and-the-moon', 'hill', { en: 'Good night!', fa: 'شب به‌خیر!' }],
] as const

const greetings = views.map(
  ([slug, scene, title]): Story => ({
    id: `view-${scene}`,
    title,
    image: pictureUrl(`scene-${slug}-${scene}`, 'vertical'),
    seconds: 4,
  }),
)

const news: readonly Story[] = [
  {
    id: 'news-club',
    title: { en: 'Our film club', fa: 'باشگاه فیلم ما' },
    image: pictureUrl('scene-the-five-minute-meeting-standing', 'vertical'),
    seconds: 7,
    heading: { en: 'Every Thursday at six', fa: 'هر پنجشنبه، ساعت شش' },
    text: {
      en: 'One short film, one pot of tea, and only English until it is empty.',
      fa: 'یک فیلم کوتاه، یک قوری چای، و فقط انگلیسی تا وقتی که خالی شود.',
    },
    button: { title: { en: 'Read more', fa: 'بیشتر بخوانید' }, path: 'https://tavik.example/club' },
  },
]

/**
 * These clips aren't taken from the catalogue, so their lengths are written by hand and have to be
 * changed along with the video.
 */
const upright: readonly Story[] = [
  {
    id: 'clip-the-old-lighthouse',
    title: { en: 'Half a minute by the sea', fa: 'نیم دقیقه کنار دریا' },
    image: pictureUrl('scene-the-lighthouse-letter-light', 'vertical'),
    video: '/media/the-old-lighthouse/master.m3u8',
    seconds: 33,
    button: watchIt(filmOf('the-lighthouse-letter')),
  },
  {
    id: 'clip-that-never-came',
    title: { en: 'And one more', fa: 'و یکی دیگر' },
    image: pictureUrl('scene-the-night-train-station', 'vertical'),
    // The file was never sent.
    video: '/media/lost-on-the-way/master.m3u8',
    seconds: 12,
  },
]

/**
 * Takes the name of a picture without its ratio, so the cover is the square one, though most
 * stories inside show the vertical one.
 */
const group = (id: string, picture: string, title: Texts, stories: readonly Story[]): StoryGroup => ({
  id,
  title,
  image: pictureUrl(picture),
  stories,
})

/** The round pictures above the home page. */
export const storyGroups: readonly StoryGroup[] = [
  group('films', films[0]?.picture ?? '', { en: 'New films', fa: 'فیلم‌های تازه' }, newFilms),
  group('words', 'word-umbrella', { en: 'Three words', fa: 'سه واژه' }, words),
  group('scenes', films[3]?.picture ?? '', { en: 'Just listen', fa: 'فقط گوش کنید' }, scenes),
  group('upright', 'scene-the-lighthouse-letter-light', { en: 'Half a minute', fa: 'نیم دقیقه' }, upright),
  group(
    'train',
    'scene-the-night-train-cabin-morning',
    { en: 'On the night train, line by line', fa: 'در قطار شب، جمله به جمله' },
    linesOf('the-night-train'),
  ),
  group('greetings', 'scene-why-is-the-sky-blue-sunset', { en: 'Good day!', fa: 'روز خوش!' }, greetings),
  group('news', 'scene-the-five-minute-meeting-standing', { en: 'From us', fa: 'از طرف ما' }, news),
  group('tales', 'scene-the-fox-and-the-moon-river', { en: 'Old tales', fa: 'قصه‌های کهن' }, [
    ...linesOf('the-fox-and-the-moon'),
    ...linesOf('the-lighthouse-letter'),
  ]),
  group(
    'sky',
    'scene-why-is-the-sky-blue-rainbow',
    { en: 'Why blue?', fa: 'چرا آبی؟' },
    linesOf('why-is-the-sky-blue'),
  ),
]

/**
 * Joins the groups anew on each call. What happens with an unknown id is left to byId; the return
 * type has no undefined for callers to check.
 */
export const storyOf = (id: string): Story =>
  byId(
    storyGroups.flatMap(({ stories }) => stories),
    id,
  )
