import { Component, type ReactNode, type RefObject } from 'react'

interface Props<T> {
  items: readonly T[]
  itemKey: (item: T) => string | number
  list: RefObject<HTMLElement | null>
  scrollArea: RefObject<HTMLElement | null>
  children: ReactNode
}

interface Place {
  readonly key: string | number
  readonly top: number
}

/**
 * Keeps what is read in its place when items come or go above it. In a list that holds only those near the screen the
 * browser can't: its boxes stay, and other items move into them. Only a class hears of a change before the page shows it.
 */
export class KeptPlace<T> extends Component<Props<T>> {
  override getSnapshotBeforeUpdate({ items, itemKey }: Props<T>): Place | null {
    const { list, scrollArea } = this.props
    if (items === this.props.items || !list.current || !scrollArea.current) return null
    const edge = scrollArea.current.getBoundingClientRect().top
    const shown = [...list.current.querySelectorAll('[aria-posinset]')]
    const first = shown.find(element => element.getBoundingClientRect().top >= edge)
    const index = Number(first?.getAttribute('aria-posinset')) - 1
    const item = items[index]
    // Whoever stands at the beginning is to see what is new there.
    if (!first || index < 1 || item === undefined) return null
    return { key: itemKey(item), top: first.getBoundingClientRect().top }
  }

  override componentDidUpdate(_: Props<T>, __: unknown, place: Place | null): void {
    if (!place || !this.scrollBackTo(place)) return
    // By the second frame the boxes have the heights of what is in them now.
    requestAnimationFrame(() => requestAnimationFrame(() => this.scrollBackTo(place)))
  }

  /** Gives how far it had moved. */
  private scrollBackTo(place: Place): number {
    const { items, itemKey, list, scrollArea } = this.props
    const index = items.findIndex(item => itemKey(item) === place.key)
    const element = list.current?.querySelector(`[aria-posinset="${index + 1}"]`)
    const moved = element ? element.getBoundingClientRect().top - place.top : 0
    if (moved && scrollArea.current) scrollArea.current.scrollTop += moved
    return moved
  }

  override render(): ReactNode {
    return this.props.children
  }
}
