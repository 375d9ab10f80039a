/*
 * Holds the series and channels as data: titles and descriptions in English and Persian, with a
 * cover drawn as SVG markup. The covers are strings put together once, when the module loads, from
 * the shared art and cast; they are painted from back to front, so the order of the terms decides
 * what hides what. The two exported lists at the ends of the sections pick these strings up, so a
 * cover has to be declared above the list that uses it. Episodes point to films and scenes by
 * name.
 */
import { cat, dog, sittingFox } from './art/animals.ts'
import { amber, brick, coral, cream, darker, green, honey, leaf, mint, sea, steel, teal, white } from './art/colors.ts'
import { fridge, room } from './art/indoors.ts'
import { air, cloud, ground, hill, moon, pine, stars, sun, water } from './art/outdoors.ts'
import { facingLeft, person } from './art/person.ts'
import { at, circle, ellipse, line, type Point, rect, repeat, shape } from './art/svg.ts'
import { bag, boat, clock, cup, laptop, openBook, plant, umbrella } from './art/things.ts'
import { wordColours, words } from './icons.ts'
import { grandmother, oldMan, sara, traveller } from './scenes/cast.ts'

/**
 * What series, channels and episodes have in common.
 */
interface Titled {
  readonly slug: string
  readonly title: string
  readonly titleFa: string
}

interface Collection extends Titled {
  readonly description: string
  readonly descriptionFa: string
  readonly cover: string
}

export interface Episode extends Titled {
  /**
   * An ordinary string, as is `scene`: the compiler accepts a misspelt name, so check both against
   * the film when changing them.
   */
  readonly film: string
  /** The moment of the film that the picture shows, and how close it looks. */
  readonly scene: string
  /**
   * A fraction of the scene, not seconds; the episodes below use values from 0.2 to 1.
   */
  readonly part: number
  /**
   * In the units of the scene, with y growing downwards: [160, -60] lies to the right of the
   * middle and above it.
   */
  readonly look?: Point
}

/**
 * Channels use the plain `Collection`, since they carry no episodes of their own.
 */
export interface Series extends Collection {
  readonly episodes: readonly Episode[]
}

/**
 * The umbrella has to meet the old man's hand. His hand at 58 -186, enlarged 1.45 times and turned
 * to the left, comes to about 11 60; the handle ends at 0 60, which a scale of 3.6 and the shift
 * bring to 8 56. Change one of these placements and the other has to follow.
 */
const sharedUmbrella =
  room('#F6B443', '#D98A2B', 250) +
  circle(0, -60, 330, honey) +
  ellipse(0, 336, 250, 22, '#B9701D') +
  at(-90, 330, person(sara, { turn: 0.7, right: [42, -150] }), 1.45) +
  at(95, 330, facingLeft(oldMan, { turn: 0.7, right: [58, -186] }), 1.45) +
  at(8, -160, umbrella(teal, green), 3.6)

/**
 * The corner radius of 300 is half the width of the panel, so its top becomes a half circle, an
 * arch behind the figures.
 */
const laughing =
  room('#F2A08C', '#C96F5B', 250) +
  rect(-300, -360, 600, 760, '#FBD3C6', 300) +
  at(-130, 330, fridge(1), 1.3) +
  at(110, 350, person(grandmother, { turn: -0.4, left: [-22, -226], right: [40, -150] }), 1.5) +
  at(245, 370, dog(0.2), 1.2)

/**
 * Built from far to near: the boat has to follow the water, and the hill has to follow both, or
 * the people in front would have no ground to stand on.
 */
const onTheWay =
  air('#F2913D', '#FFE3AE') +
  at(110, -120, sun(120, '#FFF1C9')) +
  at(-270, -300, cloud('#FFD9A0'), 1.3) +
  water(3, 110, sea) +
  at(210, 130, boat(), 1.3) +
  hill(330, 40, teal, 200, 1400) +
  at(-60, 350, person(traveller, { away: true, right: [62, -130] }), 1.5) +
  at(70, 300, bag(coral), 1.3) +
  at(-220, 350, cat(0), 1.1)

/** Seven columns, of which an upright cover shows the three in the middle. */
const wordTiles =
  room('#2F6F73', '#2F6F73') +
  repeat(28, i => {
    // Since 5 and 7 share no factor, seven steps in a row reach each column once, in the order 0,
    // 5, 3, 1, 6, 4, 2. The 28 tiles therefore fill four rows without a gap, while words that
    // follow each other in the list are kept apart.
    const [column, row] = [(i * 5) % 7, Math.floor(i / 7)]
    // Adding column and row makes the colours run in diagonals, so a tile takes the next colour of
    // the list compared with the one on its left or above it.
    const background = wordColours[(column + row) % wordColours.length] ?? white
    // Tiles 24 to 27 start again with the first word and all fall into the last row, far from the
    // first. If there are fewer than 24 words, the tiles left over stay blank.
    const art = Object.values(words)[i % 24] ?? ''
    // A tile is 192 wide and the step 214, which leaves gaps of 22. Column 3 lands on x = 0, so
    // the middle three reach from -310 to 310.
    return at((column - 3) * 214, row * 214 - 354, rect(-96, -96, 192, 192, background, 30) + at(0, 0, art, 0.84))
  })

