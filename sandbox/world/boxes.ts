/*
 * Builds the ready-made boxes from a table of topics, in which each lesson is a line of words with
 * commas between them. A lesson becomes a category, and the words of all lessons become one list
 * that points back to the categories by id. Ids are worked out from positions, so the order of the
 * table is part of the data: a topic put in the middle renumbers all that follow. Two boxes that
 * are made elsewhere come after the topics. The names of the topics also lead to the pictures and
 * covers.
 */
import type { EnglishLevel } from 'shared/models/Leitner.ts'
import type { Box } from '../state/Box.ts'
import { photosNamed, pictureUrl } from './pictures.ts'
import { questionBox } from './questionBox.ts'
import type { Texts } from './texts.ts'
import { wordsFrom } from './wordFrom.ts'
import { pairsBox } from './wordPairs.ts'

/**
 * The words are written as one text. Where a word needs a certain meaning, its Persian translation
 * follows an equals sign, as in "orange=پرتقال", which is the fruit here and not the colour.
 */
type Topic = readonly [name: Texts, level: EnglishLevel, lessons: readonly (readonly [name: Texts, words: string])[]]

/** The ready-made boxes by the names of their pictures, each with its lessons. */
const topics: Readonly<Record<string, Topic>> = {
  travel: [
    { en: 'Travel', fa: 'سفر' },
    'beginner',
    [
      [
        { en: 'On the way', fa: 'در راه' },
        'travel, journey, train, bus, car, boat, station, seat, bag, arrive, leave, miss=نرسیدن به, return',
      ],
      [{ en: 'Places', fa: 'جاها' }, 'city, village, mountain, river, sea, hill, direction, way, far, cross'],
    ],
  ],
  food: [
    { en: 'Food', fa: 'خوراکی' },
    'beginner',
    [
      [
        { en: 'From the market', fa: 'از بازار' },
        'apple, orange=پرتقال, carrot, vegetable, bread, cheese, chocolate, cake, kilo, basket',
      ],
      [
        { en: 'At the table', fa: 'سر سفره' },
        'lunch, tea, water, plate, bowl, fork, glass=لیوان, eat, drink, full=سیر',
      ],
    ],
  ],
  work: [
    { en: 'Work', fa: 'کار' },
    'intermediate',
    [
      [
        { en: 'In the meeting', fa: 'در جلسه' },
        'meeting, manager, team, report, plan, problem, answer, message, important',
      ],
      [
        { en: 'Getting things done', fa: 'پیش بردن کارها' },
        'start, finish, check, order, solve, repair, invite, need, late, quick',
      ],
    ],
  ],
  home: [
    { en: 'Home', fa: 'خانه' },
    'beginner',
    [
      [
        { en: 'Around the house', fa: 'دور و بر خانه' },
        'house, room, kitchen, window, door, floor, stairs, table, chair, bed, lamp, fridge, key',
      ],
      [
        { en: 'Family', fa: 'خانواده' },
        'mother, father, brother, sister, grandmother, grandfather, aunt, guest, friend',
      ],
    ],
  ],
  nature: [
    { en: 'Nature', fa: 'طبیعت' },
    'beginner',
    [
      [
        { en: 'Up in the sky', fa: 'آن بالا در آسمان' },
        'sky, sun, moon, cloud, rain, rainbow, wind, sunset, sunlight, shine',
      ],
      [{ en: 'On the ground', fa: 'روی زمین' }, 'forest, tree, garden, stone, wave, cat, dog, fox, turtle'],
    ],
  ],
  school: [
    { en: 'School', fa: 'مدرسه' },
    'beginner',
    [
      [
        { en: 'Reading and writing', fa: 'خواندن و نوشتن' },
        'book, letter, read, write, learn, ask, remember, forget, simple',
      ],
      [{ en: 'Colours', fa: 'رنگ‌ها' }, 'colour, red, blue, yellow, white, brown, pink, dark=تیره, bright'],
    ],
  ],
  feelings: [
    { en: 'Feelings', fa: 'احساس‌ها' },
    'intermediate',
    [
      [{ en: 'Good moments', fa: 'لحظه‌های خوب' }, 'happy, smile, laugh, enjoy, thank, dear, believe, warm, welcome'],
      [{ en: 'Harder moments', fa: 'لحظه‌های سخت‌تر' }, 'sad, nervous, weak, silent, lose, hide, crazy, cold'],
    ],
  ],
  health: [
    { en: 'Health', fa: 'سلامتی' },
    'beginner',
    [
      [{ en: 'The body', fa: 'بدن' }, 'hand, face, eye, ear, nose, voice'],
      [{ en: 'Feeling better', fa: 'بهتر شدن' }, 'doctor, wash, clean, asleep, walk, air, help, soft'],
    ],
  ],
  shopping: [
    { en: 'Shopping', fa: 'خرید' },
    'intermediate',
    [
      [{ en: 'In the shop', fa: 'در مغازه' }, 'buy, want, hat, coat, umbrella, box, piece, half'],
      [
        { en: 'What is it like?', fa: 'چه‌جوری است؟' },
        'new, old=قدیمی, big, small, heavy, wooden, metal=فلزی, perfect, broken, round',
      ],
    ],
  ],
  sport: [
    { en: 'Sport', fa: 'ورزش' },
    'intermediate',
    [
      [{ en: 'Moving', fa: 'حرکت' }, 'run, jump, climb, catch, reach, follow, raise, turn'],
      [{ en: 'Games', fa: 'بازی‌ها' }, 'football, play, fishing, first, second, third, together, high'],
    ],
  ],
  technology: [
    { en: 'Technology', fa: 'فناوری' },
    'advanced',
    [
      [
        { en: 'Smart things', fa: 'چیزهای هوشمند' },
        'smart=هوشمند, photo, light, flash=فلاش, save=ذخیره کردن, touch, watch=ساعت مچی',
      ],
      [{ en: 'When it breaks', fa: 'وقتی خراب می‌شود' }, 'break, loose, fall, move, stop=ایستادن, open, wet'],
    ],
  ],
  time: [
    { en: 'Time', fa: 'زمان' },
    'beginner',
    [
      [
        { en: 'Days and seasons', fa: 'روزها و فصل‌ها' },
        'day, morning, evening, night, midnight, year, summer, autumn, winter, birthday, Monday, Tuesday',
      ],
      [{ en: 'When?', fa: 'کِی؟' }, "early, now, today, always, never, again, later, ago, minute, moment, o'clock"],
    ],
  ],
}

