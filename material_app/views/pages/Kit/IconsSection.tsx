/*
 * Shows each icon of the app with its name, read from the icon table itself, so a new entry
 * appears here unasked.
 */
import { type IconName, icons } from 'material_app/assets/icons.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './IconsSection.module.css'
import { KitSection } from './KitSection.tsx'

/**
 * Object.keys is typed as plain strings, hence the cast to IconName.
 */
export const IconsSection = () => (
  <KitSection title="CustomAssetPicture">
    <ul className={styles.icons}>
      {(Object.keys(icons) as IconName[]).map(name => (
        <li key={name} lang="en" className={styles.icon}>
          <CustomAssetPicture asset={name} />
          {name}
        </li>
      ))}
    </ul>
  </KitSection>
)
