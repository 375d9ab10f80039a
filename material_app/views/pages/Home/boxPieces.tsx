import { Vocab } from 'shared/models/Vocab.ts'
import { LeitnerPlaceHolder } from '../../components/PlaceHolder/LeitnerPlaceHolder.tsx'
import { RainbowProgressIndicator } from '../../components/Progress/RainbowProgressIndicator.tsx'

/** Stands for the picture of a word box that has none. */
export const BoxCover = ({ id, name }: { id: number; name: string }) => (
  <LeitnerPlaceHolder colorIndex={id} isUserBox={false} title={name} hasTitle={false} />
)

/** How many of its words the user knows. */
export const BoxProgress = ({ words = Vocab.create() }: { words?: Vocab }) => (
  <RainbowProgressIndicator vocab={words} barHeight={8} />
)
