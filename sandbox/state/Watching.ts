import type { Channel, Film, Series, Title } from '../world/catalogue.ts'

interface Played {
  readonly title: Title
  /** How far it was played, in seconds. */
  readonly second: number
  readonly at: number
  /** It had been watched before, and its end has not come again. */
  readonly isAgain?: boolean
}

/** A user counts as back at home for so long, in milliseconds. */
const stay = 60_000

/** What one user watches, and what they want to hear of. */
export class Watching {
  hearsOfFilms = false
  private wasRefused = false
  private homeUntil = 0
  private readonly watched = new Set<Title>()
  private readonly subscriptions = new Set<Series | Channel>()
  private readonly ratings = new Map<Film, number>()
  private readonly watchedStories = new Set<string>()
  private played: readonly Played[] = []

  /** The last one first. */
  get history(): readonly Played[] {
    return this.played
  }

  placeIn = (title: Title): number => this.played.find(each => each.title === title)?.second ?? 0

  /** Without a place it was only opened. Whoever comes near the end has watched it. */
  play(title: Title, second = this.placeIn(title), at = Date.now()): void {
    const length = title.recording.duration
    const isAtEnd = second >= length * 0.95
    const isAgain = !isAtEnd && this.hasWatched(title)
    const played = { title, second: Math.min(Math.max(0, second), length), at, isAgain }
    this.played = [played, ...this.played.filter(each => each.title !== title)].sort((a, b) => b.at - a.at)
    if (isAtEnd) this.watched.add(title)
  }

  /** Everybody seems to sit behind a VPN, until the app was refused a film and has looked again where the user is. */
  get isFarAway(): boolean {
    return Date.now() > this.homeUntil
  }
  refuse(): void {
    this.wasRefused = true
  }
  lookAgain(): void {
    if (this.wasRefused) this.homeUntil = Date.now() + stay
    this.wasRefused = false
  }

  get watchedCount(): number {
    return this.watched.size
  }
  hasWatched = (title: Title): boolean => this.watched.has(title)
  toggleWatched = (title: Title): boolean => toggle(this.watched, title)

  isSubscribed = (show: Series | Channel): boolean => this.subscriptions.has(show)
  toggleSubscription = (show: Series | Channel): boolean => toggle(this.subscriptions, show)

  rate(film: Film, rating: number): void {
    this.ratings.set(film, rating)
  }
  ratingOf = (film: Film): number | undefined => this.ratings.get(film)

  hasSeenStory = (id: string): boolean => this.watchedStories.has(id)
  seeStory(id: string): void {
    this.watchedStories.add(id)
  }

  /** Which of these was played last. */
  lastOf = <T extends Title>(titles: readonly T[]): T | undefined =>
    this.played.flatMap(({ title }) => titles.find(each => each === title) ?? [])[0]

  /** The one that was played last, or what follows it once it is watched. */
  nextOf<T extends Title>(titles: readonly T[]): T | undefined {
    const last = this.lastOf(titles)
    if (!last || this.played.find(({ title }) => title === last)?.isAgain) return last
    return titles.slice(titles.indexOf(last)).find(title => !this.hasWatched(title)) ?? last
  }
}

/** Whether it is in there now. */
function toggle<T>(set: Set<T>, item: T): boolean {
  if (set.delete(item)) return false
  set.add(item)
  return true
}
