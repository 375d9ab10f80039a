/*
 * Draws a person as a round of the given radius: from a valid address the network picture, with an
 * icon while it loads or when it fails, otherwise a preset face chosen by name. UserAvatar only
 * reads address and name from the user's bloc and leaves the drawing to PersonAvatar.
 */
import { locator } from 'material_app/start/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CustomAssetPicture } from './CustomAssetPicture.tsx'
import { isValidHttpUrl } from './isValidHttpUrl.ts'
import { NetworkPicture } from './NetworkPicture.tsx'
import { presetAvatar } from './presetAvatar.ts'
import styles from './UserAvatar.module.css'

/** The picture of the signed-in user, or else a drawn face. */
export function UserAvatar({ radius }: { radius: number }) {
  const [url, name] = useBloc(
    locator().user,
    ({ avatarUrl, user }) => [avatarUrl, user?.username ?? user?.fullname ?? ''] as const,
  )
  return <PersonAvatar url={url} name={name} radius={radius} />
}

interface Props {
  url: string | undefined
  /** Without a picture it decides which face is drawn. */
  name: string
  /**
   * In pixels, half the width: 20 gives an avatar 40 wide with an icon of 20.
   */
  radius: number
}

export function PersonAvatar({ url, name, radius }: Props) {
  return (
    <span className={styles.avatar} style={{ width: radius * 2 }} data-private>
      {isValidHttpUrl(url) ? (
        <NetworkPicture key={url} url={url} placeholder={<CustomAssetPicture asset="ic_profile" size={radius} />} />
      ) : (
        <img src={presetAvatar(name)} alt="" width={radius * 2} />
      )}
    </span>
  )
}
