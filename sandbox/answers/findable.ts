/*
 * Gathers series, seasons, channels, playlists and titles into one flat list, built once at load
 * and so for no user in particular. An entry carries its title in both languages for matching, and
 * a function that writes it only when the MediaJson of the asking user is passed in.
 */
import { type Channel, channels, type Playlist, type Season, type Series, series, titles } from '../world/catalogue.ts'
import type { Texts } from '../world/texts.ts'
import type { MediaJson } from './MediaJson.ts'

interface Findable {
  /** By which it is found. */
  readonly title: Texts
  readonly json: (write: MediaJson) => object
}

const itself = (item: Parameters<MediaJson['item']>[0]): Findable => ({
  title: item.title,
  json: write => write.item(item),
})

/**
 * Takes the series first, so that the result fits straight into map. Seasons are named after their
 * series: season 2 ends in "season 2" in English and in ۲ in Persian.
 */
const seasonOf =
  ({ title, genres }: Series) =>
  (season: Season): Findable => {
    const number = season.number.toLocaleString('fa')
    return {
      title: { en: `${title.en}: season ${season.number}`, fa: `${title.fa}: فصل ${number}` },
      json: write => ({
        ...write.season(season),
        type: 'season',
        series_title: write.text(title),
        genres: genres.map(write.genre),
      }),
    }
  }

const playlistOf =
  ({ title }: Channel) =>
  (playlist: Playlist): Findable => ({
    title: playlist.facts.title,
    json: write => ({ ...write.playlist(playlist), type: 'playlist', channel_title: write.text(title) }),
  })

/** What the search looks through: things of every kind. */
export const findable: readonly Findable[] = [
  ...series.flatMap(show => [itself(show), ...show.seasons.map(seasonOf(show))]),
  ...channels.flatMap(channel => [itself(channel), ...channel.playlists.map(playlistOf(channel))]),
  ...titles.map(itself),
]
