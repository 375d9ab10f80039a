import { isBuilt } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/utils/locator.ts'
import type { LastActivityItem } from 'shared/models/LastActivityItem.ts'
import { leitnerRouteSegment } from 'shared/models/routePaths.ts'

export const ownerOf = ({ creator_id }: LastActivityItem) =>
  creator_id === Number(locator().user.user?.id ?? 0) ? 'user' : 'admin'

/** Where a word box goes on. */
export const examAddress = (root: string, item: LastActivityItem): string =>
  `${root}/${leitnerRouteSegment(item.id ?? 0, ownerOf(item))}/exam`

/** Films always; word boxes as soon as there are exams. */
export const playable = (items: readonly LastActivityItem[]): readonly LastActivityItem[] =>
  items.filter(item => item.type && (item.type !== 'leitner' || isBuilt(examAddress('/home', item))))
