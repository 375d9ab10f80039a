/*
 * Puts a title and, once it is known, the size of a paged list into one heading, with the digits
 * written as the reader's language has them.
 */
import { useLanguage } from 'material_app/utils/texts.ts'
import type { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import styles from './AffiliateFriendStatusTab.module.css'

/** The heading of a list, with how many there are in all. */
export function AffiliateFriendTitleComponent<T>({ title, list }: { title: string; list: PagedList<T> }) {
  const language = useLanguage()
  // The list's own total comes first, and 0 counts as one. Without it the loaded items are
  // counted, but not before the list is complete: 20 items with more to come show no number, and
  // 20 in a finished list show 20.
  const total = useBloc(list, ({ items, total, isComplete }) => total ?? (isComplete ? items.length : undefined))
  return (
    <h2 className={styles.title}>
      {title} <span className={styles.total}>{total?.toLocaleString(language)}</span>
    </h2>
  )
}
