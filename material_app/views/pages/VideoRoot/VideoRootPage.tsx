/*
 * Shows the sections that lead to all videos, held in a bloc of the page. They load again on a
 * refresh and when the language changes.
 */
import { videoRootSections } from 'material_app/blocs/lists/VideoBloc.ts'
import { usePageBloc } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useLanguageChange } from 'material_app/utils/useChangeOf.ts'
import { useOffersRewards } from '../../components/Affiliate/useOffersRewards.ts'
import { SliverPage } from '../../components/Pages/SliverPage.tsx'
import { VideoSections } from '../../components/VideoSections/VideoSections.tsx'

/** The way to all films, series and channels. */
export default function VideoRootPage() {
  const text = useText()
  const sliders = usePageBloc(videoRootSections)
  // The promise is dropped here, while onRefresh returns it, so that SliverPage can tell when the
  // refresh is over.
  useLanguageChange(() => void sliders.load())
  return (
    <SliverPage
      title={text('video_root')}
      isMainPage
      showAffiliateGift={useOffersRewards()}
      onRefresh={() => sliders.load()}
    >
      <VideoSections answer={sliders} awaited={['media_box', 'media_box', 'media_box', 'moods']} empty="no_films" />
    </SliverPage>
  )
}
