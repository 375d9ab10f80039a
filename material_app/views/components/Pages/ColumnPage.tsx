import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import styles from './ColumnPage.module.css'
import { SliverPage } from './SliverPage.tsx'

interface Props {
  title: TextKey
  /** Something to fill in: narrower, its button in the middle. */
  isForm?: boolean
  children: ReactNode
}

/** A page of settings: one column, as wide as its lines can be read. */
export function ColumnPage({ title, isForm, children }: Props) {
  const text = useText()
  return (
    <SliverPage title={text(title)} actions={[]}>
      <div className={styles.column} data-form={isForm || undefined}>
        {children}
      </div>
    </SliverPage>
  )
}
