import { useFocusOnArrival } from 'material_app/router/useArrival.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, type ReactNode, type RefObject, useRef } from 'react'
import type { HeaderProps } from '../AppBars/headerProps.ts'
import { SimpleHeader } from '../AppBars/SimpleHeader.tsx'
import { SliverHeader } from '../AppBars/SliverHeader.tsx'
import { usePageName } from './PageName.ts'
import { BelowHeaderContext, headerHeight, PinnedBar } from './PinnedBar.tsx'
import { PullToRefresh } from './PullToRefresh.tsx'
import { ScrollArea } from './ScrollArea.tsx'
import { ScrollbarWithButtons } from './ScrollbarWithButtons.tsx'
import styles from './SliverPage.module.css'
import { useLoadMore } from './useLoadMore.ts'

interface Props extends HeaderProps {
  children: ReactNode
  /** For the browser's tab, where the header says only what kind of page it is. */
  pageName?: string
  /** Stays under the header, 68 high where that leaves with the content, else 112. */
  bottom?: ReactNode
  /** The area in which the page scrolls, for pages that scroll it themselves. */
  controller?: RefObject<HTMLDivElement | null>
  /** Called before the reader comes to the end. A list that has no further page does nothing. */
  onLoadMore?: () => Promise<unknown>
  /** How many items show. */
  itemCount?: number
  /** Lets a finger load the page anew. */
  onRefresh?: () => Promise<unknown>
  /** Around the content. */
  padding?: CSSProperties['padding']
  /** The header leaves with the content on phones. */
  useSliverHeaderOnMobile?: boolean
  /** The header leaves with the content on every screen. */
  useSliverHeader?: boolean
  /** The header looks like one that leaves, but stays. */
  pinnedHeader?: boolean
}

const bottomHeight = 68

/** The frame of nearly every page: a header over content that scrolls. */
export function SliverPage({
  children,
  pageName,
  bottom,
  controller,
  onLoadMore,
  itemCount,
  onRefresh,
  padding,
  useSliverHeaderOnMobile = true,
  useSliverHeader = false,
  pinnedHeader = false,
  ...header
}: Props) {
  const text = useText()
  const { kind } = useScreen()
  const own = useRef<HTMLDivElement>(null)
  const area = controller ?? own
  const page = useRef<HTMLElement>(null)
  // It may take over from a page that only said that something is on its way, and had the focus.
  useFocusOnArrival(page)
  usePageName(pageName || header.title)
  useLoadMore(area, { itemCount, onLoadMore })
  const isCollapsing = useSliverHeader || header.isInnerPage || (kind === 'mobile' && useSliverHeaderOnMobile)
  const belowHeader = {
    offset: isCollapsing ? headerHeight : 0,
    travel: isCollapsing && !pinnedHeader ? headerHeight : 0,
  }
  return (
    <main
      ref={page}
      tabIndex={-1}
      className={styles.page}
      aria-label={text(kind === 'desktop' ? 'desktop_page' : 'mobile_page', { title: header.title })}
    >
      {!isCollapsing && <SimpleHeader {...header} bottom={bottom && <div className={styles.bottom}>{bottom}</div>} />}
      <ScrollbarWithButtons area={area} isShown={!isCollapsing && kind !== 'mobile'}>
        <ScrollArea ref={area}>
          <BelowHeaderContext value={belowHeader}>
            {isCollapsing && <SliverHeader {...header} pinned={pinnedHeader} />}
            {isCollapsing && bottom && <PinnedBar height={bottomHeight}>{bottom}</PinnedBar>}
            <div
              className={isCollapsing ? styles.belowSliver : styles.belowSimple}
              data-list={itemCount !== undefined}
              style={{ padding }}
            >
              {children}
            </div>
          </BelowHeaderContext>
        </ScrollArea>
        {onRefresh && <PullToRefresh area={area} onRefresh={onRefresh} />}
      </ScrollbarWithButtons>
    </main>
  )
}
