/*
 * Draws the caption lines of the moment over the film. The parent reads both lines from the
 * controller's captions and sets the letter size; Line then chooses by language between text whose
 * words can be selected and plain text. A selected word goes to handleWordTap, while a press on a
 * plain line pauses the film and opens an explanation.
 */
import { cssColor } from 'material_app/styles/colors.ts'
import { useScreen } from 'material_app/utils/responsive.ts'
import { textDirectionOfAny } from 'material_app/utils/textDirection.ts'
import { isEnglishLanguageCode, pageLanguageOf } from 'playdeck/domain/captions/captionLanguages.ts'
import type { SubtitleData } from 'playdeck/domain/captions/SubtitleData.ts'
import { withBoundDashes } from 'playdeck/ui/lineSegments.ts'
import { SubtitleText } from 'playdeck/ui/SubtitleText.tsx'
import { type LineMemory, useLateTaps } from 'playdeck/ui/useLateTaps.ts'
import type { RefObject } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { CaptionFontSize } from 'shared/models/CaptionFontSize.ts'
import { useFocusHandover } from '../Buttons/useFocusHandover.ts'
import { handleWordTap } from '../Translate/handleWordTap.ts'
import styles from './CurrentSubtitleText.module.css'
import { usePlayer } from './PlayerContext.ts'

/** The English line, whose words can be touched, and the second language below it. */
export function CurrentSubtitleText() {
  const player = usePlayer()
  const { controller, captionSettings } = player
  const { captions } = controller
  const { width } = useScreen()
  // The selector ignores the state it is handed and reads the captions object directly; the
  // controller's changes are what make it run again.
  const { line, second } = useBloc(controller, () => ({
    line: captions.currentCaptionData,
    second: captions.currentSecondaryCaptionData,
  }))
  const chosen = Number(useBloc(captionSettings, ({ captionFontSize }) => CaptionFontSize.wireText(captionFontSize)))
  // Kept here rather than in Line, because the first line is keyed by its index and is mounted
  // anew with each caption. The memory outlasts that change, so a tap that comes late can still
  // find its word.
  const memory = useLateTaps(captions, selected => void handleWordTap(player, selected))
  // From a screen width of 2000 on, letters grow by 4 pixels: a choice of 20 gives 24px. The
  // custom property may cap that; where it isn't set, the size is compared with itself and stays.
  const size = `${width < 2000 ? chosen : chosen + 4}px`
  return (
    <div className={styles.lines} style={{ fontSize: `min(${size}, var(--largest-letters, ${size}))` }}>
      {line && <Line key={line.index} line={line} memory={memory} language={captions.subtitleManager.language} />}
      {second && <Line line={second} language={captions.secondarySubtitleManager.language} />}
    </div>
  )
}

interface LineProps {
  line: SubtitleData
  language: string
  memory?: RefObject<LineMemory>
}

/**
 * The language decides, not the position: an English second line can be touched as well, though it
 * gets no memory of late taps.
 */
function Line({ line, language, memory }: LineProps) {
  const player = usePlayer()
  const { controller, actions, words } = player
  const { captions } = controller
  const selection = useBloc(controller, () => captions.selection)
  const showsHint = useBloc(player, ({ showsSelectionHint }) => showsSelectionHint)
  // A word that the viewer went back to leaves with its line when the film goes on.
  const { ref } = useFocusHandover<HTMLDivElement>()
  if (isEnglishLanguageCode(language)) {
    return (
      <div ref={ref}>
        <SubtitleText
          line={line}
          coloring={words.coloring}
          selection={selection}
          onHold={() => captions.hold()}
          onLetGo={() => captions.letGo()}
          onBeside={() => actions.toggleBars()}
          onSelected={selected => void handleWordTap(player, selected)}
          cssColor={cssColor}
          memory={memory}
          showsHint={showsHint}
          onHintShown={() => player.endSelectionHint()}
        />
      </div>
    )
  }
  // Pausing comes first, so the line that was pressed doesn't run on while its explanation is
  // open.
  const explain = () => {
    controller.pause()
    const { mediaSheetType } = actions
    // Opened from the sheet of a word, the explanation leads back to it.
    if (mediaSheetType === 'captionError') actions.closeMediaSheet()
    else if (mediaSheetType === 'translate') void actions.openMediaSheet('captionError')
    else void actions.toggleMediaSheet('captionError')
  }
  return (
    <p dir={textDirectionOfAny(line.text)} lang={pageLanguageOf(language)} className={styles.plain}>
      {/* biome-ignore lint/a11y: it is a text, and says to a finger that its words can't be looked up */}
      <span onClick={explain}>{withBoundDashes(line.text)}</span>
    </p>
  )
}
