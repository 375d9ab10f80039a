import { LeitnerRootSection } from '../../models/LeitnerRootSection.ts'
import { pageOf } from '../../models/PageAbleContent.ts'
import type { Query } from '../address.ts'
import { area } from '../area.ts'

export const LeitnerApiV2Client = area('v2/leitner-box/', ({ get }) => ({
  /** The start page of the boxes, whole or only these sections. */
  getLeitnerRoot: (query: Query, sections?: readonly string[]) =>
    get('root', pageOf(LeitnerRootSection), { query: { 'sections[]': sections, ...query } }),
}))
