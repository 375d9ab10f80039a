import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { ItemBoxContainer } from '../../components/Tiles/ItemBoxContainer.tsx'
import type { LabeledIconTileProps } from '../../components/Tiles/LabeledIconTile.tsx'
import { scheduleFlyAnimation } from '../../components/WordFlight/scheduleFlyAnimation.ts'
import { WordBoxAnimationTarget } from '../../components/WordFlight/WordBoxAnimationTarget.ts'
import { KitSection, Piece } from './KitSection.tsx'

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
    </KitSection>
  )
}
