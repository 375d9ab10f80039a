/*
 * Draws the word box in the header of the player and chooses what a tap does by what is known of
 * the linked box. A box with an id that isn't known to be empty becomes a link to its page. An
 * unknown or empty one becomes a button that looks the box up first, then opens its page or a
 * dialog. Beside it, `WordArrival` follows `isWordFlying` and puts a message in a hidden status.
 */
import type { LinkedLeitner } from 'material_app/blocs/learning/Boxes.ts'
import { hasPage, pushRoute } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { VisuallyHidden } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { showOfflineModeBanner } from '../Banners/showMiniBanner.tsx'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { SkeletonContent } from '../Loading/SkeletonContent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { WordBoxAnimationTarget } from '../WordFlight/WordBoxAnimationTarget.ts'
import { EmptyWordboxDialog } from './EmptyWordboxDialog.tsx'
import { usePlayer } from './PlayerContext.ts'
import styles from './WordBoxHeaderButton.module.css'

/** The box that the words of this film go to, with how many it holds. New words fly into it. */
export function WordBoxHeaderButton() {
  const text = useText()
  const language = useLanguage()
  const { address } = usePage()
  const player = usePlayer()
  const { actions, controller, events, words } = player
  const box = useBloc(words, ({ linkedLeitner }) => linkedLeitner)
  // A box that is already known keeps its count in sight while it is loaded again; the skeleton is
  // only for the first time.
  const isLoading = useBloc(words, ({ isBoxLoading }) => isBoxLoading) && !box
  // Keeps the first part of the current address: `/home/player` and id 5 give
  // `/home/userLeitners/5`.
  const pageOf = ({ id = 0 }: LinkedLeitner) => `/${address.split('/')[1]}/userLeitners/${id}`
  const content = (
    <span className={styles.box}>
      <CustomAssetPicture asset="ic_word_box" size={22} />
      <span dir={language === 'fa' ? 'rtl' : 'ltr'} className={styles.name}>
        {text('leitner_box')}
        {(box?.count || isLoading) && (
          <SkeletonContent isLoading={isLoading} width={28} height={16}>
            <span key={box?.count} className={styles.count}>
              ({digits(box?.count ?? 0, language)})
            </span>
          </SkeletonContent>
        )}
      </span>
    </span>
  )
  // An undefined count passes this test: only a count of exactly 0 takes the link away.
  const href = box?.id !== undefined && box.count !== 0 ? pageOf(box) : undefined
  const open = async () => {
    // The tile has the address itself, so here the film is only paused and full screen left,
    // without a `pushRoute`.
    if (href) {
      controller.pause()
      return actions.exitFullScreen()
    }
    // Only an unknown box stops here without a connection; for an empty one the search goes on.
    if (!box && !navigator.onLine) return showOfflineModeBanner()
    const found = await words.findLinkedLeitner()
    // The answer may be late.
    if (!found || player.isSuspended) return
    // The film plays on behind the dialog. It is paused only in the other branch, once there is a
    // page to go to; a box that has neither a count of 0 nor an id does nothing.
    if (found.count === 0)
      await showAdaptiveDialog(close => <EmptyWordboxDialog onClose={close} />, { label: text('wordbox_empty') })
    else if (found.id !== undefined) {
      controller.pause()
      actions.exitFullScreen()
      await pushRoute(pageOf(found))
    }
  }
  // It may hold words, but nobody knows which one it is.
  const isOpenable = href ? hasPage(href) : !box || box.count === 0
  return (
    <span ref={WordBoxAnimationTarget.targetKey} className={styles.place}>
      <WordArrival />
      {isOpenable ? (
        <TapTavikComponent
          onTap={() => void open()}
          href={href}
          analyticsEvent={['VideoPlayerWordBoxHeaderButton', { player_session_id: events.playerSessionId }]}
          borderRadius={24}
        >
          {content}
        </TapTavikComponent>
      ) : (
        content
      )}
    </span>
  )
}

/** Tells those who can't see the word fly that it is in the box. */
function WordArrival() {
  const text = useText()
  const isFlying = useBloc(usePlayer().actions, ({ isWordFlying }) => isWordFlying)
  // Remembers the flag of the last render to notice when it turns. From true to false a word has
  // arrived and the text appears; from false to true it is cleared, so that the next arrival
  // changes the status again.
  const [last, setLast] = useState({ isFlying, hasArrived: false })
  // Setting state while rendering makes React render again at once; by then both flags are equal,
  // which ends it.
  if (isFlying !== last.isFlying) setLast({ isFlying, hasArrived: last.isFlying })
  return <VisuallyHidden role="status">{last.hasArrived && text('added_to_leitner')}</VisuallyHidden>
}
