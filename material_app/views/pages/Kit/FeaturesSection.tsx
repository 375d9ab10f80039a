import { useState } from 'react'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { ResultBoxComponent } from '../Exam/ResultBoxComponent.tsx'
import { StreamVideoActions } from '../Stream/StreamVideoActions.tsx'
import { KitSection } from './KitSection.tsx'

const video = StreamVideo.create({ id: 401, channel_id: 31, playlist_id: 311, title: 'Slow travel' })

const results = [38, 30, 22, 9].map(correctCount => ({
  correctCount,
  incorrectCount: 40 - correctCount,
  totalAnswered: 40,
  elapsed: 300,
}))

/** Pieces of pages that are still to come. */
export function FeaturesSection() {
  const [isDownloading, setDownloading] = useState(false)
  const toggle = () => setDownloading(!isDownloading)
  return (
    <>
      <KitSection title="StreamVideoActions">
        <StreamVideoActions video={video} download={isDownloading ? 'running' : 'none'} onDownload={toggle} />
        <StreamVideoActions video={video} download="done" onDownload={toggle} />
        <StreamVideoActions onDownload={toggle} />
        <StreamVideoActions isLoading onDownload={toggle} />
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
