/*
 * Shows the present choice as a field and, when pressed, opens a menu below it with one foldable
 * section for each group. The menu lives in `overlays`, not in this component's own tree, so
 * `open` waits for it as for a question and gets the pick back as a result. Only then does the
 * owner hear of it through `onSelected`. The component itself remembers just whether the menu is
 * up and which group was unfolded last; the choice comes in through the props.
 */
import { isPlayerRouteActive } from 'material_app/router/navigation.ts'
import { cutText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useRef, useState } from 'react'
import { Button, Dialog, Disclosure, DisclosureGroup, DisclosurePanel, Heading } from 'react-aria-components'
import { Pressable } from '../Buttons/Pressable.tsx'
import { AppPopover } from '../Menus/AppPopover.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { overlays } from '../Sheets/overlays.ts'
import styles from './GroupPicker.module.css'

type Key = string | number

interface Group<T> {
  readonly id: Key
  readonly label: string
  readonly items: readonly { readonly value: T; readonly label: string }[]
}

interface Props<T> {
  /** What is chosen now, in short. */
  label: string
  /** Absent while they are still to come. */
  groups: readonly Group<T>[] | undefined
  /** What choosing nothing in particular is called. Without it something has to be chosen. */
  whole?: string
  /**
   * Undefined marks the `whole` option as chosen.
   */
  selected: T | undefined
  /** Needed where a thing can stand in several groups. */
  selectedGroup?: Key
  /**
   * Called for a pick, not when the menu is dismissed. A pick of `whole` gives undefined and no
   * group.
   */
  onSelected: (value: T | undefined, group?: Key) => void
}

/** Chooses one of many things that stand in groups: an episode of a season, a video of a playlist. */
export function GroupPicker<T extends Key>({ label, groups, whole, selected, selectedGroup, onSelected }: Props<T>) {
  const field = useRef<HTMLSpanElement>(null)
  const [isOpen, setOpen] = useState(false)
  // The group that was open last is open again.
  const expanded = useRef<Key>(undefined)
  // Stands below the hooks, since React needs the same hooks in each render, before and after the
  // groups have come.
  if (!groups) return <span className={styles.field} data-waiting aria-busy />

  const open = async () => {
    const anchor = field.current
    // A second press while the menu is up must not put another one on top.
    if (!anchor || isOpen) return
    setOpen(true)
    // Compared with undefined and not tested for truth, because 0 is a valid id: `mediaGroups.ts`
    // gives it to a group that has none.
    const isAsked = ({ id }: Group<T>) => selectedGroup === undefined || id === selectedGroup
    // The first group that fits wins. If value 7 stands in groups 1 and 2, a `selectedGroup` of 2
    // finds group 2, while without it group 1 would be marked. Nothing chosen means no holder.
    const holder = groups.find(group => isAsked(group) && group.items.some(({ value }) => value === selected))
    // The value is wrapped in an object so that two outcomes stay apart: `{ value: undefined }` is
    // a pick of `whole`, while a dismissal closes with nothing at all.
    const choice = await overlays.show<{ readonly value: T | undefined; readonly group?: Key }>(close => ({
      kind: 'menu',
      content: isShown => (
        <AppPopover
          triggerRef={{ current: anchor }}
          placement="bottom start"
          maxHeight={400}
          isOpen={isShown}
          inert={!isShown}
          onOpenChange={isShown => isShown || close()}
          className={styles.panel}
          data-theme={isPlayerRouteActive() ? 'dark' : undefined}
          style={{ width: anchor.offsetWidth }}
        >
          <Dialog aria-label={label} className={styles.content}>
            {whole && (
              <Option label={whole} isChosen={selected === undefined} onPress={() => close({ value: undefined })} />
            )}
            <DisclosureGroup
              defaultExpandedKeys={[expanded.current ?? holder?.id ?? groups[0]?.id ?? '']}
              onExpandedChange={keys => {
                // Folding the last open group leaves no keys, so this becomes undefined, and the
                // next opening falls back to the group of the choice, then to the first one.
                expanded.current = [...keys][0]
              }}
            >
              {groups.map(group => (
                <Disclosure key={group.id} id={group.id} className={styles.group}>
                  <Heading className={styles.heading}>
                    <Button slot="trigger" className={styles.trigger} data-chosen={group === holder || undefined}>
                      <bdi dir={textDirectionOfText(group.label)}>{group.label}</bdi>
                      <CustomAssetPicture asset="ic_arrow_down" size={20} />
                    </Button>
                  </Heading>
                  <DisclosurePanel className={styles.items}>
                    {group.items.map(({ value, label }) => (
                      <Option
                        key={value}
                        label={label}
                        isChosen={group === holder && value === selected}
                        onPress={() => close({ value, group: group.id })}
                      />
                    ))}
                  </DisclosurePanel>
                </Disclosure>
              ))}
            </DisclosureGroup>
          </Dialog>
        </AppPopover>
      ),
    }))
    // Reached after a pick and after a dismissal, so the field can be pressed again either way.
    setOpen(false)
    if (choice) onSelected(choice.value, choice.group)
  }

  return (
    <span ref={field} className={styles.place}>
      <Pressable onPress={() => void open()} isExpanded={isOpen} className={styles.field}>
        <bdi {...cutText(label)} className={styles.label}>
          {label}
        </bdi>
        <CustomAssetPicture asset="ic_arrow_down" size={20} />
      </Pressable>
    </span>
  )
}

const Option = ({ label, isChosen, onPress }: { label: string; isChosen: boolean; onPress: () => void }) => (
  <Pressable onPress={onPress} isSelected={isChosen} className={styles.option}>
    <bdi dir={textDirectionOfText(label)}>{label}</bdi>
  </Pressable>
)
