/*
 * Draws a row of at most five boxes and, below the user's own, a button to make another. A new box
 * comes back from editLeitner into the made state, and the row is put together again from made and
 * the section's items. Each BoxCard then looks its box up in the shared boxes bloc, so it shows
 * what the bloc holds and not only what the section brought.
 */
import { boxesLink, leitnerAddress } from 'material_app/router/openPages.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { cutText } from 'material_app/utils/textDirection.ts'
import { counted, type TextKey, useText } from 'material_app/utils/texts.ts'
import { useMemo, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner, LeitnerType } from 'shared/models/Leitner.ts'
import { sideBySide } from 'shared/utils/texts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { editLeitner } from '../../components/Leitner/editLeitner.ts'
import { LeitnerImageComponent } from '../../components/Leitner/LeitnerImageComponent.tsx'
import { useBoxes } from '../../components/Leitner/useBoxes.ts'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { StreamButton } from '../../components/Media/StreamButton.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { RainbowProgressIndicator } from '../../components/Progress/RainbowProgressIndicator.tsx'
import styles from './LeitnerCardComponent.module.css'
import type { SectionOf } from './LeitnerSliderSectionComponent.tsx'

/** How the backend calls the section of the user's own boxes. */
const ownTitles = ['My Leitners', 'جعبه لغتهای من']
/**
 * Counts new boxes and items together: with five items and one new box, the fifth item drops out
 * of the row.
 */
const most = 5

/** A few boxes. Among the user's own a new one can be made, which then stands first. */
export function LeitnerCardComponent({ section: { title = '', items } }: { section: SectionOf<'leitners'> }) {
  const text = useText()
  const { address } = usePage()
  // Newest first, and kept only as long as this component stays mounted.
  const [made, setMade] = useState<readonly Leitner[]>([])
  const isOwn = ownTitles.includes(title)
  // The first item speaks for the whole row. Without one, or if it has no type, the title decides:
  // an empty 'My Leitners' gives 'user', any other empty section 'admin'.
  const type = items?.[0]?.type ?? (isOwn ? 'user' : 'admin')
  // Items 1 to 5 and a new box 6 give 6, 1, 2, 3, 4. Once the items hold box 6 themselves, their
  // version of it is taken, but it keeps its place in front and is left out of the others, so no
  // new box stands there twice. Boxes without a type get that of the row.
  const boxes = useMemo(() => {
    const first = made.map(box => items?.find(({ id }) => id === box.id) ?? box)
    const others = (items ?? []).filter(({ id }) => !made.some(box => box.id === id))
    return [...first, ...others].slice(0, most).map(box => (box.type ? box : { ...box, type }))
  }, [items, made, type])
  const create = async () => {
    const box = await editLeitner()
    // Without a box the row stays as it is. The update builds on the state at that moment, not on
    // the one from before the wait for the form.
    if (box) setMade(made => [box, ...made])
  }
  // The useBoxes in the markup is a hook, so it must run at each render and can't move into a
  // condition.
  return (
    <div className={styles.boxes}>
      <MediaRow title={title} {...boxesLink(address, type)} items={useBoxes(boxes)} gap={16}>
        {box => box && <BoxCard box={box} />}
      </MediaRow>
      {isOwn && (
        <div className={styles.create}>
          <StreamButton label={text('lets_create')} onTap={() => void create()} postfixIcon="ic_add" />
        </div>
      )}
    </div>
  )
}

/**
 * A Record over LeitnerType, so a new type doesn't compile until it has a text here.
 */
const kinds: Readonly<Record<LeitnerType, TextKey>> = {
  admin: 'tavik_words',
  user: 'my_words',
  shared: 'shared_words',
}

/** A box, and how many learn with it. */
function BoxCard({ box: read }: { box: Leitner }) {
  const text = useText()
  const { address } = usePage()
  // What the bloc has for this box goes before the one handed in, which only fills in where the
  // bloc gives nothing.
  const box = useBloc(locator().boxes, boxes => boxes.of(read)) ?? read
  // Compared with undefined further down, online shows its label even for 0. Without a
  // knowledge_box there is no progress bar, and the word count is handed on as undefined.
  const { name, type = 'admin', knowledge_box, online, lessons_count } = box
  return (
    <TapTavikComponent href={leitnerAddress(address, box)} borderRadius={16} className={styles.card}>
      <span className={styles.cover}>
        <LeitnerImageComponent leitner={box} isUpright fontSize={8} />
      </span>
      <span className={styles.facts}>
        <strong {...cutText(name)} className={styles.name} data-private>
          {name}
        </strong>
        {knowledge_box && <RainbowProgressIndicator vocab={knowledge_box} barHeight={8} showLegend />}
        <span className={styles.counts}>
          {online !== undefined && (
            <span className={styles.online}>
              <CustomAssetPicture asset="ic_profile_2user" size={14} />
              {text('x_online', { x: online })}
            </span>
          )}
          <span>{sideBySide(counted(text, 'x_lessons', lessons_count), text(kinds[type]))}</span>
        </span>
        <span className={styles.words}>{counted(text, 'x_words', knowledge_box?.vocab_count)}</span>
      </span>
    </TapTavikComponent>
  )
}