/**
 * One fixed time for all boxes and words of the table, so that it does not change from one start
 * to the next.
 */
const createdAt = '2025-01-10T08:00:00.000Z'

/** Ids say where a thing lies: word 312 is the twelfth of box 3, category 31 its first. */
export const bankBoxes = (): readonly Box[] => [
  ...Object.entries(topics).map(([picture, [name, level, lessons]], i) => {
    // Counts from 1, so travel is 1 and food is 2. Ids are unique only among things of one kind:
    // 121 is the first category of box 12 and also a word of box 1.
    const id = i + 1
    // There is room for ten lessons: the eleventh of box 1 would get 21, which is the first
    // category of box 2.
    const categories = lessons.map(([name], lesson) => ({
      id: id * 10 + lesson + 1,
      name,
      photos: photosNamed(`box-${picture}`),
    }))
    // The category is worked out here a second time, so this sum has to stay the same as the one
    // above. Places run on through the lessons: food has ten words in its first, so "lunch", which
    // opens the second, gets the id 211 and category 22.
    const words = lessons.flatMap(([, words], lesson) =>
      wordsFrom(words).map(word => ({ ...word, categoryIds: [id * 10 + lesson + 1] })),
    )
    // Every call builds new boxes with a new map of ratings, so a rating added to one result does
    // not show up in another. The same is why the maps of the two other boxes are copied below.
    // Word ids have room for 100 words in a box; the next one would get the first id of the
    // following box.
    return {
      id,
      isDefault: false,
      level,
      createdAt,
      name,
      photos: photosNamed(`box-${picture}`),
      categories,
      words: words.map((word, place) => ({ ...word, id: id * 100 + place + 1, createdAt })),
      ratings: new Map([[0, 4]]),
    }
  }),
  ...[pairsBox, questionBox].map(box => ({ ...box, ratings: new Map(box.ratings) })),
]

/** Covers are called after their files: so the app finds the one that a box has. */
export const boxCovers = Object.keys(topics).map(picture => {
  // Takes what follows the last slash as the name. Only topics are listed here, so the two boxes
  // from elsewhere get no cover from this list.
  const url = pictureUrl(`box-${picture}`, 'horizontal')
  return { name: url.slice(url.lastIndexOf('/') + 1), url }
})
