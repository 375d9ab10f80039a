import { homeMoreAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { ReactNode } from 'react'
import type { SectionType } from 'shared/models/Section.ts'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import type { SectionEvents } from './sectionEvents.ts'

export interface Group<T> {
  readonly name: string | undefined
  readonly title: string | undefined
  readonly items: readonly T[] | undefined
}

interface Props<T> {
  section: SectionType
  /** Absent while it is still to come. */
  group: Group<T> | undefined
  events: SectionEvents
  hasFullList?: boolean
  gap?: number
  children: (item: T | undefined, index: number) => ReactNode
}

/** What leads from a heading to all that belongs there. */
export function useFullList(section: SectionType, events: SectionEvents) {
  const { address } = usePage()
  return ({ name, title = '' }: Group<unknown>) => ({
    href: homeMoreAddress(address, section, name, title),
    onPress: () => events.openList(name),
  })
}

/** A row of a section under its heading. */
export function SectionRow<T>({ section, group, events, hasFullList = true, gap, children }: Props<T>) {
  const fullList = useFullList(section, events)
  return (
    <MediaRow
      title={group?.title}
      items={group && (group.items ?? [])}
      gap={gap}
      {...(group && hasFullList && fullList(group))}
    >
      {children}
    </MediaRow>
  )
}

/** Rows with a heading and something under it; while they are still to come, the places of two. */
export const shownGroups = <G extends Group<unknown>>(groups: readonly G[] | undefined): readonly (G | undefined)[] =>
  groups?.filter(({ title, items }) => title && items?.length) ?? [undefined, undefined]
