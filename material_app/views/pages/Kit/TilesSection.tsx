import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { Photo } from 'shared/models/Photo.ts'
import { MediaListRow } from '../../components/Media/MediaListRow.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { ItemBoxContainer } from '../../components/Tiles/ItemBoxContainer.tsx'
import type { LabeledIconTileProps } from '../../components/Tiles/LabeledIconTile.tsx'
import { scheduleFlyAnimation } from '../../components/WordFlight/scheduleFlyAnimation.ts'
import { WordBoxAnimationTarget } from '../../components/WordFlight/WordBoxAnimationTarget.ts'
import { KitSection, Piece } from './KitSection.tsx'
import { samplePicture } from './samplePicture.ts'

const photo = Photo.create({ url: samplePicture('film-the-night-train-horizontal'), ratio: 'horizontal' })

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
      <Piece name="MediaListRow" isWide>
        <MediaListRow title="The Night Train" lines={['1 h 32 min', '۴۰٪']} photos={[photo]} progress={0.4} />
      </Piece>
    </KitSection>
  )
}
