import { LandscapeRowSkeleton } from '../../components/Skeletons/rowSkeletons.tsx'
import styles from './KnowledgeMap.module.css'

/** Where boxes will be. */
export const BoxPlaces = () => (
  <div aria-busy className={styles.boxes}>
    {[1, 2, 3, 4, 5, 6, 7].map(place => (
      <LandscapeRowSkeleton key={place} />
    ))}
  </div>
)
