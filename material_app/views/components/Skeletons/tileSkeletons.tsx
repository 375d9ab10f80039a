import { Bar, Thumbnail, Tile, TitleWithOptions } from './pieces.tsx'
import styles from './skeletons.module.css'

/** A wide picture, a title with options, and a short line. */
export const OptionsTileSkeleton = () => (
  <Tile kind={styles.inset}>
    <Thumbnail />
    <TitleWithOptions />
    <Bar width="25vw" />
  </Tile>
)

/** An upright picture with two lines. */
export const PortraitTileSkeleton = () => (
  <Tile kind={styles.card}>
    <Thumbnail shape="portrait" />
    <Bar />
    <Bar height={14} />
  </Tile>
)

/** A wide picture with three short lines. */
export const ThreeLineTileSkeleton = () => (
  <Tile kind={styles.inset}>
    <Thumbnail />
    <Bar width="25vw" />
    <Bar width="25vw" />
    <Bar width="25vw" />
  </Tile>
)

/** A card on the page's own colour: a wide picture, a title with options, and a short line. */
export const LandscapeTileSkeleton = () => (
  <Tile kind={`${styles.neutral} ${styles.padded}`}>
    <Thumbnail />
    <TitleWithOptions />
    <Bar width="110px" />
  </Tile>
)
