/*
 * Draws a showcase of what fills the time until content arrives: progress bars, loading signs and
 * skeletons, each in a named piece. The values are constants written here and the loading states
 * are set by hand. The tile and row skeletons come from the exports of two modules, whereas the
 * other pieces are written out one by one. The sole state is the step of the circular bar, which
 * sits in a component of its own.
 */
import { useState } from 'react'
import { Vocab } from 'shared/models/Vocab.ts'
import { LoadingWidget } from '../../components/Loading/LoadingWidget.tsx'
import { SkeletonContent } from '../../components/Loading/SkeletonContent.tsx'
import { AnimatedCircularProgressBar } from '../../components/Progress/AnimatedCircularProgressBar.tsx'
import { CustomLinearProgressIndicator } from '../../components/Progress/CustomLinearProgressIndicator.tsx'
import { LinearProgressComponent } from '../../components/Progress/LinearProgressComponent.tsx'
import { RainbowProgressIndicator } from '../../components/Progress/RainbowProgressIndicator.tsx'
import * as rows from '../../components/Skeletons/rowSkeletons.tsx'
import { ShimmerWidget } from '../../components/Skeletons/ShimmerWidget.tsx'
import { SliderItemSkeleton } from '../../components/Skeletons/SliderItemSkeleton.tsx'
import * as tiles from '../../components/Skeletons/tileSkeletons.tsx'
import { DescriptionTile } from '../Titles/DescriptionTile.tsx'
import { KitSection, Piece } from './KitSection.tsx'
import styles from './WaitingSection.module.css'

/**
 * Known, to-learn and skipped words add up to 260, so 160 of the 420 belong to none of the three.
 */
const vocab = Vocab.create({ vocab_count: 420, vocab_knew: 130, vocab_to_learn: 90, vocab_skipped: 40 })

/**
 * Object.entries gives a piece for each export of the two skeleton modules, so a new skeleton
 * shows up here without an edit. It also means that whatever those modules export must be a
 * component that can be drawn without props. The repeated address gives DescriptionTile a long
 * value without a space to break at.
 */
export const WaitingSection = () => (
  <>
    <Progress />
    <KitSection title="Waiting">
      <Piece name="LoadingWidget">
        <LoadingWidget />
      </Piece>
      <Piece name="SkeletonContent" use="one thing that is still to come">
        <SkeletonContent isLoading width={120} height={20}>
          Title
        </SkeletonContent>
      </Piece>
      <Piece name="DescriptionTile" use="the texts of a detail page" isWide>
        <DescriptionTile
          title="Story"
          value="A keeper finds a letter in a bottle."
          isLoading={false}
          skeletonLines={4}
        />
        <DescriptionTile
          title="With an address"
          value={`https://stories.example/${'a-keeper-finds-a-letter-in-a-bottle-'.repeat(3)}`}
          isLoading={false}
          skeletonLines={1}
        />
        <DescriptionTile title="داستان" value="" isLoading skeletonLines={2} />
      </Piece>
      <Piece name="ShimmerWidget">
        <ShimmerWidget baseColor="var(--muted-grey)" highlightColor="var(--text)">
          در حال آماده‌سازی
        </ShimmerWidget>
      </Piece>
    </KitSection>
    <KitSection title="Skeletons">
      {Object.entries(tiles).map(([name, Skeleton]) => (
        <Piece key={name} name={name}>
          <div className={styles.tile}>
            <Skeleton />
          </div>
        </Piece>
      ))}
      {Object.entries(rows).map(([name, Skeleton]) => (
        <Piece key={name} name={name} isWide>
          <Skeleton />
        </Piece>
      ))}
      <Piece name="SliderItemSkeleton" isWide>
        <SliderItemSkeleton type="movie" />
      </Piece>
    </KitSection>
  </>
)

/**
 * Holds the state apart from WaitingSection, so a tap on the circular bar draws this section again
 * and not the skeletons.
 */
function Progress() {
  // Runs from 1 to 4 and round again: the bar gets 0.25, 0.5, 0.75 and 1, and a tap at 4 gives 4 %
  // 4 + 1 = 1.
  const [page, setPage] = useState(1)
  return (
    <KitSection title="Progress">
      <Piece name="LinearProgressComponent" use="what has been watched; from left to right in every language" isWide>
        <LinearProgressComponent value={0.3} height={4} />
        <LinearProgressComponent value={0.6} height={8} />
      </Piece>
      <Piece name="CustomLinearProgressIndicator" use="the stages of the rewards; follows the reading direction" isWide>
        <CustomLinearProgressIndicator value={0.7} />
        <div className={styles.marked}>
          <CustomLinearProgressIndicator value={0.46} showPercent />
        </div>
      </Piece>
      <Piece name="RainbowProgressIndicator" use="the words of a box or a film" isWide>
        <RainbowProgressIndicator vocab={vocab} showLegend />
      </Piece>
      <Piece name="AnimatedCircularProgressBar" use="leads on through an introduction">
        <AnimatedCircularProgressBar value={page / 4} onTap={() => setPage((page % 4) + 1)} />
      </Piece>
    </KitSection>
  )
}
