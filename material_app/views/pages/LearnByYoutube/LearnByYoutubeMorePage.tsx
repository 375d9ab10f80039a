/*
 * Lists the topics of a category as cards, or a text when there are none. They are not loaded:
 * learningTopics works them out from the category and the title in the page's arguments.
 */
import type { LearnByYoutubeMorePageArgument } from 'material_app/models/Arguments/LearnByYoutubeArguments.ts'
import { learningTopics } from 'material_app/router/learningTopics.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useMemo } from 'react'
import { TopicCard } from '../../components/Media/TopicCard.tsx'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import styles from './LearnByYoutubeMorePage.module.css'

/** All topics of a category, or all of its groups. */
export default function LearnByYoutubeMorePage({ args }: { args: LearnByYoutubeMorePageArgument }) {
  const text = useText()
  const { title, category, previousPageTitle } = args
  // The title is a dependency because learningTopics takes it as well. While both stay the same,
  // the list is reused and not worked out again.
  const topics = useMemo(() => learningTopics(category, title), [category, title])
  return (
    <SliverPage title={title} previousPageTitle={previousPageTitle}>
      {topics.length ? (
        <ul className={styles.topics}>
          {topics.map(topic => (
            <li key={topic.key}>
              <TopicCard topic={topic} width="100%" />
            </li>
          ))}
        </ul>
      ) : (
        <NoContentCtaComponent description={text('no_results')} />
      )}
    </SliverPage>
  )
}
