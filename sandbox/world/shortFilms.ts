/*
 * Makes a list of short films out of the longer stories. Each entry names a story, one or two of
 * its scenes and its own facts; cutFrom fetches the facts of the story, works out picture and
 * footage from the scenes, and lets the entry's own facts replace what it likes. All of this runs
 * when the module loads, so films and footage must be ready by then. Optional fields are left
 * unset in ordinary entries and set in those that stand for a special case.
 */
import { asInCinema, type Captions, crowded, fourLanguages, inCapitals, type Writer } from './captions.ts'
import { type FilmFacts, films } from './films.ts'
import { minuteFrom, type Stretch, scenesOf, storySlugs, withoutTitle } from './footage.ts'
import type { Texts } from './texts.ts'

/**
 * Whether it can be played: announced films can't yet, withheld ones not through a VPN, and an address that is lent
 * runs out.
 */
export type Access = 'open' | 'announced' | 'withheld' | 'lent'

/** A film that was cut from the stories, by the same people. */
export interface ShortFilmFacts extends FilmFacts {
  readonly title: Texts
  /**
   * One entry goes without, so a reader has to cope with undefined here.
   */
  readonly description?: Texts
  /**
   * A list of stretches that may repeat: one film has the same stretch twelve times, another goes
   * through the whole set of stories eleven times.
   */
  readonly plays: readonly Stretch[]
  /** Absent: nobody made one. */
  readonly picture?: string
  /**
   * Set by a single entry; for the others it is undefined, which is as falsy as false.
   */
  readonly hasNoTrailer?: boolean
  /**
   * No entry below writes 'open'. Three set one of the other values and the rest leave it
   * undefined, so a comparison with 'open' alone would miss the ordinary films.
   */
  readonly access?: Access
  /**
   * An empty list and an absent one are different: one film sets [] and has nothing to read, while
   * most leave it undefined. A fallback with ?? keeps the two apart, one that tests the length
   * doesn't.
   */
  readonly captions?: readonly Captions[]
  /**
   * Three entries choose a writer of their own: one as in the cinema, one in capitals and one
   * crowded.
   */
  readonly writes?: Writer
}

/**
 * What an entry must say for itself. Without its own slug a film would silently take over that of
 * its story, and two films cut from one story would share it; the same goes for release date and
 * watchers. The rest may be given or left to cutFrom.
 */
type Own = Pick<ShortFilmFacts, 'slug' | 'title' | 'released' | 'watchers'> & Partial<ShortFilmFacts>

/**
 * Takes one scene or a pair of first and last. With ['garden'] the default makes both names
 * garden; with ['meadow', 'rainbow'] the two differ, and both go to scenesOf.
 */
function cutFrom(story: string, [first, last = first]: readonly [first: string, last?: string], own: Own) {
  // Looks among the facts of the long films by slug, so a story without a film entry can't be cut.
  const whole = films.find(({ slug }) => slug === story)
  // Stops the loading of the module, so a misspelt story shows at once and not as a film with half
  // its facts.
  if (!whole) throw new Error(`There is no film "${story}"`)
  // Award and mood belong to the long film and are taken out here, so a cut has them only if its
  // own facts bring them. The other facts, such as genres and people, pass on by reference:
  // changing such a list would change it for the story too.
  const { award, mood, ...facts } = whole
  // Named after the last scene, not the first: meadow to rainbow gives
  // scene-why-is-the-sky-blue-rainbow.
  const picture = `scene-${story}-${last}`
  // The order of the spreads decides: facts of the story, then the computed picture and footage,
  // then the entry's own. A key that is present with the value undefined still replaces, which is
  // how one film loses its picture; leaving the key out would keep the computed one. Footage is
  // worked out even where the entry brings its own plays, so the scene names are used there too.
  return { ...facts, picture, plays: minuteFrom(scenesOf(story, first, last)), ...own } satisfies ShortFilmFacts
}

/** Told often enough, and without their titles, the stories last a whole night: 100 minutes and 1500 lines. */
const nightLong = Array.from({ length: 11 }, () => storySlugs.map(withoutTitle)).flat()

