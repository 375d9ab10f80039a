import { type Photo, photoUrl } from 'shared/models/Photo.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { NetworkPicture } from '../../components/Pictures/NetworkPicture.tsx'
import styles from './GenreIcon.module.css'

/** The icon beside the heading of a genre, in the colour of the app whatever colours it came in. */
export function GenreIcon({ icon = [] }: { icon?: readonly Photo[] }) {
  const url = icon[0] && photoUrl(icon[0], 'mobile')
  const placeholder = <CustomAssetPicture asset="ic_category" size={22} />
  return (
    <span className={styles.icon}>
      {url ? <NetworkPicture key={url} url={url} fit="contain" placeholder={placeholder} /> : placeholder}
    </span>
  )
}
