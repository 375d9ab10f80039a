import type { PageProps } from '../../../router/PageRoute.ts'
import { type TextKey, useText } from '../../../utils/texts.ts'
import styles from './PlainPage.module.css'

/** Stands for every page that is still to come. */
export function PlainPage({ args }: PageProps<{ title: TextKey }>) {
  const text = useText()
  return (
    <main className={styles.page}>
      <h1 className={styles.title}>{text(args.title)}</h1>
    </main>
  )
}