/** Some of them lack something, as films of the world outside do. The newest first. */
export const shortFilms: readonly ShortFilmFacts[] = [
  cutFrom('who-ate-the-cake', ['garden'], {
    slug: 'friday-in-the-garden',
    title: { en: 'Friday in the Garden', fa: 'جمعه در باغ' },
    description: {
      en: 'A plate, a fork and a very innocent face behind the apple tree.',
      fa: 'یک بشقاب، یک چنگال و چهره‌ای بسیار بی‌گناه پشت درخت سیب.',
    },
    released: '2022-11-25',
    watchers: 1740,
  }),
  cutFrom('the-lighthouse-letter', ['light'], {
    slug: 'the-captains-lamp',
    title: { en: 'The Captain’s Lamp', fa: 'چراغ ناخدا' },
    description: {
      en: 'A light goes on after thirty years, and somebody out at sea has been waiting for it.',
      fa: 'چراغی بعد از سی سال روشن می‌شود و کسی در دریا چشم‌به‌راهش بوده است.',
    },
    released: '2022-08-12',
    watchers: 1610,
  }),
  cutFrom('why-is-the-sky-blue', ['meadow', 'rainbow'], {
    slug: 'the-house-under-the-rainbow',
    title: { en: 'The House Under the Rainbow', fa: 'خانهٔ زیر رنگین‌کمان' },
    description: {
      en: 'Two children look for the place where the colours come from.',
      fa: 'دو کودک دنبال جایی می‌گردند که رنگ‌ها از آنجا می‌آیند.',
    },
    released: '2022-04-02',
    watchers: 1520,
  }),
  cutFrom('the-yellow-umbrella', ['rain', 'bus'], {
    slug: 'the-longest-title',
    title: {
      en: 'The Surprising, Slightly Damp and Entirely True Story of How One Yellow Umbrella Travelled Through the Whole Town and Came Home Without Anyone Getting Wet',
      fa: 'داستان شگفت‌انگیز و کمی نم‌دار و سراسر واقعیِ چتر زردی که همهٔ شهر را گشت و بی‌آنکه کسی خیس شود به خانه برگشت',
    },
    description: { en: 'The film is shorter than its name.', fa: 'فیلم از اسمش کوتاه‌تر است.' },
    released: '2021-12-10',
    watchers: 1490,
  }),
  cutFrom('the-smart-fridge', ['midnight'], {
    slug: 'midnight-snack',
    title: { en: 'Midnight Snack', fa: 'ناخنک نیمه‌شب' },
    description: {
      en: 'One piece of cheese, and a door that has its own opinion.',
      fa: 'یک تکه پنیر، و دری که نظر خودش را دارد.',
    },
    released: '2021-09-03',
    watchers: 1430,
  }),
  cutFrom('the-five-minute-meeting', ['nervous'], {
    slug: 'nobody-drew-a-poster',
    title: { en: 'Nobody Drew a Poster', fa: 'کسی پوستر نکشید' },
    description: { en: 'All the money went into the tea.', fa: 'همهٔ پول خرج چای شد.' },
    picture: undefined,
    released: '2021-05-21',
    watchers: 1310,
  }),
  cutFrom('the-night-train', ['photo'], {
    slug: 'nothing-more-to-say',
    title: { en: 'Nothing More to Say', fa: 'دیگر حرفی نمانده' },
    genres: ['romance'],
    released: '2021-02-19',
    watchers: 1260,
  }),
  cutFrom('why-is-the-sky-blue', ['waves', 'air'], {
    slug: 'neither-this-nor-that',
    title: { en: 'Neither This nor That', fa: 'نه این و نه آن' },
    description: { en: 'No shelf in the shop was right for it.', fa: 'در هیچ قفسه‌ای جا نمی‌شد.' },
    genres: [],
    released: '2020-10-30',
    watchers: 1190,
  }),
  cutFrom('who-ate-the-cake', ['family', 'marks'], {
    slug: 'no-spoilers',
    title: { en: 'No Spoilers, Please', fa: 'لطفاً لو ندهید' },
    description: {
      en: 'Whoever knows the end keeps it to themselves.',
      fa: 'هر که پایانش را می‌داند، پیش خودش نگه دارد.',
    },
    hasNoTrailer: true,
    writes: asInCinema,
    released: '2020-07-17',
    watchers: 1120,
  }),
  cutFrom('the-fox-and-the-moon', ['walk'], {
    slug: 'next-spring',
    title: { en: 'Next Spring', fa: 'بهار آینده' },
    description: {
      en: 'It is still being filmed. Bookmark it and wait with us.',
      fa: 'هنوز سر صحنه‌ایم. نشانش کنید و با ما منتظر بمانید.',
    },
    access: 'announced',
    released: `${new Date().getFullYear() + 1}-03-20`,
    watchers: 0,
  }),
  cutFrom('the-smart-fridge', ['guest'], {
    slug: 'only-at-home',
    title: { en: 'Only at Home', fa: 'فقط در خانه' },
    description: {
      en: 'A guest in a strange hat wants to come in from far away.',
      fa: 'مهمانی با کلاهی عجیب از راه دور می‌رسد و می‌خواهد تو بیاید.',
    },
    access: 'withheld',
    released: '2019-11-08',
    watchers: 1040,
  }),
  cutFrom('the-yellow-umbrella', ['bus'], {
    slug: 'round-and-round',
    title: { en: 'Round and Round', fa: 'دور تا دور شهر' },
    description: {
      en: 'The bus goes in a circle, and tickets are only good for half a minute.',
      fa: 'اتوبوس دور خودش می‌چرخد و بلیت فقط نیم دقیقه اعتبار دارد.',
    },
    // Longer than players load ahead.
    plays: Array.from({ length: 12 }, () => withoutTitle('the-yellow-umbrella')),
    access: 'lent',
    released: '2019-08-23',
    watchers: 980,
  }),
  cutFrom('the-five-minute-meeting', ['office', 'no-chairs'], {
    slug: 'four-languages-one-table',
    title: { en: 'Four Languages, One Table', fa: 'چهار زبان، یک میز' },
    description: {
      en: 'Everybody brings their own words to the meeting.',
      fa: 'هر کس واژه‌های خودش را به جلسه می‌آورد.',
    },
    captions: fourLanguages,
    released: '2019-04-12',
    watchers: 910,
  }),
  cutFrom('the-night-train', ['cabin-morning', 'sea'], {
    slug: 'just-listen',
    title: { en: 'Just Listen', fa: 'فقط گوش کنید' },
    description: { en: 'A train, a cat, the sea. Nothing to read.', fa: 'قطار، گربه، دریا. چیزی برای خواندن نیست.' },
    captions: [],
    released: '2018-12-14',
    watchers: 860,
  }),
  cutFrom('who-ate-the-cake', ['kitchen', 'half'], {
    slug: 'louder-grandfather',
    title: { en: 'Louder, Grandfather!', fa: 'بلندتر، پدربزرگ!' },
    description: { en: 'He reads better when the letters are big.', fa: 'حرف‌ها که درشت باشند، بهتر می‌خواند.' },
    writes: inCapitals,
    released: '2018-06-29',
    watchers: 790,
  }),
  cutFrom('the-five-minute-meeting', ['together', 'standing'], {
    slug: 'everybody-at-once',
    title: { en: 'Everybody at Once', fa: 'همه با هم' },
    description: {
      en: 'Five minutes, four people, and nobody wants to be second.',
      fa: 'پنج دقیقه، چهار نفر، و هیچ‌کس نمی‌خواهد نفر دوم باشد.',
    },
    writes: crowded,
    released: '2018-01-05',
    watchers: 720,
  }),
  cutFrom('the-fox-and-the-moon', ['home'], {
    slug: 'the-longest-night',
    title: { en: 'The Longest Night', fa: 'بلندترین شب سال' },
    description: {
      en: 'Tea, pomegranates, and stories until the sun comes up.',
      fa: 'چای و انار، و قصه تا برآمدن آفتاب.',
    },
    plays: nightLong,
    released: '2017-12-21',
    watchers: 3350,
  }),
  cutFrom('the-fox-and-the-moon', ['forest', 'hill'], {
    slug: 'a-reel-from-the-attic',
    title: { en: 'A Reel from the Attic', fa: 'حلقه‌فیلمی از انباری' },
    description: {
      en: 'On the box there was a year, and nothing else.',
      fa: 'روی جعبه‌اش فقط یک سال نوشته بودند.',
    },
    released: '1984',
    watchers: 640,
  }),
]
