/** The quality that follows the network. All others are named after their height: "720p". */
export const autoQuality = 'Auto'

/** For small videos, which keep one quality whatever it is called. */
export const lowestQuality = 'Lowest'
export const highestQuality = 'Highest'

/** The level of a quality by its name. Any other name follows the network. */
export function levelOf(levels: ReadonlyMap<string, number>, name: string): number {
  const all = [...levels.values()]
  const level = name === lowestQuality ? all[0] : name === highestQuality ? all.at(-1) : levels.get(name)
  return level ?? -1
}

/** Larger pictures stutter on the weak devices of these makers. Not every browser names the maker. */
const isWeakHuawei = (): boolean => {
  const { deviceMemory = 8, userAgent } = navigator as Navigator & { deviceMemory?: number }
  return deviceMemory < 4 && /huawei|honor/i.test(userAgent)
}

/** The largest picture, by its shorter side, that "Auto" loads. */
export const qualityCapHeight = (): number => (isWeakHuawei() ? 360 : window.innerWidth <= 834 ? 480 : 720)

export interface PictureSize {
  readonly width: number
  readonly height: number
}

/** A portrait video counts by its width. */
const shorterSide = ({ width, height }: PictureSize): number => Math.min(width, height)

/** The place of the largest level within the cap, or of the smallest one where all exceed it. */
export const cappedLevel = (levels: readonly PictureSize[], capHeight: number): number =>
  Math.max(
    0,
    levels.findLastIndex(level => shorterSide(level) <= capHeight),
  )

/** The fixed qualities with the places of their levels, lowest first. Levels of unknown size are left to "Auto". */
export function fixedQualities(levels: readonly PictureSize[]): ReadonlyMap<string, number> {
  const sized = levels.map((level, index) => ({ index, height: shorterSide(level) })).filter(({ height }) => height > 0)
  return new Map(sized.sort((a, b) => a.height - b.height).map(({ index, height }) => [`${height}p`, index]))
}
