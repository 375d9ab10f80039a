/*
 * Shows the subtitle line, the playback controls and the word views on their own, fed with one
 * fixed line and one fixed translation. The colouring is prepared once at import, before anything
 * renders, and is shared by every mount. A selection in the line and a tap on a speed go into
 * local state and return as props, while the other callbacks do nothing.
 */
import { cssColor } from 'material_app/styles/colors.ts'
import { SubtitleColoring } from 'playdeck/domain/captions/SubtitleColoring.ts'
import type { WordSelection } from 'playdeck/domain/captions/wordSelection.ts'
import { SubtitleText } from 'playdeck/ui/SubtitleText.tsx'
import { useState } from 'react'
import { Translate } from 'shared/models/Translate.ts'
import { PlaybackSheetOptionTile } from '../../components/Player/PlaybackSheetOptionTile.tsx'
import { SplashCircularIcon } from '../../components/Player/SplashCircularIcon.tsx'
import { PreparingWord } from '../../components/Translate/PreparingWord.tsx'
import { WordDetails } from '../../components/Translate/WordDetails.tsx'
import { WordPronunciation } from '../../components/Translate/WordPronunciation.tsx'
import { KitSection, Piece } from './KitSection.tsx'

/**
 * The text has to contain both the phrase and the word given to the colouring below; change one
 * without the others and there is nothing left to highlight.
 */
const line = { index: 0, start: 0, end: 5, text: 'In the end, the fox fell in love with the moon.' }
const coloring = new SubtitleColoring()
// Both setters change the shared object in place. They run at module level because React would not
// notice such a change during a render.
coloring.setPhrases(['in love with'])
coloring.setTokenColors(new Map([['fox', 0xff41d0b6]]))

/**
 * One translation serves the pronunciation and both WordDetails, which differ only in their
 * language, so any difference between those two comes from that prop.
 */
const big = Translate.fromJson({
  word: 'big',
  translations: ['بزرگ'],
  pronunciation: '/bɪɡ/',
  type: 'adjective',
  synonyms: ['large', 'huge', 'great', 'giant', 'vast'],
  antonyms: ['small', 'little', 'tiny'],
  types: [{ word: 'bigger', type: 'comparative', pronunciation: '/ˈbɪɡə/' }],
  examples: [{ example: 'They live in a big house.', translate: 'آنها در خانهٔ بزرگی زندگی می‌کنند.' }],
})

/** What needs no film around it. Everything else shows in the player itself. */
export function PlayerSection() {
  // Undefined until SubtitleText reports a selection; the same value is then handed back for it to
  // show.
  const [selection, setSelection] = useState<WordSelection>()
  // Compared strictly with each tile's value, so the start value 1 marks the first tile and a tap
  // on the second, 1.5, moves the mark.
  const [speed, setSpeed] = useState(1)
  return (
    <KitSection title="Player and words">
      <Piece name="SubtitleText" use="a tap, a phrase, or a finger drawn over several words" isWide>
        <div data-theme="dark">
          <SubtitleText
            line={line}
            coloring={coloring}
            selection={selection}
            onHold={() => undefined}
            onLetGo={() => undefined}
            onSelected={setSelection}
            cssColor={cssColor}
          />
        </div>
      </Piece>
      <Piece name="PlaybackSheetOptionTile" isWide>
        {[1, 1.5].map(value => (
          <PlaybackSheetOptionTile
            key={value}
            label={`${value} x`}
            selected={value === speed}
            onTap={() => setSpeed(value)}
          />
        ))}
      </Piece>
      <Piece name="SplashCircularIcon">
        <SplashCircularIcon icon="ic_speed" label="speed" onTap={() => undefined} />
      </Piece>
      <Piece name="WordPronunciation">
        <WordPronunciation translate={big} />
      </Piece>
      <Piece name="WordDetails" use="of a Persian translation" isWide>
        <WordDetails translate={big} language="farsi" />
      </Piece>
      <Piece name="WordDetails" use="of an English explanation" isWide>
        <WordDetails translate={big} language="english" />
      </Piece>
      <Piece name="PreparingWord">
        <PreparingWord />
      </Piece>
    </KitSection>
  )
}
