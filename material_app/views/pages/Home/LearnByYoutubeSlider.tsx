/*
 * Draws one row of topic cards for each category. While `data` is absent, two undefined entries
 * stand in for categories, and each becomes a row without title, items or address. Presses on a
 * row and on its cards both go to `events.interact`, with details built from the same category.
 */
import { categoryAddress, learningTopics } from 'material_app/router/learningTopics.ts'
import type { LearnByYoutubeCategory } from 'shared/models/LearnByYoutube.ts'
import { MediaRow } from '../../components/Media/MediaRow.tsx'
import { TopicCard } from '../../components/Media/TopicCard.tsx'
import type { SectionProps } from './SectionProps.ts'

const toCome: readonly (LearnByYoutubeCategory | undefined)[] = [undefined, undefined]

type Props = Omit<SectionProps<'learn_by_youtube'>, 'data'> & { data?: typeof toCome }

/** Topics of short videos, a row for each category. */
export const LearnByYoutubeSlider = ({ data = toCome, events }: Props) =>
  data.map((category, row) => {
    const { key, title } = category ?? {}
    // An undefined category has no title either, so the test for `category` keeps the placeholders
    // and drops just what arrived untitled.
    if (category && !title) return null
    // The row sends this as it is. A plain topic spreads it and puts its own key over `item_id`,
    // so the category remains in `subsection_name`.
    const about = { subsection_name: title, item_id: key }
    return (
      <MediaRow
        key={key ?? row}
        title={title}
        items={category && learningTopics(category)}
        href={category && categoryAddress(category)}
        onPress={() => events.interact('open_subsection', 'more', about)}
      >
        {topic => (
          <TopicCard
            topic={topic}
            onPress={() =>
              topic?.isGroup
                ? events.interact('open_group', 'more', { subsection_name: topic.title, item_id: topic.key })
                : events.interact('open', 'item', { ...about, item_id: topic?.key, item_title: topic?.title })
            }
          />
        )}
      </MediaRow>
    )
  })
