/*
 * Gives an account a past, so that lists, playlists and notices have something to show. Titles are
 * written in English and looked up in the catalogue, then handed to the account's watching,
 * library and comments, which are changed in place. Times count back from now, so the history
 * stays equally recent whenever it is made.
 */
import type { Account } from '../accounts.ts'
import { channels, episodesOf, films, series, type Title, titles, videos } from './catalogue.ts'
import { called } from './find.ts'
import { daysAgo } from './time.ts'

const named = (english: string): Title => called(english, titles)

/**
 * The constant type keeps each playlist a pair of a name and its titles, which the loop below
 * takes apart.
 */
const kept = {
  bookmarks: ['The Lighthouse Letter', 'Tea at Sunset', 'Weather words', 'Next Spring', 'Rainbow'],
  favorites: ['The Yellow Umbrella', 'Six Kilos of Carrots', 'How to tell a story', 'The Captain’s Lamp'],
  playlists: [
    ['برای بعد', []],
    ['On the bus', ['Did she buy a lighthouse?', 'Half a cake is missing', 'Midnight Snack', 'Station']],
    ['آخر هفته با بچه‌ها', ['Brown Marks on the Floor', 'The Fox and the Moon', 'Who Ate the Cake?']],
  ],
} as const

/** What the account with some history has watched, kept and said so far. */
export function furnishWatching({ watching, library, comments }: Account): void {
  const played = [
    ['The Yellow Umbrella', 80, 150],
    ['An Apple for an Umbrella', 80, 74],
    ['Who Ate the Cake?', 80, 50],
    ['A Bowl of Light', 41, 26],
    ['Asking for help', 22, 9],
    ['The Smart Fridge', 33, 2],
  ] as const
  for (const [title, second, hoursAgo] of played) {
    watching.play(named(title), second, Date.now() - hoursAgo * 60 * 60 * 1000)
  }
  // Older ones, half of them seen to the end, fill further pages.
  const older = [...series.flatMap(episodesOf).slice(-24), ...films.slice(8, 12), ...videos.slice(2, 8)]
  older.forEach((title, i) => {
    // Four titles take turns: the first and third are seen to the end, the second to 0.3 and the
    // fourth to 0.75 of their length.
    const part = [1, 0.3, 1, 0.75][i % 4] ?? 1
    // The first is 8 days old, the next 9.7. All are older than the 150 hours, or 6.25 days, of
    // the list above.
    watching.play(title, Math.round(title.recording.duration * part), daysAgo(8 + i * 1.7))
  })
  for (const show of [...series.slice(0, 2), ...channels.slice(0, 2)]) watching.toggleSubscription(show)
  watching.hearsOfFilms = true

  // More than a page of episodes, with a few other things over them.
  for (const episode of series.flatMap(episodesOf).slice(-24)) library.toggleBookmark(episode)
  for (const title of kept.bookmarks) library.toggleBookmark(named(title))
  for (const title of kept.favorites) library.add(library.favorites, named(title))
  // In this loop "titles" are the names in one playlist, while named() still searches the
  // catalogue. The empty playlist is created all the same.
  for (const [name, titles] of kept.playlists) {
    const list = library.create(name)
    for (const title of titles) library.add(list, named(title))
  }
  comments.add(named('The Smart Fridge'), 'کاش یخچال من هم انگلیسی یادم می‌داد!')
  // A notice tells of this answer.
  const ending = 'پایانش را خیلی دوست داشتم.'
  comments.recall(named('The Night Train'), ending, 'I liked the ending, too!', ['Ruth Ellery', 6], daysAgo(0.4))
}
