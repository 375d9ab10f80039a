import { useState } from 'react'
import {
  Button,
  Dialog,
  DialogTrigger,
  Disclosure,
  DisclosureGroup,
  DisclosurePanel,
  Heading,
  Popover,
} from 'react-aria-components'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './GroupPicker.module.css'

export interface Choice {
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
  const [open, setOpen] = useState<ReadonlySet<string | number>>(new Set())
  return (
    <DialogTrigger>
      <Button className={styles.field}>
        <bdi>{label}</bdi>
        <CustomAssetPicture asset="ic_arrow_down" size={20} />
      </Button>
      <Popover placement="bottom" offset={8} className={styles.panel}>
        <Dialog aria-label={label} className={styles.list}>
          {({ close }) => {
            const choose = (choice?: Choice) => {
              onSelected(choice)
              close()
            }
            return (
              <>
                {whole && (
                  <Button className={styles.whole} aria-pressed={!selected} onPress={() => choose()}>
                    {whole}
                  </Button>
                )}
                <DisclosureGroup expandedKeys={open} onExpandedChange={setOpen}>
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
              </>
            )
          }}
        </Dialog>
      </Popover>
    </DialogTrigger>
  )
}
