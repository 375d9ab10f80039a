/*
 * Shows a button with the present choice, which opens a popover of collapsible groups and, where
 * the caller names it, an option for the whole. The choice itself belongs to the caller: a press
 * reports it through the callback and closes the popover, and the label and marks change only once
 * new props arrive. Kept here is just whether the popover is open and which group is unfolded.
 */
import { useRef, useState } from 'react'
import { Button, Dialog, Disclosure, DisclosureGroup, DisclosurePanel, Heading, Popover } from 'react-aria-components'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './GroupPicker.module.css'

export interface Choice {
  /**
   * Both ids are compared to mark the chosen item, so an item id has to be unique only within its
   * group. Group ids must differ from each other, as they are also the keys of the unfolded state.
   */
  readonly groupId: number
  readonly itemId: number
}

interface Entry {
  readonly id: number
  readonly label: string
}

export interface PickerGroup extends Entry {
  readonly items: readonly Entry[]
}

interface Props {
  /** What is chosen now. */
  label: string
  /** Seasons with their episodes, or playlists with their videos. */
  groups: readonly PickerGroup[]
  /** Nothing: the whole. */
  selected: Choice | undefined
  onSelected: (choice: Choice | undefined) => void
  /** The option for the whole, where there is one. */
  whole?: string
}

/** Chooses one of many things that lie in groups, of which one is open at a time. */
export function GroupPicker({ label, groups, selected, onSelected, whole }: Props) {
  // The popover takes its position from this button, as no trigger component links the two.
  const field = useRef<HTMLButtonElement>(null)
  const [isOpen, setOpen] = useState(false)
  // Starts empty, so even the group of the chosen item is folded at first. It lives outside the
  // popover, so an unfolded group is still unfolded when the popover opens again.
  const [openGroups, setOpenGroups] = useState<ReadonlySet<string | number>>(new Set())
  // Without an argument it reports undefined, the whole; item 7 of group 2 is reported as groupId
  // 2 and itemId 7. Pressing what is already chosen reports it again.
  const choose = (choice?: Choice) => {
    onSelected(choice)
    setOpen(false)
  }
  // Without the trigger of the library, which would bring all menus into the first screen.
  return (
    <>
      <Button
        ref={field}
        className={styles.field}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onPress={() => setOpen(true)}
      >
        <bdi>{label}</bdi>
        <CustomAssetPicture asset="ic_arrow_down" size={20} />
      </Button>
      <Popover
        triggerRef={field}
        isOpen={isOpen}
        onOpenChange={setOpen}
        placement="bottom"
        offset={8}
        className={styles.panel}
      >
        <Dialog aria-label={label} className={styles.list}>
          {whole && (
            <Button className={styles.whole} aria-pressed={!selected} onPress={() => choose()}>
              {whole}
            </Button>
          )}
          <DisclosureGroup expandedKeys={openGroups} onExpandedChange={setOpenGroups}>
            {groups.map(group => (
              <Disclosure key={group.id} id={group.id} className={styles.group}>
                <Heading className={styles.heading}>
                  <Button
                    slot="trigger"
                    className={styles.title}
                    data-current={group.id === selected?.groupId || undefined}
                  >
                    <bdi>{group.label}</bdi>
                    <CustomAssetPicture asset="ic_arrow_down" size={20} className={styles.arrow} />
                  </Button>
                </Heading>
                <DisclosurePanel className={styles.items}>
                  {group.items.map(item => (
                    <Button
                      key={item.id}
                      className={styles.item}
                      aria-pressed={group.id === selected?.groupId && item.id === selected.itemId}
                      onPress={() => choose({ groupId: group.id, itemId: item.id })}
                    >
                      <bdi>{item.label}</bdi>
                    </Button>
                  ))}
                </DisclosurePanel>
              </Disclosure>
            ))}
          </DisclosureGroup>
        </Dialog>
      </Popover>
    </>
  )
}
