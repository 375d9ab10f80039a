/*
 * Requests a share link for one item and reads it as a `ShareModel`.
 */
import { ShareItem, ShareModel } from '../../models/Share.ts'
import { area } from '../area.ts'

export const ShareClient = area('v1/share/', ({ post }) => ({
  generateShareLink: (item: ShareItem) =>
    post('generate-share-link', ShareModel, ShareItem.toJson(item), { repeatable: true }),
}))
