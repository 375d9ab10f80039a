/*
 * Shows the boxes of one kind as a paged list of tiles or rows, with a button to start an exam
 * and, among the user's own, one to add a box. A box that is made or copied here is not put into
 * the list directly: it goes up through onMade, comes back as made to the tab of its type, and an
 * effect then puts it first. When a choice is given, the same list serves to pick a box, so the
 * exam button and the actions on each box are left out.
 */
import { pushRoute } from 'material_app/router/navigation.ts'
import { leitnerAddress } from 'material_app/router/openPages.ts'
import { usePage, usePageBloc } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useCallback, useEffect } from 'react'
import type { Leitner, LeitnerType } from 'shared/models/Leitner.ts'
import { FloatingButton } from '../../components/Buttons/AppFloatingActionButton.tsx'
import { editLeitner } from '../../components/Leitner/editLeitner.ts'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { StartExamButton } from '../../components/Leitner/StartExamButton.tsx'
import { useLearningChange } from '../../components/Leitner/useLearningChange.ts'
import { PagedPart } from '../../components/Lists/PagedPart.tsx'
import { floatingButton } from '../../components/Pages/ScrollArea.tsx'
import { useShowTab } from '../../components/Pages/TabbedPage.tsx'
import { WindowedList } from '../../components/Pages/WindowedList.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { LandscapeRowSkeleton, PortraitRowSkeleton } from '../../components/Skeletons/rowSkeletons.tsx'
import { LandscapeTileSkeleton, PortraitTileSkeleton } from '../../components/Skeletons/tileSkeletons.tsx'
import { GridListTogglerComponent } from '../../components/Tiles/GridListTogglerComponent.tsx'
import { useIsGrid } from '../../components/Tiles/useIsGrid.ts'
import styles from './LeitnersTab.module.css'

interface Props {
  type: LeitnerType
  ordering: string | undefined
  /** The user has just made it, or taken it over: it stands first. */
  made: Leitner | undefined
  /**
   * The page keeps the box it is told of and gives it back as made, but only to the tab whose type
   * is that of the box.
   */
  onMade: (made: Leitner) => void
  /** One of them is looked for: a tap does no more than to choose it. */
  choice?: Choice
}

export interface Choice {
  /**
   * Compared by id, so another object for the same box still counts as the chosen one, which is
   * drawn as loading.
   */
  readonly chosen: Leitner | undefined
  readonly choose: (box: Leitner) => void
}

/**
 * Only a tap on a tile is reported under this name; rows pass undefined.
 */
const eventOf = (look: 'tile' | 'row') => (look === 'tile' ? 'LeitnerRootMyLeitnerItemPressed' : undefined)

/** The boxes of one kind. */
export function LeitnersTab({ type, ordering, made, onMade, choice }: Props) {
  const text = useText()
  const showTab = useShowTab()
  const { boxes } = locator()
  const list = usePageBloc(() => boxes.listOf(type, ordering), type)
  const look = useIsGrid() ? 'tile' : 'row'
  // A screen 549 wide gets two tiles side by side and one of 550 gets three, while rows take a
  // single column whatever the width.
  const tiles = useScreen().width < 550 ? 2 : 3
  const columns = look === 'tile' ? tiles : 1
  // Progress in learning changes what the boxes show, so the list is read again.
  useLearningChange(() => void list.refresh())
  // In an effect, because putting a box first changes the list, which must not happen during
  // drawing. It runs again for another list or another box, and does nothing without one.
  useEffect(() => {
    if (made) list.putFirst(made)
  }, [list, made])
  // Stays the same function until the choice, the look or onMade changes, so the list need not
  // take each drawing of the tab for a new way to draw its items. A caller that makes a new choice
  // object at each drawing loses this.
  const draw = useCallback(
    (box: Leitner) =>
      choice ? (
        <LeitnerItem
          leitner={box}
          look={look}
          onTap={() => choice.choose(box)}
          isLoading={choice.chosen?.id === box.id}
          analyticsEvent={eventOf(look)}
        />
      ) : (
        <BoxWithActions box={box} look={look} onMade={onMade} />
      ),
    [choice, look, onMade],
  )
  return (
    <div className={styles.tab}>
      {!choice && (
        <StartExamButton
          start={{ startPointType: 'startLearning', leitnerType: type }}
          from="leitnerBankPage"
          showAdminLeitner={() => showTab('admin')}
        />
      )}
      <div className={styles.toggler}>
        <GridListTogglerComponent />
      </div>
      <PagedPart
        list={list}
        waiting={<Waiting type={type} look={look} columns={columns} />}
        empty={
          <NoContentCtaComponent
            description={text(type === 'shared' ? 'no_shared_leitner_exists' : 'not_found_leitner_txt')}
          />
        }
      >
        {items => (
          <WindowedList items={items} itemKey={list.keyOf} columns={columns} gap={24}>
            {draw}
          </WindowedList>
        )}
      </PagedPart>
      {type === 'user' && <AddButton onMade={onMade} opensMade={!choice} />}
    </div>
  )
}

interface BoxProps {
  box: Leitner
  look: 'tile' | 'row'
  onMade: (made: Leitner) => void
}

function BoxWithActions({ box, look, onMade }: BoxProps) {
  const showTab = useShowTab()
  // The copy is handed up before the tab changes, so it can stand first among the user's own
  // boxes. Without a copy the tab changes all the same.
  const showCopy = (copy?: Leitner) => {
    if (copy) onMade(copy)
    showTab('user')
  }
  return <LeitnerItem leitner={box} look={look} hasActions onCopied={showCopy} analyticsEvent={eventOf(look)} />
}

/** A new box is empty: the user goes on to fill it. */
function AddButton({ onMade, opensMade }: { onMade: (made: Leitner) => void; opensMade: boolean }) {
  const { address } = usePage()
  const add = async () => {
    // Nothing comes back when no box was made, and then neither the list nor the page changes.
    const made = await editLeitner()
    if (!made) return
    onMade(made)
    // The box has already been handed up, so it stands in the list when the user returns. While a
    // box is being chosen, opensMade is false and the user stays with the list.
    if (opensMade) await pushRoute(leitnerAddress(address, made))
  }
  return (
    <span ref={floatingButton} className={styles.add}>
      <FloatingButton onTap={add} color="var(--primary)" />
    </span>
  )
}

/**
 * First by the look of the list, then by the shape of the placeholder, so each pair of the two has
 * its own component.
 */
const skeletons: Readonly<Record<'row' | 'tile', Record<'upright' | 'wide', () => ReactNode>>> = {
  row: { upright: PortraitRowSkeleton, wide: LandscapeRowSkeleton },
  tile: { upright: PortraitTileSkeleton, wide: LandscapeTileSkeleton },
}

/**
 * Six placeholders in as many columns as the list will have, so little moves when the boxes
 * arrive: three columns give two lines of three, and one column gives six rows. Ready-made boxes
 * wait as upright shapes, the other kinds as wide ones.
 */
function Waiting({ type, look, columns }: { type: LeitnerType; look: 'row' | 'tile'; columns: number }) {
  const Skeleton = skeletons[look][type === 'admin' ? 'upright' : 'wide']
  return (
    <div className={styles.waiting} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {[1, 2, 3, 4, 5, 6].map(place => (
        <Skeleton key={place} />
      ))}
    </div>
  )
}
