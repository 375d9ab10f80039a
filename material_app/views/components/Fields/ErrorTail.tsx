import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './ErrorTail.module.css'

/** The message under a field, or under any other choice that is still missing. */
export function ErrorTail({ message }: { message: string }) {
  return (
    <span role="alert" className={styles.tail}>
      <CustomAssetPicture asset="ic_danger" size={16} />
      {message}
    </span>
  )
}
