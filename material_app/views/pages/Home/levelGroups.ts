import { locator } from 'material_app/start/locator.ts'
import { EnglishLevel } from 'shared/models/Leitner.ts'
import type { WatchAtYourLevelSection } from 'shared/models/SliderSections.ts'

/** What the user is ready for: everything, while their level isn't known. */
export function levelGroups(
  groups: readonly WatchAtYourLevelSection[],
  level = locator().user.user?.level,
): readonly WatchAtYourLevelSection[] {
  const known = EnglishLevel.fromText(level)
  if (!known) return groups
  const reached = EnglishLevel.members.slice(0, EnglishLevel.members.indexOf(known) + 1)
  return groups.filter(({ name }) => reached.some(each => each === name))
}
