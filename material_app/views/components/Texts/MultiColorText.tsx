import { cutText, languageOfText } from 'material_app/utils/textDirection.ts'
import { type CSSProperties, createContext, use } from 'react'
import { literally } from 'shared/utils/texts.ts'
import styles from './MultiColorText.module.css'

/** What is being searched for on this page. */
export const SearchQueryContext = createContext<string | undefined>(undefined)

interface Props {
  text: string
  /** The part to colour; without one, what the page searches for. */
  highlight?: string
  maxLines: number
  className?: string
}

/** A title in which the searched part is coloured. */
export function MultiColorText({ text, highlight, maxLines, className = '' }: Props) {
  const query = (highlight ?? use(SearchQueryContext) ?? '').trim()
  const [before, marked, after] = cut(text, query)
  return (
    <span
      {...cutText(text)}
      lang={languageOfText(text)}
      className={`${styles.title} ${className}`}
      style={{ '--lines': maxLines } as CSSProperties}
    >
      {before}
      {marked && <mark className={styles.marked}>{marked}</mark>}
      {after}
    </span>
  )
}

/** Found in the text itself: in lower case some letters have another length. */
function cut(text: string, query: string): [before: string, marked: string, after: string] {
  const found = query ? new RegExp(literally(query), 'iu').exec(text) : null
  if (!found) return [text, '', '']
  const end = found.index + found[0].length
  return [text.slice(0, found.index), found[0], text.slice(end)]
}
