/*
 * Fetches the boot data and the chat guide under `v1/basic/`, two GETs that take no arguments.
 */
import { Boot } from '../../models/Boot.ts'
import { ChatGuideResponse } from '../../models/ChatGuide.ts'
import { area } from '../area.ts'

export const BasicClient = area('v1/basic/', ({ get }) => ({
  getBoot: () => get('boot', Boot, { endsSession: false }),
  /** What the guided tutorials show. */
  getChatGuide: () => get('chat-guide', ChatGuideResponse),
}))
