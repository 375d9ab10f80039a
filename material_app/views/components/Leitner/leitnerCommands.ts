import { sharableLeitner } from 'material_app/models/SharableItem.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { openBoxes } from 'material_app/router/openPages.ts'
import { features } from 'material_app/start/features.ts'
import { locator } from 'material_app/start/locator.ts'
import { codeFor } from 'material_app/utils/codeFor.ts'
import { isInPlayer, type Leitner } from 'shared/models/Leitner.ts'
import { showDisconnectedFromPlayerBanner, showLeitnerResetBanner } from '../Banners/showMiniBanner.tsx'
import type { Command } from '../Menus/CommandMenu.tsx'
import { isSure, offered } from '../Menus/commands.ts'
import { copyLeitner } from './copyLeitner.tsx'
import { editLeitner } from './editLeitner.ts'

const { logEvent } = PostHogAnalyticsEventRepository

export type PlayerPress = 'add_to_player' | 'remove_from_player'

interface Options {
  /** Ready-made boxes are shared only there. */
  readonly isOnItsPage?: boolean
  /** Behind three dots, and not as buttons of their own. */
  readonly isInMenu?: boolean
  /**
   * Shows the copy that the user has made of a shared box, as far as the backend names it. Without this the list of their
   * boxes opens.
   */
  readonly onCopied?: (copy?: Leitner) => void
  /** Lists drop a deleted box by themselves. */
  readonly onDeleted?: () => void
  /** Hears what is asked of the player. */
  readonly onPlayerPress?: (action: PlayerPress) => void
}

/** All that can be done with a box, each with its question. `LeitnerActions` draws them and keeps them up to date. */
export function leitnerCommands(
  leitner: Leitner,
  { isOnItsPage, isInMenu, onCopied, onDeleted, onPlayerPress }: Options = {},
): readonly Command[] {
  const { boxes } = locator()
  const { id, type, is_default } = leitner
  const [isOwn, isShared, isAdded] = [type === 'user', type === 'shared', isInPlayer(leitner)]

  const addToPlayer = async () => {
    onPlayerPress?.('add_to_player')
    const { id: pageId } = pageStack().top
    // Imported at the top, it would import this file in turn: it shows the box with its commands.
    const code = await codeFor('addToPlayer', () => import('./addLeitnerToPlayer.tsx'), pageId)
    await code?.addLeitnerToPlayer(leitner, pageId)
  }
  const removeFromPlayer = async () => {
    onPlayerPress?.('remove_from_player')
    if (await boxes.removeFromPlayer(leitner)) showDisconnectedFromPlayerBanner()
  }
  const remove = async () => {
    if ((await isSure('delete_leitner_description', 'ic_delete')) && (await boxes.remove(leitner))) onDeleted?.()
  }
  const reset = async () => {
    if (!(await isSure('leitner_restart_description', 'ic_retry')) || !(await boxes.reset(leitner))) return
    showLeitnerResetBanner()
  }
  const share = () => {
    const content_type = type === 'admin' ? 'admin_leitner' : 'user_leitner'
    if (isOnItsPage) logEvent('ShareInitiated', { content_id: String(id), content_type })
    else if (isInMenu) logEvent('LeitnerShared')
    void features.share(sharableLeitner(leitner))
  }
  const copy = async () => {
    const copied = await copyLeitner(leitner)
    if (copied) await (onCopied ? onCopied(copied.copy) : openBoxes('user', copied.copy))
  }

  return offered([
    [
      true,
      isAdded
        ? { name: 'player', icon: 'ic_remove_from_media', label: 'unlink_to_player', run: removeFromPlayer }
        : { name: 'player', icon: 'ic_add_to_media', label: 'link_to_player', run: addToPlayer },
    ],
    [
      isOnItsPage || type !== 'admin',
      {
        name: 'share',
        icon: 'ic_share',
        label: 'share',
        run: share,
      },
    ],
    [isOwn, { name: 'edit', icon: 'ic_edit', label: 'edit', run: () => editLeitner(leitner) }],
    [(isOwn && !is_default) || isShared, { name: 'delete', icon: 'ic_delete', label: 'delete', run: remove }],
    [true, { name: 'reset', icon: 'ic_retry', label: 'reset', run: reset }],
    [isShared, { name: 'clone', icon: 'ic_clone_leitner', label: 'clone_leitner', run: copy }],
    [
      type !== 'admin',
      {
        name: 'report',
        icon: 'ic_report',
        label: 'report',
        run: () => void features.report({ type: 'leitner', id: String(id) }, 'leitnerItemMenu'),
      },
    ],
  ])
}
