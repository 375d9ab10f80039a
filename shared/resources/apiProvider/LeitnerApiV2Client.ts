import { LeitnerRootSection } from '../../models/LeitnerRootSection.ts'
import { pageOf } from '../../models/PageAbleContent.ts'
import { area } from '../area.ts'

export const LeitnerApiV2Client = area('v2/leitner-box/', ({ get }) => ({
  /** The start page of the boxes, whole or only these sections. */
  getLeitnerRoot: (page: number, sections?: readonly string[]) =>
    get('root', pageOf(LeitnerRootSection), { query: { 'sections[]': sections, page } }),
}))
