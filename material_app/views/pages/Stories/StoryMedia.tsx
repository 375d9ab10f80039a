/*
 * Stacks the pictures of a story and its neighbours and, on the current face, puts the viewer's
 * video over them. Each picture tells the viewer when it has settled, and StoryVideo reads the
 * viewer's state to decide whether the video is shown and whether a veil covers it. The video
 * element belongs to the viewer; this code only gives it a place in the page.
 */
import { VideoOff } from 'lucide-react'
import type { StoryViewerBloc } from 'material_app/blocs/stories/StoryViewerBloc.ts'
import { isReady, isVideo } from 'material_app/blocs/stories/storyState.ts'
import { type RefCallback, useCallback, useEffect, useEffectEvent } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { StoryItem } from 'shared/models/Story.ts'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { isValidHttpUrl } from '../../components/Pictures/isValidHttpUrl.ts'
import { NetworkPicture } from '../../components/Pictures/NetworkPicture.tsx'
import { CustomPlaceHolder } from '../../components/PlaceHolder/CustomPlaceHolder.tsx'
import styles from './StoryMedia.module.css'

interface Props {
  viewer: StoryViewerBloc
  stories: readonly StoryItem[]
  story: number
  isCurrent: boolean
  /** Whether it fills the stage, which cuts something off, or shows all of itself. */
  fills: boolean
}

/** The picture of a story, or its video once it plays. Those before and after it lie ready underneath. */
export function StoryMedia({ viewer, stories, story, isCurrent, fills }: Props) {
  // With story 2 on, the current face mounts 1, 2 and 3. As the index is the key, a step to story
  // 3 keeps pictures 2 and 3 mounted, drops 1 and adds 4. A face beside it mounts just its one
  // picture.
  const near = isCurrent ? [story - 1, story, story + 1] : [story]
  return (
    <div className={styles.media} data-fills={fills || undefined}>
      {near.map(index => {
        // At either end of the group a neighbour's index finds no story, and nothing is drawn for
        // it.
        const { image_url } = stories[index] ?? {}
        return (
          image_url !== undefined && (
            <StoryPicture key={index} viewer={viewer} address={image_url} isShown={index === story} fills={fills} />
          )
        )
      })}
      {isCurrent && <StoryVideo viewer={viewer} />}
    </div>
  )
}

interface PictureProps {
  viewer: StoryViewerBloc
  address: string
  isShown: boolean
  fills: boolean
}

function StoryPicture({ viewer, address, isShown, fills }: PictureProps) {
  // Hidden neighbours report as well, so the event carries the address to tell which picture has
  // settled.
  const settle = () => viewer.send({ is: 'picture', address })
  // An effect event sees the latest viewer and address without being a dependency, so the effect
  // below runs again only for a new address.
  const settleAtOnce = useEffectEvent(settle)
  useEffect(() => {
    // An address that is not valid http is reported as settled right away, without relying on the
    // picture to do so.
    if (!isValidHttpUrl(address)) settleAtOnce()
  }, [address])
  return (
    <div className={styles.picture} data-shown={isShown || undefined}>
      <NetworkPicture
        url={address}
        fit={fills ? 'cover' : 'contain'}
        placeholder={<CustomPlaceHolder />}
        onSettled={settle}
      />
    </div>
  )
}

function StoryVideo({ viewer }: { viewer: StoryViewerBloc }) {
  // Either waiting or broken raises the veil, and broken decides what is on it: the crossed-out
  // camera instead of the spinner. Until hasPicture is true the video's container is not marked as
  // shown.
  const { isWaiting, isBroken, hasPicture } = useBloc(viewer, ({ state, hasVideoPicture }) => ({
    isWaiting: !isReady(state),
    isBroken: isVideo(state) && state.video === 'broken',
    hasPicture: isVideo(state) && hasVideoPicture,
  }))
  // Appending moves the viewer's one video element here rather than copying it. The callback must
  // stay the same between renders: React calls a changed ref again, which would insert the element
  // anew and could interrupt playback. On unmount the ref gets null, which the optional call
  // skips.
  const place: RefCallback<HTMLElement> = useCallback(element => element?.append(viewer.video), [viewer])
  return (
    <>
      <div ref={place} className={styles.video} data-shown={hasPicture || undefined} />
      {(isWaiting || isBroken) && (
        <div className={styles.veil}>
          {isBroken ? (
            <VideoOff aria-hidden size={42} strokeWidth={1.5} />
          ) : (
            <LoadingWidget strokeWidth={2} color="currentColor" />
          )}
        </div>
      )}
    </>
  )
}
