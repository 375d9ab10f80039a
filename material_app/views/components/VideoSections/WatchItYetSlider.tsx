import { useMemo } from 'react'
import { MoodItem } from 'shared/models/HomeItems.ts'
import type { Movie } from 'shared/models/Movie.ts'
import { MoodSlider } from './MoodSlider.tsx'

interface Props {
  title: string
  data: readonly Movie[] | undefined
}

/** Films that the user may not have seen yet. */
export function WatchItYetSlider({ data, title }: Props) {
  const films = useMemo(() => data?.map(movie => MoodItem.create({ genre: '', movie })), [data])
  // There may be too many films for dots.
  return <MoodSlider data={films} title={title} hasDots={false} />
}
