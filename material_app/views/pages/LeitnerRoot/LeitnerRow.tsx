/*
 * Draws three sections of boxes by way of one common row. The exported components turn their
 * section into boxes, a type and a look, and LeitnerRow asks the shared boxes bloc which of them
 * to keep and draws an item for each. Only LeitnerCardComponent has state of its own: the boxes
 * made in it, which go into the same row before the others.
 */
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useMemo, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner, LeitnerType } from 'shared/models/Leitner.ts'
import { type LeitnerSliderItemModel, toLeitner } from 'shared/models/LeitnerSlider.ts'
import { editLeitner } from '../../components/Leitner/editLeitner.ts'
import { type BoxEvent, LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { StreamButton } from '../../components/Media/StreamButton.tsx'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'
import styles from './sections.module.css'
import { useTilted } from './tilt.tsx'

interface Props {
  title: string
  /** The full list begins with these. */
  type: LeitnerType
  /**
   * As the section brought them. The row may show fewer.
   */
  boxes: readonly Leitner[]
  /** How many words each holds that doesn't know it itself, by its number. */
  wordCounts?: ReadonlyMap<number | undefined, number | undefined>
  /**
   * Also the name of a class in sections.module.css, so a new look needs one there. Only tiles
   * show progress.
   */
  look?: 'tile' | 'pocket'
  analyticsEvent?: BoxEvent
}

/** Boxes side by side under a heading that leads to all of their kind. */
function LeitnerRow({ title, type, boxes: read, wordCounts, look = 'tile', analyticsEvent }: Props) {
  const text = useText()
  const { address } = usePage()
  // The bloc only decides whether a box stays: the ones drawn are those handed in, in their order.
  // A box for which it gives nothing is dropped.
  const boxes = useBloc(locator().boxes, boxes => read.filter(box => boxes.of(box)))
  // Counts the boxes that are left, so its places match those in the row. Hooks can't be skipped,
  // so tiles pass 0 instead of leaving out the call.
  const tilted = useTilted(boxes.length, look === 'pocket' ? 3 : 0)
  // The note turns its count into a boolean first, because React would draw a bare 0 on the card,
  // whereas false draws nothing.
  return (
    <MediaRow
      title={title}
      href={`${pathOf(address)}/leitnerBank`}
      extra={{ leitnerType: type }}
      items={boxes}
      gap={16}
    >
      {(box, place) =>
        box && (
          <div className={styles[look]} data-tilted={tilted.has(place) || undefined}>
            <LeitnerItem
              leitner={box}
              look={look}
              hasLink
              wordCount={wordCounts?.get(box.id)}
              note={
                !!box.categories_count && text('x_categories', { x: box.categories_count, count: box.categories_count })
              }
              hasProgress={look === 'tile'}
              analyticsEvent={analyticsEvent}
            />
          </div>
        )
      }
    </MediaRow>
  )
}

/**
 * Gives each item the type of its section and keeps the same array until the items change. Missing
 * items make an empty row. As a hook it has to be called at each render, also where it stands
 * among the props.
 */
const useBoxes = (items: readonly LeitnerSliderItemModel[] | undefined, type: LeitnerType) =>
  useMemo(() => items?.map(item => toLeitner(item, type)) ?? [], [items, type])

/** The ready-made boxes, each in its pocket. */
export function LeitnerTiltSlider({ section: { title, items } }: { section: SectionOf<'leitner_bank'> }) {
  // The word counts go beside the boxes, matched by id. Without items the map is simply empty.
  const text = useText()
  return (
    <LeitnerRow
      title={title || text('leitner_bank')}
      type="admin"
      boxes={useBoxes(items, 'admin')}
      wordCounts={new Map(items?.map(({ id, words_count }) => [id, words_count]))}
      look="pocket"
      analyticsEvent="LeitnerRootLeitnerBankItemPressed"
    />
  )
}

/** The user's own boxes, and how much they hold. */
export function MyLeitnerSliderComponent({ section: { title, items } }: { section: SectionOf<'my_leitner'> }) {
  const text = useText()
  // Here items is an object with a list and two totals. The totals are shown as sent, not counted
  // from the boxes in the row, and are 0 if missing.
  const { total_leitners_count: boxes = 0, total_words_count: words = 0 } = items ?? {}
  return (
    <div className={styles.own}>
      <LeitnerRow
        title={title || text('my_words')}
        type="user"
        boxes={useBoxes(items?.leitners, 'user')}
        analyticsEvent="LeitnerRootMyLeitnerItemPressed"
      />
      <p className={styles.counts}>
        {text('x_leitners', { x: boxes, count: boxes })} / {text('x_words', { x: words, count: words })}
      </p>
    </div>
  )
}

/** How the backend calls the section of the user's own boxes. */
const ownTitles = ['My Leitners', 'جعبه لغتهای من']
/**
 * Applied before LeitnerRow drops boxes, so a sixth one doesn't move up for a dropped one.
 */
const most = 5

/** A few boxes. Among the user's own a new one can be made, which then stands first. */
export function LeitnerCardComponent({ section: { title = '', items } }: { section: SectionOf<'leitners'> }) {
  const text = useText()
  const [made, setMade] = useState<readonly Leitner[]>([])
  const isOwn = ownTitles.includes(title)
  // Also the type of the list that the heading leads to. Only if the first item doesn't tell it
  // does the title decide between 'user' and 'admin'.
  const type = items?.[0]?.type ?? (isOwn ? 'user' : 'admin')
  // A new box keeps its place in front even after the items include it, but with the data from the
  // items. Made 7 and items 7, 1, 2 give 7, 1, 2, and not 7 twice.
  const boxes = useMemo(() => {
    const first = made.map(box => items?.find(({ id }) => id === box.id) ?? box)
    const others = (items ?? []).filter(({ id }) => !made.some(box => box.id === id))
    return [...first, ...others].slice(0, most).map(box => (box.type ? box : { ...box, type }))
  }, [items, made, type])
  const create = async () => {
    const box = await editLeitner()
    // Nothing comes back if no box was made. The newest goes before those made earlier.
    if (box) setMade(made => [box, ...made])
  }
  return (
    <div className={styles.own}>
      <LeitnerRow title={title} type={type} boxes={boxes} />
      {isOwn && (
        <div className={styles.create}>
          <StreamButton label={text('lets_create')} onTap={() => void create()} postfixIcon="ic_add" />
        </div>
      )}
    </div>
  )
}
