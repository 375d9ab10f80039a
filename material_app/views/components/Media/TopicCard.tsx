import type { LearningTopic } from 'material_app/router/learningTopics.ts'
import { type CSSProperties, useMemo } from 'react'
import { Photo } from 'shared/models/Photo.ts'
import { MediaCard } from './MediaCard.tsx'

interface Props {
  /** Absent while it is still to come. */
  topic: LearningTopic | undefined
  onPress?: () => void
  width?: CSSProperties['width']
}

/** A topic of short videos, or a group of topics. */
export function TopicCard({ topic, ...card }: Props) {
  const shown = useMemo(
    () => topic && { title: topic.title, photos: [Photo.create({ url: topic.photo, ratio: 'horizontal' })] },
    [topic],
  )
  return <MediaCard media={shown} look="wide" href={topic?.address} {...card} />
}
