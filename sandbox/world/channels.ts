/*
 * Lists, as plain data, the channels, their playlists and the stories that their videos play. The
 * catalogue turns these facts into channels with ids and finds the remaining texts, levels,
 * pictures and genres by slug, so a slug that is unknown there makes it throw while loading. Order
 * has a meaning, too: numbers, ages and how many have watched are worked out from the place of a
 * channel, playlist or video in its list, and moving one changes them.
 */
import type { Texts } from './texts.ts'

/**
 * Has no slug of its own. The catalogue gives it an id and numbers it by its place in the channel,
 * from 1.
 */
export interface PlaylistFacts {
  /**
   * Shown as it stands: the catalogue fills in "{title}" for videos only, so here it would stay in
   * the text.
   */
  readonly title: Texts
  readonly description: Texts
  /** Each plays a story, whose title stands for "{title}". */
  readonly videos: readonly (readonly [story: string, title: Texts])[]
}

/**
 * Title and description of a channel are missing here on purpose of the lookup: the catalogue
 * reads them from the index of the pictures, by `slug`.
 */
export interface ChannelFacts {
  /**
   * Must be in that index, or the catalogue throws. It also makes the name of the picture, such as
   * `channel-work-talk`.
   */
  readonly slug: string
  readonly owner: string
  /**
   * Other numbers are worked out from this one. With 12,400, the channel gets 3 × 12,400 = 37,200
   * watchers. A video gets the subscribers divided by the number of its playlist plus its own:
   * 6,200 for the first video of the first playlist, 4,133 for the second.
   */
  readonly subscribers: number
  /** Made for this app alone. */
  readonly isOwn?: true
  /**
   * The level of the channel comes from these videos alone, not from the unlisted ones, so a
   * channel without any listed video would have an empty level.
   */
  readonly playlists: readonly PlaylistFacts[]
  /** Videos that are in none of them. */
  readonly unlisted?: PlaylistFacts['videos']
}

/**
 * Gives many stories one title: the night train under "Read aloud: {title}" becomes the pair of
 * its slug and that title. All pairs share the same title object, which works because the
 * catalogue builds new strings from it and leaves it as it is. Without `as const`, the pairs would
 * be typed as loose arrays and not fit `videos`.
 */
const each = (title: Texts, ...stories: readonly string[]) => stories.map(story => [story, title] as const)

/**
 * The first channel is 1 day old in the catalogue and each later one a day older. A story may come
 * up again, even within one playlist, as in "Little lessons", where only the titles differ. Some
 * descriptions speak of what is in the list, such as the five bedtime stories, so change both
 * together. An unlisted video counts its playlist as 0: the one of `slow-travel` gets all 10,750
 * watchers and an age of 4 + 0 + 4 = 8 days.
 */
