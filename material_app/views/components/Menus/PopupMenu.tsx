/*
 * Draws a list of choices in a popover at an anchor element and hands the chosen value, or
 * nothing, to onClose. The caller owns the open state; this component keeps only refs for
 * measuring. On each measurement, place combines the anchor's rectangle with the sizes of surface
 * and menu, lets menuPlace pick the corner and returns it as a point to which the popover is
 * pinned. Items are known by their index among the entries that aren't dividers, so values of any
 * type can be listed.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { isPlayerRouteActive } from 'material_app/router/navigation.ts'
import { currentScreen } from 'material_app/utils/responsive.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { type CSSProperties, type ReactNode, useRef } from 'react'
import { Menu, MenuItem, Separator, useLocale } from 'react-aria-components'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { AppPopover } from './AppPopover.tsx'
import { freeScreen } from './freeScreen.ts'
import { menuPlace } from './menuPlace.ts'
import styles from './PopupMenu.module.css'

export interface TavikPopupMenuItem<T> {
  /**
   * Compared with initialValue by ===, so an equal but separate object isn't found. An undefined
   * value would look to onClose like leaving without a choice.
   */
  readonly value: T
  /**
   * Also the text by which typing finds the item; without it, String(value) is used, even when a
   * child is drawn.
   */
  readonly label?: string
  readonly iconAsset?: IconName
  /** Takes the place of the asset. */
  readonly icon?: ReactNode
  /** Takes the place of icon and label. */
  readonly child?: ReactNode
  /** At least, in pixels. */
  readonly height?: number
}

/**
 * A divider gets no index of its own and can't be chosen.
 */
export type TavikPopupMenuEntry<T> = TavikPopupMenuItem<T> | 'divider'

export interface PopupMenuOptions<T> {
  /** Marked, and scrolled into view. */
  readonly initialValue?: T
  /** Over its anchor, or under it. */
  readonly anchorMode?: 'over' | 'under'
  /**
   * Moves the anchor's left, right and top before the side is picked, so a large x can change
   * which side the menu lines up with.
   */
  readonly anchorOffset?: { readonly x: number; readonly y: number }
  readonly menuColor?: string
  readonly menuShape?: Pick<CSSProperties, 'border' | 'borderRadius'>
  readonly elevation?: number
  /** In pixels. */
  readonly constraints?: Readonly<Partial<Record<'minWidth' | 'maxWidth' | 'minHeight' | 'maxHeight', number>>>
  /**
   * The duration is in milliseconds. Without an animation, neither --duration nor --curve is set.
   */
  readonly animation?: { readonly duration: number; readonly curve?: string }
  /** What the menu is about, for those who can't see its button. */
  readonly label?: string
}

interface Props<T> {
  /**
   * Measured again on each placement, so it has to stay in the document while the menu is open: a
   * detached element measures as all zeros.
   */
  anchor: Element
  entries: readonly TavikPopupMenuEntry<T>[]
  options: PopupMenuOptions<T>
  isOpen: boolean
  onClose: (value?: T) => void
}

export function PopupMenu<T>({ anchor, entries, options, isOpen, onClose }: Props<T>) {
  const { initialValue, anchorMode, anchorOffset = { x: 0, y: 0 }, elevation = 3, animation, constraints } = options
  const { direction } = useLocale()
  const surface = useRef<HTMLElement>(null)
  const menu = useRef<HTMLDivElement>(null)
  const items = entries.filter(entry => entry !== 'divider')
  // An index in items, not in entries: for edit, move, divider, delete, the value 'delete' gives
  // 2. Without a match it is -1, which turns selection off below.
  const initial = initialValue === undefined ? -1 : items.findIndex(({ value }) => value === initialValue)

  const free = freeScreen()
  // Never more than the free height. With free.top 30 and free.bottom 780, no constraint gives
  // min(780, 750) = 750, and a constraint of 80 stays 80.
  const maxHeight = Math.min(constraints?.maxHeight ?? free.bottom, free.bottom - free.top)
  const place = () => {
    const { left, top, right, height } = anchor.getBoundingClientRect()
    const x = anchorOffset.x
    // 'under' starts at the anchor's lower edge: a height of 40 and an offset of 8 put the menu 48
    // below the anchor's top. Any other mode starts at its top.
    const y = anchorOffset.y + (anchorMode === 'under' ? height : 0)
    const { offsetWidth = 0, offsetHeight = 0 } = surface.current ?? {}
    // Its entries come after the first measurement, which may have left no room for them.
    const { scrollHeight = 0, clientHeight = 0 } = menu.current ?? {}
    // The height counts what the menu still hides by scrolling: a surface of 100 whose menu shows
    // 90 of 300 needs 100 + 300 - 90 = 310, limited to maxHeight.
    const corner = menuPlace(
      { left: left + x, top: top + y, right: right + x },
      { width: offsetWidth, height: Math.min(offsetHeight + scrollHeight - clientHeight, maxHeight) },
      currentScreen(),
      freeScreen(),
      direction,
    )
    // Without width or height, the target's bottom left is the corner itself, and that is where
    // the popover's top left goes.
    return new DOMRect(corner.x, corner.y, 0, 0)
  }

  return (
    <AppPopover
      ref={surface}
      triggerRef={{ current: anchor }}
      getTargetRect={place}
      placement="bottom left"
      offset={0}
      containerPadding={0}
      shouldFlip={false}
      maxHeight={maxHeight}
      isOpen={isOpen}
      inert={!isOpen}
      onOpenChange={isOpen => isOpen || onClose()}
      aria-label={options.label}
      className={styles.surface}
      data-theme={isPlayerRouteActive() ? 'dark' : undefined}
      style={
        {
          minWidth: constraints?.minWidth,
          maxWidth: constraints?.maxWidth,
          minHeight: constraints?.minHeight,
          ...options.menuShape,
          background: options.menuColor,
          '--elevation': `${elevation}px`,
          '--duration': animation && `${animation.duration}ms`,
          '--curve': animation?.curve,
        } as CSSProperties
      }
    >
      <Menu
        ref={menu}
        className={styles.menu}
        aria-label={options.label}
        autoFocus="first"
        selectionMode={initial < 0 ? 'none' : 'single'}
        selectedKeys={[initial]}
        onAction={key => onClose(items[Number(key)]?.value)}
      >
        {entries.map((entry, index) =>
          entry === 'divider' ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: a divider has nothing but its place
            <Separator key={`divider ${index}`} className={styles.divider} />
          ) : (
            <Item key={items.indexOf(entry)} id={items.indexOf(entry)} item={entry} />
          ),
        )}
      </Menu>
    </AppPopover>
  )
}

/**
 * The id must be the index in items, since onAction looks the value up by it. A null child or icon
 * counts as not given and falls through to the next choice.
 */
const Item = <T,>({ id, item }: { id: number; item: TavikPopupMenuItem<T> }) => (
  <MenuItem
    id={id}
    textValue={item.label ?? String(item.value)}
    className={styles.item}
    style={{ minHeight: item.height }}
  >
    {item.child ?? (
      <>
        {item.icon ?? (item.iconAsset && <CustomAssetPicture asset={item.iconAsset} size={20} />)}
        <span {...cutText(item.label)} className={styles.label}>
          {item.label}
        </span>
      </>
    )}
  </MenuItem>
)
