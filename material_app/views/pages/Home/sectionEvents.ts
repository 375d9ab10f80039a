/*
 * Builds the analytics reporters for one section of the home page. The section's type, title and
 * place are fixed once in a closure, so callers pass only what was done. Presses and opened lists
 * both go through `interact`, while `seen` logs an event of its own.
 */
import { mediaOf, type ShownMedia } from 'material_app/models/ShownMedia.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { Section } from 'shared/models/Section.ts'
import { eventNameOf } from '../../components/Media/mediaLook.ts'

interface Interaction {
  readonly subsection_name?: string
  readonly item_id?: string
  readonly item_type?: string
  readonly item_title?: string
}

export type SectionEvents = ReturnType<typeof sectionEvents>

/** What analytics hear of a section: its place counts from 1. */
export function sectionEvents({ type = 'none', title = '' }: Pick<Section, 'type' | 'title'>, position: number) {
  const about = { section_type: type, section_title: title }
  // Turned into text but not shifted, so the caller has to pass 1 for the first section.
  const section_position = String(position)
  // For the section 'moods' at place 2, `openList('Calm')` arrives here as action
  // 'open_subsection' of the type 'more', and is logged with subsection_name 'Calm' and
  // section_position '2'.
  const interact = (action: string, interaction_type: 'item' | 'more' | 'section_action', more: Interaction = {}) => {
    PostHogAnalyticsEventRepository.logEvent('HomeSectionInteraction', {
      ...about,
      interaction_type,
      action,
      ...more,
      section_position,
    })
  }
  return {
    interact,
    seen: () => PostHogAnalyticsEventRepository.logEvent('HomeSectionViewed', { ...about, section_position }),
    openList: (subsection_name: string | undefined) => interact('open_subsection', 'more', { subsection_name }),
    /** An item is pressed, which opens it. */
    press: (item: ShownMedia, subsection_name?: string) =>
      interact('open', 'item', {
        subsection_name,
        ...eventNameOf(item),
        item_title: mediaInfo(mediaOf(item)).mediaTitle,
      }),
  }
}
