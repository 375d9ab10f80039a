import { type StoreKind, withSafeBox } from '../../platform/deviceStores.ts'

const store: StoreKind<unknown> = {
  name: 'offlineVideoProgressCacheV1',
  read: stored => stored,
  write: value => value,
}

const secondsIn = (stored: unknown): number => Number.parseInt(String(stored), 10) || 0

/** Beside each place: the last one that the backend has, who has watched the film here, and when. */
const reportedKey = (key: string) => `${key} reported`
const viewerKey = (key: string) => `${key} user`
const timeKey = (key: string) => `${key} time`

/** In milliseconds. Nobody is still watching what was left so long ago. */
const day = 24 * 60 * 60 * 1000

/** Where the viewer stands in films, in whole seconds. The keys are those of the media. */
export const OfflineVideoProgressCache = {
  get: async (key: string): Promise<number> => secondsIn(await withSafeBox(store, places => places.get(key))),

  /**
   * 0 once the backend has the place: from then on it may know a later one, from another device. So it does where it tells
   * one further on that this device has not heard of.
   */
  getUnreported: (key: string, told: number): Promise<number> =>
    withSafeBox(store, async places => {
      const [place, reported] = await Promise.all([places.get(key), places.get(reportedKey(key))])
      const isOutdated = told !== secondsIn(reported) && told > secondsIn(place)
      return isOutdated || secondsIn(place) === secondsIn(reported) ? 0 : secondsIn(place)
    }),

  /** The backend has this place now. A film that still plays over the network has no other one on the device. */
  markReported: (key: string, seconds: number): Promise<void> =>
    withSafeBox(store, async places => {
      const [place, reported, viewer] = await Promise.all(
        [key, reportedKey(key), viewerKey(key)].map(each => places.get(each)),
      )
      if (viewer === undefined) return
      if (secondsIn(place) === secondsIn(reported)) await OfflineVideoProgressCache.note(key, seconds)
      else await places.put(reportedKey(key), seconds)
    }),

  /** The backend has told this place. */
  note: (key: string, seconds: number): Promise<void> =>
    withSafeBox(store, places => places.putAll({ [key]: seconds, [reportedKey(key)]: seconds })),

  /** This user watches the film now. The place of anybody else goes. */
  handOver: (key: string, user: string): Promise<void> =>
    withSafeBox(store, async places => {
      const before = await places.get(viewerKey(key))
      if (before === user) return
      if (before !== undefined) await OfflineVideoProgressCache.delete(key)
      await places.put(viewerKey(key), user)
    }),

  /** Where this user stands in each film. */
  async placesOf(user: string | undefined): Promise<ReadonlyMap<string, number>> {
    const entries = await withSafeBox(store, places => places.entries())
    const own = [...entries].filter(([key]) => [undefined, user].includes(entries.get(viewerKey(key)) as string))
    return new Map(own.map(([key, place]) => [key, secondsIn(place)]))
  },

  /** The films in which the backend lacks the place of this user. What was watched last comes last. */
  async unreportedOf(user: string): Promise<readonly string[]> {
    const entries = await withSafeBox(store, places => places.entries())
    const numberAt = (key: string) => secondsIn(entries.get(key))
    return [...entries.keys()]
      .filter(key => entries.get(viewerKey(key)) === user && numberAt(key) !== numberAt(reportedKey(key)))
      .sort((a, b) => numberAt(timeKey(a)) - numberAt(timeKey(b)))
  },

  /** Of films that are not on the device, the backend alone is to know the place once it has heard of it. */
  forgetTold: (keptFilms: ReadonlySet<string>): Promise<void> =>
    withSafeBox(store, async places => {
      const entries = await places.entries()
      for (const [key, place] of entries) {
        const time = secondsIn(entries.get(timeKey(key)))
        const isTold = secondsIn(place) === secondsIn(entries.get(reportedKey(key)))
        if (time && time < Date.now() - day && isTold && !keptFilms.has(key))
          await OfflineVideoProgressCache.delete(key)
      }
    }),

  save: (key: string, seconds: number) =>
    withSafeBox(store, places => places.putAll({ [key]: seconds, [timeKey(key)]: Date.now() })),
  delete: (key: string) =>
    withSafeBox(store, async places => {
      for (const each of [key, reportedKey(key), viewerKey(key), timeKey(key)]) await places.delete(each)
    }),
  clearAll: () => withSafeBox(store, places => places.clear()),
}
