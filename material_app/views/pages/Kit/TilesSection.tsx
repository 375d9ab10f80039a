import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { Photo } from 'shared/models/Photo.ts'
import { LeitnerItem } from '../../components/Leitner/LeitnerItem.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { ItemBoxContainer } from '../../components/Tiles/ItemBoxContainer.tsx'
import type { LabeledIconTileProps } from '../../components/Tiles/LabeledIconTile.tsx'
import { scheduleFlyAnimation } from '../../components/WordFlight/scheduleFlyAnimation.ts'
import { WordBoxAnimationTarget } from '../../components/WordFlight/WordBoxAnimationTarget.ts'
import { KitSection, Piece } from './KitSection.tsx'
import { samplePicture } from './samplePicture.ts'

const boxPhoto = (name: string, ratio: Photo['ratio']) => Photo.create({ url: samplePicture(name), ratio })

const boxes = [
  Leitner.create({ id: 1, type: 'admin', name: 'Travel', image: [boxPhoto('box-travel-vertical', 'vertical')] }),
  Leitner.create({ id: 2, type: 'admin', name: 'خانه و آشپزخانه' }),
  Leitner.create({ id: 3, type: 'user', name: 'My box', is_default: true }),
  Leitner.create({ id: 4, type: 'shared', name: 'Food', image: [boxPhoto('box-food-horizontal', 'horizontal')] }),
]

export function TilesSection() {
  const [isOn, setOn] = useState(true)
  const landed = useBloc(WordBoxAnimationTarget, ({ dropTrigger }) => dropTrigger)
  const fly = () => scheduleFlyAnimation({ word: 'wonder' })
  const items: readonly LabeledIconTileProps[] = [
    {
      title: 'language',
      iconAsset: 'ic_language',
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
      <Piece name="WordBoxAnimationTarget" use="the last row lets a word fly here">
        <span ref={WordBoxAnimationTarget.targetKey}>
          <CustomAssetPicture asset="ic_word_box" size={32} />
        </span>
      </Piece>
      <Piece name="LeitnerItem" use="ready-made boxes, the user’s own, a shared one" isWide>
        {boxes.map(box => (
          <LeitnerItem key={box.id} leitner={box} />
        ))}
      </Piece>
    </KitSection>
  )
}