/**
 * One film can serve several series, each time with another scene, so an episode is told apart by
 * its own `slug` and not by `film`. A series may also have no episodes yet and still needs its
 * texts and cover.
 */
export const series: readonly Series[] = [
  {
    slug: 'small-kindnesses',
    title: 'Small Kindnesses',
    titleFa: 'مهربانی‌های کوچک',
    description: 'Four short stories about people who help each other without being asked.',
    descriptionFa: 'چهار داستان کوتاه دربارهٔ آدم‌هایی که بی‌آنکه کسی بخواهد به هم کمک می‌کنند.',
    cover: sharedUmbrella,
    episodes: [
      {
        slug: 'an-apple-for-an-umbrella',
        title: 'An Apple for an Umbrella',
        titleFa: 'سیبی برای یک چتر',
        film: 'the-yellow-umbrella',
        scene: 'sunny',
        part: 0.6,
        look: [10, 80],
      },
      {
        slug: 'a-bowl-of-light',
        title: 'A Bowl of Light',
        titleFa: 'یک کاسه نور',
        film: 'the-fox-and-the-moon',
        scene: 'home',
        part: 0.9,
      },
      {
        slug: 'after-lunch',
        title: 'After Lunch',
        titleFa: 'بعد از ناهار',
        film: 'the-five-minute-meeting',
        scene: 'together',
        part: 0.8,
        look: [10, 80],
      },
      {
        slug: 'the-third-step',
        title: 'The Third Step',
        titleFa: 'پلهٔ سوم',
        film: 'the-lighthouse-letter',
        scene: 'letter',
        part: 0.9,
      },
    ],
  },
  {
    slug: 'everyday-laughs',
    title: 'Everyday Laughs',
    titleFa: 'خنده‌های هر روز',
    description: 'Small surprises at home and at work that end with a smile.',
    descriptionFa: 'غافلگیری‌های کوچک در خانه و محل کار که با لبخند تمام می‌شوند.',
    cover: laughing,
    episodes: [
      {
        slug: 'brown-marks',
        title: 'Brown Marks on the Floor',
        titleFa: 'لکه‌های قهوه‌ای روی زمین',
        film: 'who-ate-the-cake',
        scene: 'marks',
        part: 1,
      },
      {
        slug: 'six-kilos-of-carrots',
        title: 'Six Kilos of Carrots',
        titleFa: 'شش کیلو هویج',
        film: 'the-smart-fridge',
        scene: 'carrots',
        part: 0.5,
        look: [40, 50],
      },
      {
        slug: 'no-chairs-today',
        title: 'No Chairs Today',
        titleFa: 'امروز صندلی نداریم',
        film: 'the-five-minute-meeting',
        scene: 'no-chairs',
        part: 0.2,
        look: [0, 60],
      },
      {
        slug: 'one-ear-of-a-cat',
        title: 'One Ear of a Cat',
        titleFa: 'یک گوش گربه',
        film: 'the-night-train',
        scene: 'photo',
        part: 0.5,
      },
    ],
  },
  {
    slug: 'on-the-way',
    title: 'On the Way',
    titleFa: 'در راه',
    description: 'Journeys by train, on foot and with the light of the sun.',
    descriptionFa: 'سفرهایی با قطار، پای پیاده و همراه نور خورشید.',
    cover: onTheWay,
    episodes: [
      {
        slug: 'tea-at-sunset',
        title: 'Tea at Sunset',
        titleFa: 'چای هنگام غروب',
        film: 'the-night-train',
        scene: 'cabin',
        part: 0.4,
      },
      {
        slug: 'the-highest-hill',
        title: 'The Highest Hill',
        titleFa: 'بلندترین تپه',
        film: 'the-fox-and-the-moon',
        scene: 'hill',
        part: 1,
        look: [160, -60],
      },
      {
        slug: 'the-long-way-of-light',
        title: 'The Long Way of Light',
        titleFa: 'راه دراز نور',
        film: 'why-is-the-sky-blue',
        scene: 'sunset',
        part: 0.3,
      },
      {
        slug: 'three-short-flashes',
        title: 'Three Short Flashes',
        titleFa: 'سه چشمک کوتاه',
        film: 'the-lighthouse-letter',
        scene: 'light',
        part: 0.6,
      },
    ],
  },
  {
    slug: 'a-word-a-day',
    title: 'A Word a Day',
    titleFa: 'هر روز یک واژه',
    description: 'One word, one scene, a few seconds. Enough for today.',
    descriptionFa: 'یک واژه، یک صحنه، چند ثانیه. برای امروز بس است.',
    cover: wordTiles,
    episodes: [],
  },
]

