/*
 * Shows a page that has nothing but a heading, named by the text key in its arguments. Away from
 * the root tabs a header stands above it, with an empty title because the heading already tells
 * it.
 */
import { usePage } from 'material_app/router/PageHost.tsx'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { isRootTabLocation } from '../../components/AppBars/pageTitle.ts'
import { SimpleHeader } from '../../components/AppBars/SimpleHeader.tsx'
import styles from './PlainPage.module.css'

/** Stands for every page that is still to come. */
export function PlainPage({ args }: { args: { title: TextKey } }) {
  const text = useText()
  const { address } = usePage()
  return (
    <main className={styles.page}>
      {!isRootTabLocation(address) && <SimpleHeader title="" />}
      <h1 className={styles.title}>{text(args.title)}</h1>
    </main>
  )
}
