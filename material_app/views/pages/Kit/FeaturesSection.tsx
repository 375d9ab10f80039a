/*
 * Shows WatchActions and ResultBoxComponent in their different states, with results made up here.
 */
import { useState } from 'react'
import { ResultBoxComponent } from '../Exam/ResultBoxComponent.tsx'
import { WatchActions } from '../Titles/WatchActions.tsx'
import { KitSection } from './KitSection.tsx'

const nothing = () => undefined

/**
 * From good to poor: 38 of 40 is 95 percent, 9 of 40 is 22.5. The counts also serve as keys below,
 * so no two may be equal.
 */
const results = [38, 30, 22, 9].map(correctCount => ({
  correctCount,
  incorrectCount: 40 - correctCount,
  totalAnswered: 40,
  elapsed: 300,
}))

/** Pieces that belong to a single page. */
export function FeaturesSection() {
  const [isDownloading, setDownloading] = useState(false)
  // Starts and ends the pretended download, so the first WatchActions switches between "none" and
  // "running".
  const toggle = () => setDownloading(!isDownloading)
  return (
    <>
      <KitSection title="WatchActions">
        <WatchActions onWatch={nothing} download={isDownloading ? 'running' : 'none'} onDownload={toggle} />
        <WatchActions onWatch={nothing} download="done" onDownload={toggle} />
        <WatchActions onWatch={nothing} />
      </KitSection>
      <KitSection title="ResultBoxComponent">
        {results.map(result => (
          <div key={result.correctCount} style={{ flex: '1 1 320px' }}>
            <ResultBoxComponent result={result} height={240} />
          </div>
        ))}
      </KitSection>
    </>
  )
}
