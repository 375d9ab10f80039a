/*
 * Lists the caption languages on offer and passes each change of the ticks to captionSettings. The
 * ticks come from the controller's captions, so the sheet holds no draft, and its save button has
 * nothing left to do but close.
 */
import { useText } from 'material_app/utils/texts.ts'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { SubtitleLanguageBadge } from '../Media/SubtitleLanguageBadge.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { captionLanguageName } from './captionLanguageName.ts'
import styles from './PlayerChoices.module.css'
import { usePlayer } from './PlayerContext.ts'

/** The languages that the title has captions in. A tick shows them at once. */
export function CaptionLanguagesSheet() {
  const text = useText()
  const { controller, actions, captionSettings } = usePlayer()
  const active = useBloc(controller, ({ captions }) => captions.captions)
  // The selector ties the list to the active source: a new source draws the sheet again and
  // offered is read afresh. Without a source the value is falsy and no badge is drawn.
  const offered = useBloc(controller, ({ activeSource }) => activeSource) && captionSettings.offered
  const close = () => actions.closeMediaSheet()
  return (
    <>
      <SheetToolbar title={text('languages')} onClose={close} />
      <div className={styles.choices}>
        {offered?.map(caption => (
          <SubtitleLanguageBadge
            key={caption.language}
            caption={{ ...caption, label: captionLanguageName(caption, text) }}
            activeCaptions={active}
            onChanged={captions => captionSettings.choose(captions)}
          />
        ))}
      </div>
      <div className={styles.save}>
        <ElevatedButtonTavikComponent label={text('save')} onPressed={close} height={56} />
      </div>
    </>
  )
}
