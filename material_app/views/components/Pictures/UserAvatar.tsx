import { locator } from 'material_app/utils/locator.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CustomAssetPicture } from './CustomAssetPicture.tsx'
import { NetworkPicture } from './NetworkPicture.tsx'
import styles from './UserAvatar.module.css'

/** The picture of the signed-in user. */
export function UserAvatar({ radius }: { radius: number }) {
  const url = useBloc(locator().user, ({ avatarUrl }) => avatarUrl)
  return (
    <span className={styles.avatar} style={{ width: radius * 2 }}>
      <NetworkPicture key={url} url={url} placeholder={<CustomAssetPicture asset="ic_profile" size={radius} />} />
    </span>
  )
}
