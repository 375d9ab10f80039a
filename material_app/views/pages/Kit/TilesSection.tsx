/*
 * Shows the rows and tiles for settings, people, boxes, categories and words, built from sample
 * models created once at import. Most pieces are static; the settings rows are live and share a
 * single switch. That switch also adds or removes the last row, whose tap sends a word flying to
 * the icon further down. Landings are counted outside the component, in WordBoxAnimationTarget,
 * and come back as the number on that row.
 */
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { LeitnerCategory } from 'shared/models/LeitnerCategory.ts'
import { Photo } from 'shared/models/Photo.ts'
import { User } from 'shared/models/User.ts'
import { Vocab } from 'shared/models/Vocab.ts'
import { Word } from 'shared/models/Word.ts'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { ItemBoxContainer } from '../../components/Tiles/ItemBoxContainer.tsx'
import type { LabeledIconTileProps } from '../../components/Tiles/LabeledIconTile.tsx'
import { scheduleFlyAnimation } from '../../components/WordFlight/scheduleFlyAnimation.ts'
import { WordBoxAnimationTarget } from '../../components/WordFlight/WordBoxAnimationTarget.ts'
import { LeitnerWordItem } from '../../components/Words/LeitnerWordItem.tsx'
import { FoldOut } from '../Affiliate/FoldOut.tsx'
import { PersonRow } from '../Affiliate/PersonRow.tsx'
import { CategoryItem } from '../Boxes/CategoryItem.tsx'
import { KitSection, Piece } from './KitSection.tsx'
import { samplePicture } from './samplePicture.ts'
import styles from './TilesSection.module.css'

/**
 * Two states of knowledge: one word still being learned, with a level, and one known but marked as
 * difficult.
 */
const words = [
  Word.create({
    id: 1,
    word: 'lighthouse',
    translation: 'فانوس دریایی',
    knowledge_status: 'learning',
    learning_level: 2,
  }),
  Word.create({ id: 2, word: 'quietly', translation: 'آرام', knowledge_status: 'knew', is_difficult: true }),
]

/**
 * The ratio is not read from the name, so callers must pass the one that fits the picture.
 */
const boxPhoto = (name: string, ratio: Photo['ratio']) => Photo.create({ url: samplePicture(name), ratio })

/**
 * Covers the cases a box can be in here: ready-made with and without a picture, the user's default
 * one, and a shared one. The ids serve as React keys, so they must differ. The same boxes are
 * drawn in four looks, which is fine because React compares keys within each array only.
 */
const boxes = [
  Leitner.create({ id: 1, type: 'admin', name: 'Travel', image: [boxPhoto('box-travel-vertical', 'vertical')] }),
  Leitner.create({ id: 2, type: 'admin', name: 'خانه و آشپزخانه' }),
  Leitner.create({ id: 3, type: 'user', name: 'My box', is_default: true }),
  Leitner.create({ id: 4, type: 'shared', name: 'Food', image: [boxPhoto('box-food-horizontal', 'horizontal')] }),
]

/**
 * Has the same id as 'My box' above but is a separate object, without a name; it only tells the
 * category rows which box they belong to.
 */
const ownBox = Leitner.create({ id: 3, type: 'user' })
/**
 * Nothing, part and all of 30 words known: 0, 12 and 30 make 0%, 40% and 100%. Names are picked by
 * index, so a fourth number needs a fourth name. Index 0 is falsy, which leaves the first category
 * without a picture.
 */
const categories = [0, 12, 30].map((vocab_knew, index) =>
  LeitnerCategory.create({
    id: index + 1,
    name: ['At the station', 'در کافه', 'Week 1'][index],
    words_count: 30,
    knowledge_box: Vocab.create({ vocab_count: 30, vocab_knew }),
    images: index ? [boxPhoto('box-time-horizontal', 'horizontal')] : [],
  }),
)

export function TilesSection() {
  const [isOn, setOn] = useState(true)
  // Subscribes to dropTrigger, so the section renders again when it changes and the last row shows
  // the new count.
  const landed = useBloc(WordBoxAnimationTarget, ({ dropTrigger }) => dropTrigger)
  // Passes only the word. The place to land is the element holding targetKey as its ref, in the
  // WordBoxAnimationTarget piece below.
  const fly = () => scheduleFlyAnimation({ word: 'wonder' })
  // Built anew on each render from isOn. When it is off, the last row is left out, and the row
  // before it drops its divider because nothing follows. Switching thus shows how the container
  // handles a row that comes or goes.
  const items: readonly LabeledIconTileProps[] = [
    {
      title: 'language',
      iconAsset: 'ic_language',
      // Flips the same switch as the row below, so either tap shows or hides the last row.
      onTap: () => setOn(!isOn),
      trailingText: 'فارسی',
      showDivider: true,
    },
    { title: 'notifications', iconAsset: 'ic_bell', onTap: () => setOn(!isOn), switchValue: isOn, showDivider: isOn },
    ...(isOn ? [{ title: 'word_lists', iconAsset: 'ic_word_box', onTap: fly, count: landed } as const] : []),
  ]
  return (
    <KitSection title="Rows">
      <Piece name="ItemBoxContainer" use="settings and menus" isWide>
        <ItemBoxContainer title="settings" items={items} duration={250} />
      </Piece>
      <Piece name="PersonRow" isWide>
        <PersonRow person={User.create({ username: 'sara', fullname: 'سارا احمدی' })} detail="@sara">
          12
        </PersonRow>
      </Piece>
      <Piece name="FoldOut" use="a question with its answer" isWide>
        <FoldOut head={isExpanded => (isExpanded ? 'Less' : 'More')}>Opens in its place.</FoldOut>
      </Piece>
      <Piece name="WordBoxAnimationTarget" use="the last row lets a word fly here">
        <span ref={WordBoxAnimationTarget.targetKey}>
          <CustomAssetPicture asset="ic_word_box" size={32} />
        </span>
      </Piece>
      <Piece
        name="LeitnerItem"
        use="ready-made boxes, the user’s own, a shared one; with actions, also as tiles; with what is known of them"
        isWide
      >
        {boxes.map(box => (
          <LeitnerItem key={box.id} leitner={box} />
        ))}
        <div className={styles.tiles}>
          {boxes.map(box => (
            <LeitnerItem key={box.id} leitner={box} look="tile" hasActions />
          ))}
        </div>
        <div className={styles.tiles}>
          {boxes.map(box => (
            <LeitnerItem key={box.id} leitner={box} look="pocket" />
          ))}
        </div>
        {boxes.map(box => (
          <LeitnerItem key={box.id} leitner={box} hasProgress />
        ))}
      </Piece>
      <Piece name="CategoryItem" use="on the page of their box" isWide>
        {categories.map(category => (
          <CategoryItem key={category.id} category={category} leitner={ownBox} />
        ))}
        <div className={styles.tiles}>
          {categories.map(category => (
            <CategoryItem key={category.id} category={category} leitner={ownBox} look="tile" />
          ))}
        </div>
      </Piece>
      <Piece name="LeitnerWordItem" use="a word in a list; pages show it as a row too" isWide>
        <div className={styles.tiles}>
          {words.map(word => (
            <LeitnerWordItem key={word.id} word={word} look="card" boxType="user" />
          ))}
        </div>
      </Piece>
    </KitSection>
  )
}
