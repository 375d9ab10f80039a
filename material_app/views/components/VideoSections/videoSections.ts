import type { ComponentType } from 'react'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import type { Section, SectionData, SectionType } from 'shared/models/Section.ts'
import { DummySliderItem } from './DummySliderItem.tsx'
import { MoodSlider } from './MoodSlider.tsx'
import { SimpleSliderComponent } from './SimpleSliderComponent.tsx'
import { WatchItYetSlider } from './WatchItYetSlider.tsx'

export interface VideoSectionProps<Type extends SectionType> {
  title: string
  /** Absent while they are still to come: the view draws the places of what will be there. */
  data: SectionData<Type> | undefined
  section: Section | undefined
  /** What all titles of the page are. */
  kind?: PlaylistItemType
}

interface VideoSection<Type extends SectionType> {
  readonly View: ComponentType<VideoSectionProps<Type>>
  /** It draws its title itself. */
  readonly hasOwnTitle?: boolean
}

/** The sections that the search, the video tab and the lists of films, series and channels can show. */
export const videoSections: { readonly [Type in SectionType]?: VideoSection<Type> } = {
  media_box: { View: DummySliderItem, hasOwnTitle: true },
  moods: { View: MoodSlider },
  simple_slider: { View: SimpleSliderComponent, hasOwnTitle: true },
  watched_is_yet: { View: WatchItYetSlider },
}
