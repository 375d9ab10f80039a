import styles from './StoryProgressIndicator.module.css'

interface Props {
  count: number
  story: number
  isCurrent: boolean
}

/** One bar for each story of the group. That of the story which is on fills with `--progress`. */
export const StoryProgressIndicator = ({ count, story, isCurrent }: Props) => (
  <div className={styles.bars} aria-hidden="true">
    {Array.from({ length: count }, (_, index) => (
      <span
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place
        key={index}
        className={styles.bar}
        data-state={index < story ? 'over' : index === story && isCurrent ? 'on' : undefined}
      />
    ))}
  </div>
)
