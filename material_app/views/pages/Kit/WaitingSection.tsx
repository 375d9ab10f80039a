import { useState } from 'react'
import { Vocab } from 'shared/models/Vocab.ts'
import { AnimatedCircularProgressBar } from '../../components/Progress/AnimatedCircularProgressBar.tsx'
import { CustomLinearProgressIndicator } from '../../components/Progress/CustomLinearProgressIndicator.tsx'
import { LinearProgressComponent } from '../../components/Progress/LinearProgressComponent.tsx'
import { RainbowProgressIndicator } from '../../components/Progress/RainbowProgressIndicator.tsx'
import * as rows from '../../components/Skeletons/rowSkeletons.tsx'
import { ShimmerWidget } from '../../components/Skeletons/ShimmerWidget.tsx'
import { SliderItemSkeleton } from '../../components/Skeletons/SliderItemSkeleton.tsx'
import * as tiles from '../../components/Skeletons/tileSkeletons.tsx'
import { KitSection } from './KitSection.tsx'
import styles from './WaitingSection.module.css'

const vocab = Vocab.create({ vocab_count: 420, vocab_knew: 130, vocab_to_learn: 90, vocab_skipped: 40 })

export function WaitingSection() {
  const [page, setPage] = useState(1)
  return (
    <>
      <KitSection title="Progress">
        <div className={styles.wide}>
          <LinearProgressComponent value={0.3} height={4} />
          <LinearProgressComponent value={0.6} height={8} />
          <CustomLinearProgressIndicator value={0.7} />
          <div className={styles.marked}>
            <CustomLinearProgressIndicator value={0.46} showPercent />
          </div>
          <RainbowProgressIndicator vocab={vocab} showLegend />
        </div>
        <AnimatedCircularProgressBar value={page / 4} onTap={() => setPage((page % 4) + 1)} />
      </KitSection>
      <KitSection title="Skeletons of tiles">
        {Object.entries(tiles).map(([name, Skeleton]) => (
          <div key={name} className={styles.tile}>
            <Skeleton />
          </div>
        ))}
      </KitSection>
      <KitSection title="Skeletons of rows">
        {Object.entries(rows).map(([name, Skeleton]) => (
          <div key={name} className={styles.wide}>
            <Skeleton />
          </div>
        ))}
      </KitSection>
      <KitSection title="Shimmer and sliders">
        <ShimmerWidget baseColor="var(--muted-grey)" highlightColor="var(--text)">
          در حال آماده‌سازی
        </ShimmerWidget>
        <ShimmerWidget
          baseColor="var(--neutral-fill)"
          highlightColor="var(--background)"
          width={50}
          height={20}
          borderRadius={8}
        />
        <div className={styles.wide}>
          <SliderItemSkeleton type="movie" />
        </div>
        <div className={styles.wide}>
          <SliderItemSkeleton type="stream" />
        </div>
      </KitSection>
    </>
  )
}
