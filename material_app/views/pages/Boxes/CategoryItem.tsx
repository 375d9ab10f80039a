/*
 * Draws one category of a box as a row or a tile that links to the category's own page. The
 * category given as a prop is first looked up in the shared categories bloc, whose copy wins when
 * it has one. One list of commands feeds both the menu and the reset circle of a tile, while a row
 * shows the share of known words instead.
 */
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { counted, useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import type { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import type { Vocab } from 'shared/models/Vocab.ts'
import { categoryCommands } from '../../components/Categories/categoryCommands.ts'
import { CoverCircle } from '../../components/Leitner/CoverCircle.tsx'
import { CoverItem, type ItemLook } from '../../components/Leitner/CoverItem.tsx'
import { CommandMenu } from '../../components/Menus/CommandMenu.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { CategoryCover } from './CategoryCover.tsx'
import styles from './CategoryItem.module.css'

interface Props {
  category: LeitnerCategory
  /** The box that it belongs to. */
  leitner: Leitner
  look?: ItemLook
}

/** A part of a word box, on the page of the box. */
export function CategoryItem({ category: read, leitner, look = 'row' }: Props) {
  const text = useText()
  const { address } = usePage()
  const category = useBloc(locator().categories, categories => categories.of(read)) ?? read
  // The knowledge box's count steps in only when words_count is undefined; a count of 0 stays 0.
  const { id = 0, name = '', images, knowledge_box: words, words_count: count = words?.vocab_count } = category
  const commands = categoryCommands(category, leitner)
  // Undefined when no such command is offered, and the tile then goes without a circle.
  const reset = commands.find(command => command.name === 'reset')
  return (
    <CoverItem
      look={look}
      cover={<CategoryCover images={images} />}
      circles={look === 'tile' && reset && <CoverCircle {...reset} />}
      name={name}
      facts={
        <>
          {counted(text, 'x_words', count)}
          {look === 'row' && words && <KnownShare {...words} />}
        </>
      }
      href={`${pathOf(address)}/categories/${id}`}
      analyticsEvent={['CategoryPageOpened', { category_id: String(id), category_name: name }]}
      menu={<CommandMenu commands={() => commands} />}
    />
  )
}

/** A ring that closes as words are learned. */
function KnownShare({ vocab_knew: known = 0, vocab_count: all = 0 }: Vocab) {
  // With nothing known there is no ring. This also keeps 0 of 0 from passing as complete in the
  // comparison below.
  if (!known) return null
  // Since pathLength is 1, the dash is the plain fraction: 3 known of 12 gives 0.25, a quarter of
  // the ring, and the gap of 1 covers the rest.
  return known === all ? (
    <CustomAssetPicture asset="ic_exam_correct" size={20} className={styles.known} />
  ) : (
    <svg viewBox="0 0 24 24" width="20" height="20" aria-hidden="true" className={styles.ring}>
      <circle cx="12" cy="12" r="10" />
      <circle cx="12" cy="12" r="10" pathLength="1" strokeDasharray={`${known / all} 1`} className={styles.known} />
    </svg>
  )
}
