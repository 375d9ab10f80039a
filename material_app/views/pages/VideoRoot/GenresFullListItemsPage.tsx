/*
 * Shows films and series by turns in one VideoOverview, with a VideoBloc for each. Choosing a tab
 * carries the search over, starts loading the other box and then swaps the bloc that is handed
 * down.
 */
import { VideoBloc } from 'material_app/blocs/lists/VideoBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { AdvancedTabBar } from '../../components/Tabs/AdvancedTabBar.tsx'
import styles from './GenresFullListItemsPage.module.css'
import { VideoOverview } from './VideoOverview.tsx'

const withoutTopRated = { withTopRated: false }

/** Films and series by their genres. */
export default function GenresFullListItemsPage() {
  const text = useText()
  // Both hooks run on every render, whichever tab is chosen, as hooks must; the names tell the two
  // blocs of this page apart.
  const boxes = {
    movie: usePageBloc(() => new VideoBloc('movie', withoutTopRated), 'movies'),
    episode: usePageBloc(() => new VideoBloc('episode', withoutTopRated), 'series'),
  }
  const [kind, setKind] = useState<keyof typeof boxes>('movie')
  const show = (next: keyof typeof boxes) => {
    // What is being searched for is searched for there too.
    boxes[next].results.search(boxes[kind].results.query)
    // Not awaited: the tab changes at once, and the rows follow when they are there.
    void boxes[next].box.load()
    setKind(next)
  }
  return (
    <VideoOverview
      title={text('genres')}
      videos={boxes[kind]}
      above={
        <div className={styles.tabs}>
          <AdvancedTabBar
            tabs={
              new Map([
                ['movie', text('movie')],
                ['episode', text('series')],
              ] as const)
            }
            selected={kind}
            onChanged={show}
            semanticLabel={text('genres')}
          />
        </div>
      }
    />
  )
}
