import { Bar, Row, Thumbnail, TitleWithOptions } from './pieces.tsx'
import styles from './skeletons.module.css'

/** Two short lines, and below them a line with a button. */
export const ActionRowSkeleton = () => (
  <Row kind={`${styles.framed} ${styles.square} ${styles.action}`} thumbnail={<Thumbnail />}>
    <Bar width="12.5vw" height={15} />
    <Bar width="12.5vw" height={15} />
    <span className={styles.actionLine}>
      <Bar width="25vw" height={15} />
      <span className={styles.button} />
    </span>
  </Row>
)

/** A title with options, two lines and three chips beside a wide picture. */
export const LandscapeRowSkeleton = () => (
  <Row kind={`${styles.neutral} ${styles.landscapeRow}`} thumbnail={<Thumbnail />}>
    <DetailLines />
  </Row>
)

/** The same beside an upright picture. */
export const PortraitRowSkeleton = () => (
  <Row kind={`${styles.neutral} ${styles.portraitRow}`} thumbnail={<Thumbnail shape="portrait" />}>
    <DetailLines />
  </Row>
)

const DetailLines = () => (
  <>
    <TitleWithOptions />
    <Bar width="83px" height={12} />
    <span className={styles.chips}>
      <Bar height={12} />
      <Bar height={12} />
      <Bar height={12} />
    </span>
  </>
)