/**
 * The book comes after the fox on purpose: at 5.4 times its size the fold of its pages starts near
 * y = 60, so the fox, placed at 112, seems to rise out of it.
 */
const storyCorner =
  air('#12304A', '#3F7C8C') +
  stars(0, 30, 0) +
  circle(0, -90, 250, '#2C5D74') +
  at(90, -190, moon(66)) +
  at(-150, 110, pine(teal), 1.2) +
  at(160, 110, pine(leaf), 0.9) +
  at(0, 112, sittingFox(0), 1.5) +
  at(0, 190, openBook(amber), 5.4) +
  ground(410, '#0F2A3D')

/**
 * Two planets sit at the tips of the tilted orbits. An orbit 300 long turned by -24 degrees has
 * its left tip at about -274 122, where the green and blue one is; turned by 36 its right tip is
 * at about 243 176, close to the ringed one. Another tilt needs new places for them.
 */
const curiousMinds =
  room('#1E3D5C', '#1E3D5C') +
  stars(0, 30, 400) +
  `<g fill="none" stroke="#5F86A3" stroke-width="5"><ellipse rx="300" ry="110" transform="rotate(-24)"/><ellipse rx="300" ry="110" transform="rotate(36)"/></g>` +
  at(0, 0, sun(110, amber)) +
  at(-272, 124, circle(0, 0, 42, sea) + shape('M-28-10Q-6-38 16-20Q6 4-14 4ZM4 16Q24 4 32 18Q18 36 6 30Z', green)) +
  at(238, 176, circle(0, 0, 30, coral) + ellipse(0, 0, 52, 9, honey)) +
  at(196, -200, circle(0, 0, 22, cream))

/**
 * The table top starts at 190, and the things on it are placed to stand just below that edge: the
 * saucer ends at 142 + 50 * 1.1 = 197 and the plant's pot at 130 + 48 * 1.4, also about 197. A new
 * scale needs a new y.
 */
const workTalk =
  room(honey, '#E7A23B', 200) +
  circle(0, -60, 300, cream) +
  at(0, -200, clock(10, 10), 1.7) +
  rect(-900, 190, 1800, 30, darker('#B9784A')) +
  rect(-900, 220, 1800, 900, '#B9784A') +
  at(0, 140, laptop(mint), 3.4) +
  at(-230, 142, cup(coral), 1.1) +
  at(235, 130, plant(), 1.4)

/**
 * The white caps reuse the summits of the grey range, 80 -130 and -420 -60, so a summit has to be
 * moved in both shapes. The hill and water come later and cover the foot of the range. The three
 * waves are one path; each begins with its own M, which lets the pieces be joined without a
 * separator.
 */
const slowTravel =
  air('#79C3D2', '#EAF5E4') +
  at(-180, -250, sun(60)) +
  at(200, -290, cloud(white), 1.3) +
  shape('M-900 160L-420-60L-190 90L80-130L420 90L620-20L900 160V300H-900Z', steel) +
  shape('M80-130L164-75L120-66L84-84L40-58L6-70ZM-420-60L-350-14L-420-20L-470-36Z', white) +
  hill(150, 30, green, 100, 900) +
  water(1, 240, sea) +
  at(40, 230, boat(brick), 3.2) +
  line(
    repeat(3, i => `M${-250 + i * 190} ${340 + (i % 2) * 26}q20-12 40 0t40 0`),
    '#8CC5D1',
    7,
  )

/**
 * Same fields as a series except `episodes`; each cover here is one of the four drawings above.
 */
export const channels: readonly Collection[] = [
  {
    slug: 'story-corner',
    title: 'Story Corner',
    titleFa: 'گوشهٔ قصه',
    description: 'Tales old and new, told slowly and clearly.',
    descriptionFa: 'قصه‌های کهنه و نو، آرام و روشن.',
    cover: storyCorner,
  },
  {
    slug: 'curious-minds',
    title: 'Curious Minds',
    titleFa: 'ذهن‌های کنجکاو',
    description: 'Simple answers to big questions about the world.',
    descriptionFa: 'پاسخ‌های ساده به پرسش‌های بزرگ دربارهٔ جهان.',
    cover: curiousMinds,
  },
  {
    slug: 'work-talk',
    title: 'Work Talk',
    titleFa: 'گپ کاری',
    description: 'The English of meetings, messages and coffee breaks.',
    descriptionFa: 'انگلیسیِ جلسه‌ها، پیام‌ها و وقت‌های چای.',
    cover: workTalk,
  },
  {
    slug: 'slow-travel',
    title: 'Slow Travel',
    titleFa: 'سفر آرام',
    description: 'Quiet journeys and the people you meet on them.',
    descriptionFa: 'سفرهای بی‌شتاب و آدم‌هایی که در راه می‌بینید.',
    cover: slowTravel,
  },
]