export const channels: readonly ChannelFacts[] = [
  {
    slug: 'story-corner',
    owner: 'Ruth Ellery',
    subscribers: 12_400,
    isOwn: true,
    playlists: [
      {
        title: { en: 'Read aloud', fa: 'بلندخوانی' },
        description: {
          en: 'Sit back and listen. Every story from the first word to the last.',
          fa: 'تکیه بدهید و گوش کنید؛ هر قصه از نخستین کلمه تا آخرین.',
        },
        videos: each(
          { en: 'Read aloud: {title}', fa: 'بلندخوانی: {title}' },
          'the-yellow-umbrella',
          'the-night-train',
          'the-fox-and-the-moon',
          'who-ate-the-cake',
          'the-smart-fridge',
          'why-is-the-sky-blue',
          'the-five-minute-meeting',
          'the-lighthouse-letter',
        ),
      },
      {
        title: { en: 'Little lessons', fa: 'درس‌های کوچک' },
        description: {
          en: 'One idea from one story, and you keep it for good.',
          fa: 'یک نکته از یک قصه، که برای همیشه می‌ماند.',
        },
        videos: [
          ['the-yellow-umbrella', { en: 'Weather words', fa: 'واژه‌های آب‌وهوا' }],
          ['the-yellow-umbrella', { en: 'Present simple, step by step', fa: 'حال ساده، قدم به قدم' }],
          ['the-night-train', { en: 'Talking about a journey', fa: 'از سفر گفتن' }],
          ['the-night-train', { en: 'Past simple on the train', fa: 'گذشتهٔ ساده در قطار' }],
          ['the-fox-and-the-moon', { en: 'How to tell a story', fa: 'چطور قصه بگوییم؟' }],
          ['who-ate-the-cake', { en: 'Who, what and where', fa: 'کی، چی و کجا' }],
          ['who-ate-the-cake', { en: 'What were you doing?', fa: 'داشتید چه می‌کردید؟' }],
          ['the-smart-fridge', { en: 'In the kitchen', fa: 'در آشپزخانه' }],
          ['the-smart-fridge', { en: 'Polite, and not so polite', fa: 'مؤدبانه و نه‌چندان مؤدبانه' }],
          ['why-is-the-sky-blue', { en: 'Explaining why', fa: 'دلیل آوردن' }],
          ['the-five-minute-meeting', { en: 'Asking for help', fa: 'کمک خواستن' }],
          ['the-lighthouse-letter', { en: 'Past perfect without fear', fa: 'گذشتهٔ کامل، بدون ترس' }],
        ],
      },
      {
        title: { en: 'Bedtime stories', fa: 'قصه‌های شب' },
        description: {
          en: 'Five quiet stories for the end of the day.',
          fa: 'پنج قصهٔ آرام برای پایان روز.',
        },
        videos: each(
          { en: 'Good night with “{title}”', fa: 'شب‌به‌خیر با «{title}»' },
          'the-fox-and-the-moon',
          'the-night-train',
          'the-lighthouse-letter',
          'the-yellow-umbrella',
          'why-is-the-sky-blue',
        ),
      },
      {
        title: { en: 'Half a minute', fa: 'نیم دقیقه' },
        description: {
          en: 'Short enough for the lift, and made for a phone in one hand.',
          fa: 'به اندازهٔ یک آسانسور، و مناسب گوشی در یک دست.',
        },
        videos: [
          ['the-old-lighthouse', { en: 'Did she buy a lighthouse?', fa: 'فانوس دریایی خرید؟' }],
          ['half-a-cake', { en: 'Half a cake is missing', fa: 'نصف کیک نیست' }],
        ],
      },
    ],
  },
  {
    slug: 'curious-minds',
    owner: 'Mina Rostami',
    subscribers: 8_900,
    playlists: [
      {
        title: { en: 'Big questions', fa: 'پرسش‌های بزرگ' },
        description: { en: 'What a child asks and an adult cannot answer.', fa: 'آنچه کودک می‌پرسد و بزرگ‌تر نمی‌داند.' },
        videos: each(
          { en: 'The question behind “{title}”', fa: 'پرسش پشت «{title}»' },
          'why-is-the-sky-blue',
          'the-fox-and-the-moon',
          'the-lighthouse-letter',
        ),
      },
      {
        title: { en: 'Machines at home', fa: 'ماشین‌های خانگی' },
        description: { en: 'How clever should a fridge be?', fa: 'یخچال تا کجا باید باهوش باشد؟' },
        videos: each(
          { en: 'What we learn from “{title}”', fa: 'آنچه «{title}» یادمان می‌دهد' },
          'the-smart-fridge',
          'who-ate-the-cake',
        ),
      },
    ],
  },
  {
    slug: 'work-talk',
    owner: 'Leila Sadeghi',
    subscribers: 6_300,
    playlists: [
      {
        title: { en: 'In the meeting', fa: 'در جلسه' },
        description: {
          en: 'Ask for help, say no, and finish on time.',
          fa: 'کمک بخواهید، نه بگویید و سر وقت تمام کنید.',
        },
        videos: each(
          { en: 'Useful sentences from “{title}”', fa: 'جمله‌های به‌دردبخور از «{title}»' },
          'the-five-minute-meeting',
          'the-smart-fridge',
        ),
      },
      {
        title: { en: 'Small talk', fa: 'گپ کوتاه' },
        description: {
          en: 'What to say at the coffee machine and at the bus stop.',
          fa: 'کنار دستگاه قهوه یا در ایستگاه اتوبوس چه بگوییم؟',
        },
        videos: each(
          { en: 'Small talk in “{title}”', fa: 'گپ کوتاه در «{title}»' },
          'the-yellow-umbrella',
          'the-night-train',
          'who-ate-the-cake',
        ),
      },
    ],
  },
  {
    slug: 'slow-travel',
    owner: 'Omid Kaveh',
    subscribers: 10_750,
    playlists: [
      {
        title: { en: 'By train and bus', fa: 'با قطار و اتوبوس' },
        description: {
          en: 'The best part is the person in the next seat.',
          fa: 'بهترین بخشش آدمی است که کنارتان می‌نشیند.',
        },
        videos: each(
          { en: 'On the road with “{title}”', fa: 'در راه با «{title}»' },
          'the-night-train',
          'the-yellow-umbrella',
        ),
      },
      {
        title: { en: 'By the sea', fa: 'کنار دریا' },
        description: { en: 'Boats, lamps and a lot of wind.', fa: 'قایق و چراغ و یک عالمه باد.' },
        videos: each(
          { en: 'The sea in “{title}”', fa: 'دریا در «{title}»' },
          'the-lighthouse-letter',
          'the-night-train',
        ),
      },
    ],
    unlisted: [['the-yellow-umbrella', { en: 'Waiting for the bus', fa: 'در انتظار اتوبوس' }]],
  },
]
